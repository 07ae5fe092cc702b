import { Injectable, Injector, inject } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { firstValueFrom, from, timeout } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import type { RouteCommand } from '@core/routing/routes.service';

export interface Destination {
  command: RouteCommand;
  queryParams?: Params;
  /** The app may still be starting: its next way to a home page then leads to this destination instead. */
  pending?: boolean;
}

/** After a longer wait, users look at something else: a page that is found then no longer opens. */
const PATIENCE_MS = 10_000;

/** Finds the page for a link in the operator's messages and sites, which name pages otherwise than the app does. */
@Injectable({ providedIn: 'root' })
export class LinkDestinationsService {
  private readonly authService = inject(AuthService);
  private readonly injector = inject(Injector);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly router = inject(Router);

  /** Null when the service that knows the destination has none, or none in time. */
  find(page: string | null, id: string | null): Destination | Promise<Destination | null> {
    const motorway = ['tabs', 'motorway'];
    switch (page) {
      case 'notification-facture':
        void this.reloadInvoices();
        return { command: ['tabs', 'home'], pending: true };
      case 'accueil':
        return { command: ['tabs', 'home'], pending: true };
      case 'en-route':
        return this.findTravel(id);
      case 'en-route-trajet-bornes':
        return this.findTravel(id, 'charging-stations', 'map');
      case 'en-route-roadmap-map':
        return this.findTravel(id, 'traffic', 'map');
      case 'assistance':
        return { command: motorway, pending: true };
      case 'pelm-team-presentation':
        return { command: ['pelm-team', 'presentation'], pending: true };
      case 'en-route-info-trafic':
        return { command: motorway, queryParams: { area: false } };
      case 'en-route-aires':
        return { command: motorway, queryParams: { area: true } };
      case 'en-route-carte-parkings':
        return { command: ['tabs', 'parking'] };
      case 'en-route-bornes':
        return { command: ['tabs', 'electric'] };
      case 'tous-mes-trajets':
        return this.findSavedTravels();
      case 'pass-pelm-electric-activation':
        return this.ask(page, async () => {
          const { PelmElectricActivationService } =
            await import('@domain/customer/pass/pelm-electric-activation.service');
          const command = await this.injector.get(PelmElectricActivationService).getDestinationForIncomingLink();
          return { command, pending: true };
        });
      case 'option-dovel-souscription':
      case 'option-dovel-services':
        return this.ask(page, async () => {
          const { OptionDovelService } = await import('@domain/options/dovel/option-dovel.service');
          return { command: await this.injector.get(OptionDovelService).getDestinationForIncomingLink() };
        });
      case 'option-tavik-souscription':
      case 'option-tavik-services':
        return this.ask(page, async () => {
          const { OptionTavikService } = await import('@domain/options/tavik/option-tavik.service');
          const command = await this.injector.get(OptionTavikService).getDestinationForIncomingLink();
          return command && { command, pending: true };
        });
      case 'bluetooth-activation':
        return this.ask(page, async () => {
          const { BluetoothService } = await import('@domain/badge/bluetooth.service');
          return { command: await this.injector.get(BluetoothService).getLinkForIncomingLink() };
        });
      case 'plus':
        return this.findAccount();
      default:
        return { command: motorway };
    }
  }

  private findTravel(id: string | null, ...page: string[]): Destination | Promise<Destination> {
    const destination = { command: id ? ['travel', id, ...page] : ['tabs', 'motorway'], pending: true };
    // While the app starts, nobody is guided, and the destination must be known before the first page opens.
    return id && this.router.navigated ? this.keepGuidance(destination) : destination;
  }

  /** Leads to the guidance in place of a page beneath it: to go back there would end it, and it tells the news itself. */
  private async keepGuidance(destination: Destination): Promise<Destination> {
    const { NavigationService } = await import('@domain/guidance/navigation.service');
    const navigationService = this.injector.get(NavigationService);
    const isBeneath = navigationService.isBeneathGuidance(`/${destination.command.join('/')}`);
    const page = isBeneath && (await navigationService.isNavigationRunning()) && navigationService.getGuidancePage();
    return page ? { command: [page] } : destination;
  }

  /** The link tells of a new invoice, which the app's list may lack. */
  private async reloadInvoices(): Promise<void> {
    if (await this.authService.isAuthorized()) {
      const { InvoicesService } = await import('@domain/billing/invoices.service');
      this.injector.get(InvoicesService).loadInvoices();
    }
  }

  private async findAccount(): Promise<Destination> {
    const isAuthorized = await this.authService.isAuthorized();
    return { command: isAuthorized ? ['tabs', 'home', 'account'] : ['tabs', 'home'] };
  }

  /** Null when the service that knows the destination fails. */
  private async ask(page: string, find: () => Promise<Destination | null>): Promise<Destination | null> {
    try {
      return await this.loadingService.cover(() => inTime(find()));
    } catch (error) {
      this.loggerService.error(`Erreur lors du traitement du lien entrant "${page}"`, error);
      return null;
    }
  }

  private async findSavedTravels(): Promise<Destination | null> {
    const { SavedTravelsService } = await import('@domain/travel/saved-travels.service');
    const command = await inTime(this.injector.get(SavedTravelsService).getDestinationForIncomingLinks());
    return command ? { command } : null;
  }
}

const inTime = <T>(answer: Promise<T>): Promise<T | null> =>
  firstValueFrom(from(answer).pipe(timeout({ first: PATIENCE_MS, with: () => [null] })));
