/** Escapes of control characters, "%" and "\", which would change the address if they were decoded. */
const KEPT = /%(?=[01]|25|5c|7f)/gi;

/** The same address with its letters and blanks unescaped; whatever separates its parts stays escaped. */
export function readableUrl(url: string): string {
  return url.replace(/(?:%[0-9a-f]{2})+/gi, (escapes) => {
    try {
      return decodeURI(escapes.replace(KEPT, '%25'));
    } catch {
      return escapes;
    }
  });
}
