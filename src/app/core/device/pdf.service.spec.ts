import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { of, throwError } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { phone } from '@plugins/phone/phone';

import { PdfService } from './pdf.service';

const URL_A = 'https://files.example/a/conditions.pdf?year=2026';
const URL_B = 'https://files.example/b/conditions.pdf';

describe('PdfService', () => {
  // Each download contains its own address, so the content of a stored file tells where it came
  // from.
  const get = vi.fn((url: string) => of(new Blob([url])));
  const logger = { error: vi.fn(), debug: vi.fn() };
  let pdf: PdfService;

  beforeEach(() => {
    vi.clearAllMocks();
    // Makes the tests take the path of the installed app; the last one switches back to a browser.
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    window.open = vi.fn();
    phone.files.clear();
    phone.failing.clear();
    phone.opened.length = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: HttpClient, useValue: { get } },
        { provide: LoggerService, useValue: logger },
      ],
    });
    pdf = TestBed.inject(PdfService);
  });

  // Both addresses end in conditions.pdf. Three openings may cause only two downloads, and each
  // must show its own content, so the file name alone cannot tell the documents apart.
  it('downloads each address once, also when two end alike', async () => {
    for (const url of [URL_A, URL_B, URL_A]) {
      await pdf.openPdf(url);
    }
    expect(get).toHaveBeenCalledTimes(2);
    // What was opened is the key of the stored file, whose base64 text is decoded back into the
    // address.
    const [a, b, again] = phone.opened.map((uri) => atob(phone.files.get(uri)!));
    expect([a, b, again]).toEqual([URL_A, URL_B, URL_A]);
  });

  it('downloads again after half a file was written', async () => {
    phone.failing.add('Filesystem.writeFile');
    await expect(pdf.openPdf(URL_A)).rejects.toThrow();
    // The last call to the phone must be the removal; a partial file left there could pass for a
    // finished download.
    expect(phone.calls.at(-1)).toMatchObject({ method: 'deleteFile' });
    phone.failing.clear();
    await pdf.openPdf(URL_A);
    expect(get).toHaveBeenCalledTimes(2);
  });

  it('downloads when the cache folder cannot be read', async () => {
    phone.failing.add('Filesystem.readdir');
    await pdf.openPdf(URL_A);
    expect(phone.opened).toHaveLength(1);
  });

  // The failures are functions, so that they are set up inside the test, after the reset has
  // cleared the earlier ones.
  it.each([
    ['the download', () => get.mockReturnValueOnce(throwError(() => new Error('404')))],
    ['the opening', () => phone.failing.add('FileOpener.open')],
  ])('rejects when %s fails', async (_, fail) => {
    fail();
    await expect(pdf.openPdf(URL_A)).rejects.toThrow();
    expect(logger.error).toHaveBeenCalled();
  });

  it('opens a tab in a desktop browser', async () => {
    vi.mocked(Capacitor.isNativePlatform).mockReturnValue(false);
    await pdf.openPdf(URL_A);
    // The web address itself is opened here, not that of a stored file.
    expect(phone.opened).toEqual([URL_A]);
    expect(get).not.toHaveBeenCalled();
  });
});
