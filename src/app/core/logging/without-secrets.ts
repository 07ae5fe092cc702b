const HIDDEN = '***';
const TOKEN_NAME = /^(access|refresh|id)_?token$/i;
const TOKEN_IN_TEXT =
  /((?:access|refresh|id)_?token(?:_hint)?(?:\\?["'])?\s*(?:[:=]|%3D)\s*(?:\\?["'])?)[\w.~+/%-]+=*/gi;
/** The customer's own token in the address of a web site. */
const TOKEN_IN_ADDRESS = /([?&]token=)[^&#\s"')]+/gi;
const BEARER = /\b(Bearer(?:\s|%20)+)[\w.~+/-]+=*/gi;
/** What the user searches for, where he is, and all that a path tells after that. */
const PLACE_IN_ADDRESS = /(\/mapbox\.places\/|\/(?=-?\d{1,3}\.\d+[,/]))[^?\s"')]+/gi;

/** The same value when it holds neither tokens nor places of the user, otherwise a copy in which they are masked. */
export function withoutSecrets<T>(value: T): T {
  if (typeof value === 'string') {
    return masked(value) as T;
  }
  if (value === null || typeof value !== 'object') {
    return value;
  }
  let found = false;
  const hide = (name: string, field: unknown): unknown => {
    const safe = typeof field !== 'string' ? field : TOKEN_NAME.test(name) ? HIDDEN : masked(field);
    found ||= safe !== field;
    return safe;
  };
  try {
    const isError = value instanceof Error;
    const fields = isError ? { ...value, name: value.name, message: value.message, stack: value.stack } : value;
    const copy: object = JSON.parse(JSON.stringify(fields, hide)) as object;
    return found ? ((isError ? Object.assign(new Error(), copy) : copy) as T) : value;
  } catch {
    return value;
  }
}

function masked(text: string): string {
  return [TOKEN_IN_TEXT, TOKEN_IN_ADDRESS, BEARER, PLACE_IN_ADDRESS].reduce(
    (safe, secret) => safe.replace(secret, `$1${HIDDEN}`),
    text,
  );
}
