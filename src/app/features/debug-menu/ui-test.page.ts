/*
 * Holds the sample data for a page that shows buttons in many variants and a few rows of text. The
 * class has no behaviour: the template reads both lists, which are filled when the page is
 * created. A new variant to look at is a new entry in one of them.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { IonIcon } from '@core/icons/ion-icon';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { PageComponent } from '@kit/page/page.component';

/**
 * Only the label is required. An entry sets just the properties it demonstrates, and the others
 * stay undefined.
 */
interface Button {
  label: string;
  disabled?: boolean;
  color?: string;
  expand?: 'block' | 'full';
  fill?: 'outline';
  shape?: 'round';
  size?: 'small' | 'default' | 'large';
  icon?: 'start' | 'end' | 'icon-only';
  href?: string;
}

/**
 * Each name serves twice: as the label, and in lower case as the colour, so 'Secondary' gives the
 * colour 'secondary'. Primary is absent because it has its own entries, one of them disabled.
 */
const COLORS = ['Secondary', 'Tertiary', 'Success', 'Warning', 'Danger', 'Light', 'Medium', 'Dark'];

/** Buttons and cards side by side. */
@Component({
  selector: 'app-ui-test',
  imports: [CardFooterComponent, IonButton, IonIcon, PageComponent],
  templateUrl: './ui-test.page.html',
  styleUrl: './ui-test.page.scss',
})
export default class UiTestPage {
  /**
   * Labels are not unique, as 'Default' stands both for the plain button and for the default size,
   * so a label cannot serve as a key.
   */
  protected readonly buttons: Button[] = [
    { label: 'Default' },
    { label: 'default disabled', disabled: true },
    { label: 'Anchor', href: 'debug/ui-test#' },
    { label: 'Primary', color: 'primary' },
    { label: 'Primary disabled', color: 'primary', disabled: true },
    ...COLORS.map((label) => ({ label, color: label.toLowerCase() })),
    { label: 'Default Full Button', expand: 'full' },
    { label: 'Default Block Button', expand: 'block' },
    { label: 'Default Block Disabled', expand: 'block', disabled: true },
    { label: 'Primary Block Button', expand: 'block', color: 'primary' },
    { label: 'Success Full Button', expand: 'full', color: 'success' },
    { label: 'Round Button', shape: 'round' },
    { label: 'Outline + Full', fill: 'outline', expand: 'full' },
    { label: 'Outline + Block', fill: 'outline', expand: 'block' },
    { label: 'Outline + Round', fill: 'outline', shape: 'round' },
    { label: 'Outline + Block + Secondary', fill: 'outline', expand: 'block', color: 'secondary' },
    { label: 'Left Icon', icon: 'start' },
    { label: 'Right Icon', icon: 'end' },
    { label: 'Icon Only', icon: 'icon-only' },
    { label: 'Large', size: 'large' },
    { label: 'Default', size: 'default' },
    { label: 'Small', size: 'small' },
  ];
  /**
   * The lengths differ on purpose of layout: the fourth label is the one that can run over several
   * lines.
   */
  protected readonly rows = [
    'Un label',
    'Un autre label',
    'Encore un label',
    "Un label sur plusieurs lignes s'il vous plait",
    'Le dernier label',
  ];
}
