import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { GestureDetail, IonContent } from '@ionic/angular';
import { GestureController } from '@ionic/angular/gesture-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, type Subscription, first } from 'rxjs';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';

import { type BottomDrawerOptions, type BottomDrawerPosition, DEFAULT_OPTIONS } from './bottom-drawer-options';
import { contentLookAt, isFlick, nextPosition, positionAfter, shadeAt } from './drawer-motion';
import { ResizeObserverDirective } from './resize-observer.directive';
import { safeAreaInset } from './safe-area-inset';

const ICONS: Record<BottomDrawerPosition, string> = {
  top: 'dash-down',
  middle: 'dash',
  bottom: 'dash-high',
  closed: 'dash',
};
/** The size of the theme's text, in pixels, for users who have not asked their phone for a larger one. */
const USUAL_TEXT_PX = 15;
/** A mouse that moves fewer pixels than this while pressed clicks; otherwise it drags the sheet. */
const CLICK_PX = 4;

/**
 * The sheet that rises from the lower edge of a map page: dragged, tapped or told to, it rests at one of four positions.
 * While it is dragged, only transforms and opacities change, written straight to the elements.
 */
@Component({
  selector: 'app-bottom-drawer',
  imports: [CloseButtonComponent, ResizeObserverDirective, TranslatePipe],
  templateUrl: './bottom-drawer.component.html',
  styleUrl: './bottom-drawer.component.scss',
})
export class BottomDrawerComponent {
  private readonly gestureController = inject(GestureController);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly options = input<BottomDrawerOptions>({});
  /** The page's content, whose height the raised sheet fills; without it, the element around the drawer. */
  readonly ionContent = input<IonContent>();
  /** Whether a flick down goes below the middle. */
  readonly slideToBottom = input(true);
  readonly headerColor = input('var(--pelm-handle)');
  /** The identifier of what the drawer shows. */
  readonly id = input<string>();

  readonly newPosition = output<BottomDrawerPosition>();
  /** True when the user closed it with its button. */
  readonly closeDrawer = output<boolean>();
  readonly leavingPosition = output<BottomDrawerPosition>();
  readonly snappedBack = output<BottomDrawerPosition>();
  /** How far the sheet has risen from the middle to the top, in percent; undefined below the middle. */
  readonly dragging = output<number | undefined>();
  readonly isAtTheTopOfPage = output<boolean>();

  readonly position = linkedSignal(() => this.options().initialPosition ?? DEFAULT_OPTIONS.initialPosition);
  readonly bottomTranslateY = 0;
  /** How many pixels of the page's lower edge the sheet covers, at most as many as in the middle. */
  readonly coveredHeight = computed(() => {
    const { middleHeight, bottomHeight } = this.settings();
    return { top: middleHeight, middle: middleHeight, bottom: bottomHeight, closed: 0 }[this.position()];
  });

  protected readonly settings = linkedSignal(() => ({ ...DEFAULT_OPTIONS, ...this.options() }));
  protected readonly icon = computed(() => `/assets/images/drawer/${ICONS[this.position()]}.svg`);
  protected readonly contentHeight = signal<number | undefined>(undefined);

  private readonly backdrop = viewChild.required<ElementRef<HTMLElement>>('backdrop');
  private readonly sheet = viewChild.required<ElementRef<HTMLElement>>('sheet');
  private readonly handle = viewChild.required<ElementRef<HTMLElement>>('handle');
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');
  private readonly preview = viewChild.required<ElementRef<HTMLElement>>('preview');
  private readonly slidingContent = viewChild.required<ElementRef<HTMLElement>>('slidingContent');

  /** False while the page is hidden. */
  private readonly isLaidOut = new BehaviorSubject(false);
  private waitingMove?: Subscription;
  private offsets = { top: 0, middle: 0 };
  private firstLook?: HTMLElement;
  private titleHeight = 0;
  private previewHeight = 0;
  private insetBottom = 0;
  /** Where the sheet last came to rest, from which every drag counts. */
  private restingOffset = 0;
  private offset = 0;
  /** How far the finger had moved when it began to pull the sheet down by its content. */
  private pullStart?: number;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const gestures = [
        this.createGesture(this.sheet(), 'drawerGesture', () => this.position() !== 'top'),
        this.createGesture(this.handle(), 'drawerHandleGesture', () => this.position() === 'top'),
        this.createContentGesture(),
      ];
      gestures.forEach((gesture) => gesture.enable());
      destroyRef.onDestroy(() => gestures.forEach((gesture) => gesture.destroy()));

      // A listener in the template would have Angular check the page at every scroll event.
      const [content, title] = [this.content().nativeElement, this.title().nativeElement];
      const shadeTitle = (): boolean => title.classList.toggle('shadow', content.scrollTop > 1);
      content.addEventListener('scroll', shadeTitle, { passive: true });
    });
    destroyRef.onDestroy(() => this.waitingMove?.unsubscribe());
  }

  toTop(): void {
    this.moveOnceLaidOut('top');
  }

  toMiddle(): void {
    this.moveTo('middle');
  }

  toBottom(): void {
    this.moveOnceLaidOut('bottom');
  }

  close(isByButton = false): void {
    this.closeDrawer.emit(isByButton);
    this.moveTo('closed');
  }

  /** Moves the sheet one step down for the phone's back button; answers false when it cannot go lower. */
  backGesture(canClose: boolean): boolean {
    const position = this.position();
    if (position === 'top' || position === 'middle') {
      this.moveTo(position === 'top' ? 'middle' : 'bottom');
      return true;
    }
    if (position === 'bottom' && canClose) {
      this.close();
      return true;
    }
    return false;
  }

  /** From now on the middle position shows the content to the end of this part, if the page has room for it. */
  showAtFirst(part: HTMLElement): void {
    this.firstLook = part;
    void this.measure();
  }

  setMiddlePositionEnabled(enableMiddlePosition: boolean): void {
    this.settings.update((settings) => ({ ...settings, enableMiddlePosition }));
  }

  scrollContentToTop(): void {
    this.content().nativeElement.scrollTop = 0;
  }

  getTranslateY(): number {
    return this.offset;
  }

  /** Tells the same as `coveredHeight`, but also while a finger drags the sheet. */
  getCoveredHeight(): number {
    const { middleHeight, bottomHeight } = this.settings();
    return Math.min(bottomHeight - this.offset, middleHeight);
  }

  protected onTitleClick(): void {
    if (this.position() === 'top') {
      this.toMiddle();
    } else {
      this.toTop();
    }
  }

  protected onPreviewClick(): void {
    if (this.position() === 'middle') {
      this.toTop();
    }
  }

  protected step(isUp: boolean, event: Event): void {
    event.preventDefault();
    this.moveTo(nextPosition(this.position(), isUp, this.rules()));
  }

  /** Raises the sheet when the Tab key moves the focus to something below the screen's edge. */
  protected reveal({ target }: FocusEvent): void {
    const { top } = (target as Element).getBoundingClientRect();
    if (this.position() !== 'top' && top >= this.host.getBoundingClientRect().bottom) {
      this.toTop();
    }
  }

  /** A lowered sheet shows its title, or without one its start, however far its content was scrolled. */
  protected showTitle({ target }: Event): void {
    const [content, title] = [this.content().nativeElement, this.title().nativeElement];
    if (target === this.sheet().nativeElement && this.position() !== 'top') {
      content.scrollTop = title.offsetHeight && Math.min(content.scrollTop, title.offsetTop);
    }
  }

  protected async measure(): Promise<void> {
    const area = (await this.ionContent()?.getScrollElement()) ?? this.host;
    const areaHeight = heightOf(area);
    if (!areaHeight) {
      this.isLaidOut.next(false);
      return;
    }
    const handleHeight = Math.trunc(heightOf(this.handle().nativeElement));
    this.insetBottom = safeAreaInset('bottom');
    const titleHeight = heightOf(this.title().nativeElement);
    this.content().nativeElement.style.setProperty('--title-height', `${titleHeight}px`);
    this.titleHeight = titleHeight || this.titleHeight;
    this.previewHeight = heightOf(this.preview().nativeElement);
    if (this.previewHeight && !this.settings().customDimensions) {
      const bottomHeight = this.titleHeight + handleHeight + this.insetBottom;
      const middleHeight = bottomHeight + this.previewHeight;
      this.settings.update((settings) => ({ ...settings, bottomHeight, middleHeight }));
    } else if (this.position() !== 'top' && !this.host.classList.contains('held')) {
      this.growWithText(handleHeight, areaHeight);
    }
    const { topMargin, middleHeight, bottomHeight } = this.settings();
    const top = -(areaHeight - topMargin - bottomHeight);
    // On a low screen the middle would be above the top, its handle out of reach.
    this.offsets = { top, middle: Math.max(top, bottomHeight - middleHeight) };
    this.contentHeight.set(areaHeight - topMargin - handleHeight);
    if (!this.host.classList.contains('held')) {
      this.settle(this.offsetOf(this.position()));
    }
    this.isLaidOut.next(true);
  }

  /** Gives large text more room than the options do. Only a lowered sheet tells how much, as a raised one shows more. */
  private growWithText(handleHeight: number, areaHeight: number): void {
    const { bottomHeight, middleHeight, leastRoom } = { ...DEFAULT_OPTIONS, ...this.options() };
    const growth = parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL_TEXT_PX;
    const sheetTop = this.sheet().nativeElement.getBoundingClientRect().top;
    const lookHeight = this.firstLook?.isConnected ? this.firstLook.getBoundingClientRect().bottom - sheetTop : 0;
    this.settings.update((settings) => ({
      ...settings,
      bottomHeight: handleHeight + (bottomHeight - handleHeight) * growth,
      middleHeight: Math.min(Math.max(middleHeight, lookHeight), areaHeight - leastRoom),
    }));
  }

  private createGesture(element: ElementRef<HTMLElement>, gestureName: string, isWanted: () => boolean) {
    return this.gestureController.create({
      el: element.nativeElement,
      gestureName,
      direction: 'y',
      threshold: this.settings().gestureThreshold,
      canStart: () => this.isLaidOut.value && isWanted(),
      onStart: () => this.grab(),
      onMove: ({ deltaY }) => this.dragBy(deltaY),
      onEnd: (detail) => this.release(detail, detail.deltaY),
    });
  }

  /** The content of the raised sheet scrolls; a finger that pulls it down from its start lowers the sheet. */
  private createContentGesture() {
    return this.gestureController.create({
      el: this.content().nativeElement,
      gestureName: 'drawerContentGesture',
      direction: 'y',
      threshold: this.settings().gestureThreshold,
      canStart: () => this.isLaidOut.value && this.position() === 'top',
      onStart: () => this.snappedBack.emit(this.position()),
      onMove: ({ deltaY }) => this.pullBy(deltaY),
      onEnd: (detail) => this.endPull(detail),
    });
  }

  private pullBy(deltaY: number): void {
    if (this.pullStart !== undefined) {
      const pulled = deltaY - this.pullStart;
      this.dragBy(pulled);
      if (pulled < 0) {
        this.pullStart = undefined;
        this.hold(false);
      }
    }
    if (this.pullStart === undefined && deltaY >= 0 && this.content().nativeElement.scrollTop <= 0) {
      this.pullStart = deltaY;
      this.grab();
    }
  }

  private endPull(detail: GestureDetail): void {
    const { deltaY } = detail;
    if (deltaY < -30 || deltaY >= 10) {
      this.isAtTheTopOfPage.emit(deltaY < 0);
    }
    if (this.pullStart === undefined) {
      this.snappedBack.emit(this.position());
    } else {
      const pulled = deltaY - this.pullStart;
      this.pullStart = undefined;
      this.release(detail, pulled);
    }
  }

  private grab(): void {
    this.leavingPosition.emit(this.position());
    this.hold(true);
  }

  private hold(isHeld: boolean): void {
    this.host.classList.toggle('held', isHeld);
  }

  private dragBy(deltaY: number): void {
    const offset = Math.max(this.restingOffset + deltaY, this.offsets.top);
    const shade = shadeAt(offset, this.offsets, this.settings().enableMiddlePosition);
    this.draw(offset, shade);
    this.dragging.emit(shade);
  }

  private release({ startTime, currentTime }: GestureDetail, deltaY: number): void {
    const from = this.position();
    if (Math.abs(deltaY) >= CLICK_PX) {
      this.ignoreClick();
    }
    if (Math.abs(deltaY) < this.settings().transitionThreshold) {
      this.moveTo(from);
      this.snappedBack.emit(from);
      return;
    }
    this.leavingPosition.emit(from);
    const release = { from, deltaY, duration: currentTime - startTime, offset: this.restingOffset + deltaY };
    const position = positionAfter(release, this.offsets, this.rules());
    if (position === from && !isFlick(release)) {
      this.snappedBack.emit(from);
    }
    this.moveTo(position);
  }

  /** Ignores the click that the browser reports when a mouse lets go of the dragged sheet. */
  private ignoreClick(): void {
    const sheet = this.sheet().nativeElement;
    const ignore = (event: Event): void => {
      event.preventDefault();
      event.stopPropagation();
    };
    sheet.addEventListener('click', ignore, true);
    setTimeout(() => sheet.removeEventListener('click', ignore, true));
  }

  private moveOnceLaidOut(position: BottomDrawerPosition): void {
    this.waitingMove?.unsubscribe();
    this.waitingMove = this.isLaidOut.pipe(first(Boolean)).subscribe(() => this.moveTo(position));
  }

  private moveTo(position: BottomDrawerPosition): void {
    const hasMoved = position !== this.position();
    this.waitingMove?.unsubscribe();
    this.hold(false);
    this.position.set(position);
    this.settle(this.offsetOf(position));
    if (hasMoved) {
      this.newPosition.emit(position);
    }
  }

  private offsetOf(position: BottomDrawerPosition): number {
    return { ...this.offsets, bottom: this.bottomTranslateY, closed: this.settings().bottomHeight }[position];
  }

  private settle(offset: number): void {
    this.restingOffset = offset;
    const isTop = this.position() === 'top';
    const shade = isTop ? shadeAt(offset, this.offsets, this.settings().enableMiddlePosition) : 0;
    this.draw(offset, shade);
  }

  private draw(offset: number, shade = 0): void {
    this.offset = offset;
    this.sheet().nativeElement.style.transform = `translateY(${offset - this.settings().bottomHeight}px)`;
    this.backdrop().nativeElement.style.opacity = String(shade / 100);
    if (this.settings().useContentAnimation) {
      const look = contentLookAt(offset, this.offsets, this.previewHeight, this.insetBottom);
      this.preview().nativeElement.style.opacity = String(look.previewOpacity);
      const { style } = this.slidingContent().nativeElement;
      style.transform = `translateY(${this.previewHeight - look.raised}px)`;
      style.opacity = String(look.contentOpacity);
    }
  }

  private rules() {
    return { ...this.settings(), slideToBottom: this.slideToBottom() };
  }
}

const heightOf = (element: HTMLElement): number => element.getBoundingClientRect().height;
