/*
 * Checks how documents are written, found and opened, against a simulated phone whose files,
 * opened addresses and failing calls the tests can read and set. That phone outlives a single
 * test, so it is emptied before each one. The helper for showing a document turns the result
 * subject into a promise, which settles once the subject completes or fails.
 */
import { TestBed } from '@angular/core/testing';
import { Subject, lastValueFrom } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { phone } from '@plugins/phone/phone';

import { DeviceService } from './device.service';
import { FilesService } from './files.service';

const PDF = 'application/pdf';

describe('FilesService', () => {
  const error = vi.fn();
  const dismiss = vi.fn();
  const show = (content: string): Promise<boolean> => {
    const result = new Subject<boolean>();
    // The call is not awaited: it pauses at its first wait, before anything is emitted, so the
    // subscription on the next line still comes in time.
    void files.handleGetPdfSuccess('a.pdf', { content }, result, { dismiss }, PDF);
    return lastValueFrom(result);
  };
  let files: FilesService;

  beforeEach(() => {
    window.open = vi.fn();
    phone.files.clear();
    phone.failing.clear();
    phone.opened.length = 0;
    dismiss.mockClear();
    TestBed.configureTestingModule({ providers: [{ provide: LoggerService, useValue: { error } }] });
    files = TestBed.inject(FilesService);
  });

  it.each([
    ['ios', 'DATA'],
    ['android', 'CACHE'],
  ] as const)('writes on %s to the folder %s', (platform, folder) => {
    TestBed.inject(DeviceService).deviceInfo = { platform };
    // The folder is chosen when the service is created. The instance from the setup was made
    // before the platform was set, hence a new one.
    expect(TestBed.runInInjectionContext(() => new FilesService()).writeDirectory).toBe(folder);
  });

  // The second text loses everything up to its comma, then its line break, and so ends up equal to
  // the first.
  it.each(['SGVsbG8=', 'data:application/pdf;base64,SGVs\r\nbG8='])('keeps the content of %j', async (file) => {
    await files.saveFile({ name: 'a.pdf', file, mime: PDF });
    expect([...phone.files.values()]).toEqual(['SGVsbG8=']);
    await expect(files.fileExist('a.pdf')).resolves.toBe(true);
    await expect(files.fileExist('b.pdf')).rejects.toThrow();
  });

  // Separators and runs of dots each become an underscore: "../../secret.pdf" turns into
  // "____secret.pdf", and "2026/05.pdf" into "2026_05.pdf".
  it.each(['../../secret.pdf', '..\\x.pdf', '2026/05.pdf'])('keeps "%s" inside its folder', async (name) => {
    await files.saveFile({ name, file: 'SGVsbG8=', mime: PDF });
    await files.fileExist(name);
    await files.openFile(name, PDF);
    expect(phone.opened).toEqual([expect.stringMatching(/^file:\/\/\/CACHE\/(?!.*\.\.)[^/\\]+$/)]);
  });

  // A bare data prefix is empty once it is cut off, so both cases fail before anything is written.
  it.each(['', 'data:application/pdf;base64,'])('keeps no document without content: %j', async (content) => {
    await expect(show(content)).rejects.toThrow('There is nothing in a.pdf');
    expect([phone.files.size, phone.opened]).toEqual([0, []]);
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('shows the document that it keeps, and uncovers the screen', async () => {
    await expect(show('SGVsbG8=')).resolves.toBe(true);
    expect([phone.files.size, phone.opened.length]).toEqual([1, 1]);
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('leaves no half file behind', async () => {
    // Stands for what an interrupted write leaves at the same path; the failed write has to remove
    // it.
    phone.files.set('file:///CACHE/a.pdf', 'SGVs');
    phone.failing.add('Filesystem.writeFile');
    await expect(files.saveFile({ name: 'a.pdf', file: 'SGVsbG8=', mime: PDF })).rejects.toThrow();
    expect(phone.files.size).toBe(0);
  });
});
