/*
 * Shows a PDF given its web address. Off a native platform the address goes straight to the
 * browser plugin. On a phone, the address yields a file name, the cache folder is searched for
 * that name, and a miss leads to a download into the same folder; either way the file's URI goes
 * to the file opener. A failed lookup counts as a miss, while a failed download or opening is
 * logged and rejects.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { firstValueFrom } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { blobToDataUrl } from '@core/utils/blob-to-data-url';
import { sha256 } from '@core/utils/sha256';
import { Browser } from '@plugins/browser/browser';
import { FileOpener } from '@plugins/file-opener/file-opener';
import { Filesystem } from '@plugins/filesystem/filesystem';

import { bareFileName } from './bare-file-name';

const CLASS = 'PdfService';

/** PDFs on the web: downloaded once into the phone's cache folder, then shown from there. */
@Injectable({ providedIn: 'root' })
export class PdfService {
  private readonly http = inject(HttpClient);
  private readonly loggerService = inject(LoggerService);

  readonly targetDirectory = 'CACHE';

  async openPdf(url: string): Promise<void> {
    if (!Capacitor.isNativePlatform()) {
      this.loggerService.debug('PdfService: local testing detected, bypassing pdf download, opening pdf in new tab');
      return Browser.open({ url });
    }
    const name = await fileNameOf(url);
    // The name is the only key: a hit is opened without asking the server whether the document has
    // changed.
    const uri = (await this.findInCache(name, url)) ?? (await this.download(name, url));
    try {
      await this.openFile(uri);
    } catch (error) {
      // `openFile` has already logged the local URI; this second entry adds the web address.
      this.logError(error, `Unable to open file '${url}'`);
      throw error;
    }
  }

  private async findInCache(name: string, url: string): Promise<string | undefined> {
    try {
      const { files } = await Filesystem.readdir({ path: '', directory: this.targetDirectory });
      return files.find((file) => file.name === name)?.uri;
    } catch (error) {
      this.logError(error, `Error while checking if file exists in cache folder; fileurl : '${url}'`);
      return undefined;
    }
  }

  private async download(name: string, url: string): Promise<string> {
    const file = { path: name, directory: this.targetDirectory } as const;
    try {
      const data = await blobToDataUrl(await firstValueFrom(this.http.get(url, { responseType: 'blob' })));
      try {
        return (await Filesystem.writeFile({ ...file, data, recursive: true })).uri;
      } catch (error) {
        // An incomplete file would pass for the whole one the next time.
        await Filesystem.deleteFile(file).catch(() => {});
        // Goes on to the outer catch, which logs it. A failed deletion is swallowed above, so the
        // write error is the one reported.
        throw error;
      }
    } catch (error) {
      this.logError(error, `Error while downloading file '${url}'`);
      throw error;
    }
  }

  private async openFile(uri: string): Promise<void> {
    try {
      await FileOpener.open({ filePath: uri, contentType: 'application/pdf' });
    } catch (error) {
      this.logError(error, `Error opening pdf file '${uri}'`, 'openFile');
      throw error;
    }
  }

  private logError(error: unknown, message: string, method = 'openPdf'): void {
    this.loggerService.error(error, message, { class: CLASS, method });
  }
}

/** Addresses that end alike are different files, so the name begins with a digest of the whole address. */
async function fileNameOf(url: string): Promise<string> {
  const digest = await sha256(url);
  // For '/docs/terms.pdf?v=2' this leaves '/docs/terms.pdf', and `bareFileName` gets 'terms.pdf'.
  // The '?v=2' still counts, through the digest.
  const [path] = url.split(/[?#]/);
  return `${digest.slice(0, 16)}-${bareFileName(path.slice(path.lastIndexOf('/') + 1))}`;
}
