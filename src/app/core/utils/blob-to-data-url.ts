/**
 * Gives the blob as a base64 data URL; a failed read leaves no text and rejects without a reason.
 */
export function blobToDataUrl(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onloadend = () => (typeof reader.result === 'string' ? resolve(reader.result) : reject());
    reader.readAsDataURL(blob);
  });
}
