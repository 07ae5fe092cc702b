import { Injectable, inject } from '@angular/core';
import type { Subject } from 'rxjs';

import { expected } from '@core/logging/expected';
import { LoggerService } from '@core/logging/logger.service';
import { FileOpener } from '@plugins/file-opener/file-opener';
import { Filesystem, type FilePlace } from '@plugins/filesystem/filesystem';

import { bareFileName } from './bare-file-name';
import { DeviceService } from './device.service';

export interface Base64File {
  name: string;
  file: string;
  mime: string;
}

/** What covers the screen meanwhile; none where `LoadingService` does, which ends its cover itself. */
type LoadingIndicator = { dismiss(): unknown } | null;

/** Documents that the back end sends as base64 texts: kept on the phone, and opened from there. */
@Injectable({ providedIn: 'root' })
export class FilesService {
  private readonly loggerService = inject(LoggerService);

  readonly writeDirectory: FilePlace['directory'] = inject(DeviceService).isIOS() ? 'DATA' : 'CACHE';

  /** Rejects when the file is not there. */
  fileExist(name: string): Promise<boolean> {
    return this.orLog(async () => {
      await Filesystem.stat(this.place(name)).catch((error: unknown) => Promise.reject(expected(error)));
      return true;
    });
  }

  /** Replaces a file of that name. */
  saveFile({ name, file, mime }: Base64File): Promise<{ name: string; mime: string }> {
    return this.orLog(async () => {
      const data = file.replace(/^[^,]*,/, '').replace(/\s/g, '');
      if (!data) {
        throw new Error(`There is nothing in ${name}`);
      }
      try {
        await Filesystem.writeFile({ ...this.place(name), data });
      } catch (error) {
        // An incomplete file would pass for the whole one the next time.
        await Filesystem.deleteFile(this.place(name)).catch(() => {});
        throw error;
      }
      return { name, mime };
    });
  }

  openFile(name: string, mime: string): Promise<boolean> {
    return this.orLog(async () => {
      const { uri } = await Filesystem.getUri(this.place(name));
      await FileOpener.open({ filePath: uri, contentType: mime });
      return true;
    });
  }

  /** Keeps a document as the back end sends it, and shows it. Then the result emits true and completes. */
  async handleGetPdfSuccess(
    name: string,
    answer: { content: string },
    result: Subject<boolean>,
    loading: LoadingIndicator,
    mime: string,
  ): Promise<void> {
    try {
      await this.saveFile({ name, file: answer.content, mime });
      await this.openFile(name, mime);
      result.next(true);
      result.complete();
      loading?.dismiss();
    } catch (error) {
      this.handleOpenError(loading, result, error);
    }
  }

  handleOpenError(loading: LoadingIndicator, result: Subject<boolean>, error: unknown): void {
    loading?.dismiss();
    result.error(error);
    this.loggerService.error(error);
  }

  private place(name: string): FilePlace {
    return { path: bareFileName(name), directory: this.writeDirectory };
  }

  private async orLog<T>(action: () => Promise<T>): Promise<T> {
    try {
      return await action();
    } catch (error) {
      this.loggerService.error(error);
      throw error;
    }
  }
}
