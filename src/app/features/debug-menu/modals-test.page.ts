/*
 * Lists modals as buttons, so that each can be seen without bringing about the situation it
 * belongs to. Each entry pairs a label with an `open` function that the template calls on a click.
 * Three of them go through ModalService directly; the others call the service that owns the modal.
 */
import { Component, inject } from '@angular/core';

import { AuthService } from '@core/auth/auth.service';
import { NetworkService } from '@core/network/network.service';
import { ModalService } from '@core/overlays/modal.service';
import { AbortModalComponent } from '@domain/badge/abort-modal.component';
import { ResumeActivationProcessComponent } from '@domain/badge/resume-activation-process.component';
import { PageComponent } from '@kit/page/page.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';

/**
 * Passed with each modal opened directly here, so that they share one style.
 */
const cssClass = 'pop-in-modal';

/** Opens modals that the app otherwise shows only in special situations. */
@Component({
  selector: 'app-modals-test',
  imports: [PageComponent],
  template: `
    <app-page backUrl="/debug" heading="Modales">
      <div class="blocks">
        @for (modal of modals; track modal.name) {
          <button type="button" class="button outline" (click)="modal.open()">Modale "{{ modal.name }}"</button>
        }
      </div>
    </app-page>
  `,
})
export default class ModalsTestPage {
  private readonly authService = inject(AuthService);
  private readonly modalService = inject(ModalService);
  private readonly networkService = inject(NetworkService);

  /**
   * The names serve as label and as tracking key, so they should differ.
   */
  protected readonly modals = [
    {
      name: 'PopIn',
      open: () => {
        // Repeated to get a text of several sentences.
        const message = 'Contenu de la modale "PopIn". '.repeat(3);
        const inputs = { title: 'Titre de la modale "PopIn"', message, closeButton: true };
        return this.modalService.open(PopInComponent, inputs, { cssClass });
      },
    },
    {
      name: 'ResumeActivationProcess',
      // Opened with no inputs, so it appears with its defaults.
      open: () => this.modalService.open(ResumeActivationProcessComponent, {}, { cssClass }),
    },
    { name: 'Abort', open: () => this.modalService.open(AbortModalComponent, {}, { cssClass }) },
    { name: 'Déconnexion espace abonnés', open: () => this.authService.showProfileChangedReconnectModal('test') },
    {
      name: 'Erreur',
      // Calls the method with fixed texts, so the modal appears whatever the state of the
      // connection.
      open: () =>
        this.networkService.openModal(
          'Problème de connexion',
          'Il semble que vous ne soyez pas connecté à internet. Vérifiez votre connexion.',
          'assets/images/svg/warning.svg',
          '',
          'Network error',
        ),
    },
  ];
}
