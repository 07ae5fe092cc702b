/*
 * Shows one photo in a modal dialog above the page. The photo is decoded first, then the dialog
 * goes into a shadow root, whose styles stay apart from the page's, and the host of that root into
 * the page. Closing the dialog removes the host and all it holds.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { PhotoViewer } from './photo-viewer';

const STYLES = `
  dialog { width: 100vw; max-width: none; height: 100vh; max-height: none; padding: 0; border: 0; background: #000; }
  img { display: block; width: 100%; height: 100%; object-fit: contain; cursor: zoom-in; }
  img.large { width: 250%; height: 250%; cursor: zoom-out; }
  button { position: fixed; top: 16px; right: 16px; width: 44px; height: 44px; border: 0; border-radius: 50%; font-size: 20px; }
`;

/** Draws in the element that the page keeps for it; a tap on the photo enlarges it. */
export const photoViewer = browserPlugin<PhotoViewer>('PhotoViewer', {
  show: async ({ images, startFrom = 0 }) => {
    const { url, title = '' } = images[startFrom];
    const photo = new Image();
    photo.src = url;
    photo.alt = title;
    photo.onclick = () => photo.classList.toggle('large');
    // Waiting here keeps the dialog from opening empty; a photo that cannot be decoded rejects the
    // call before anything joins the page.
    await photo.decode();

    const close = document.createElement('button');
    close.textContent = '✕';
    close.onclick = () => dialog.close();
    const dialog = document.createElement('dialog');
    dialog.append(photo, close);
    const host = document.createElement('div');
    const style = document.createElement('style');
    style.textContent = STYLES;
    host.attachShadow({ mode: 'open' }).append(style, dialog);
    dialog.onclose = () => host.remove();
    dialog.onkeydown = (event) => event.stopPropagation(); // Escape is not meant for the page below
    // Must come before showModal(), which throws for a dialog outside the document.
    document.getElementById('photoviewer-container')?.append(host);
    dialog.showModal();
    return { result: true };
  },
});
