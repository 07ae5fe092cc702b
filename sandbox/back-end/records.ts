import { refuse } from '../server.ts';

/** What a field must hold: a value of this type, or a text that matches the regular expression. */
type Kind = 'boolean' | 'number' | 'string' | RegExp;

type Fields<T> = { [Key in keyof T]?: Kind };

/** Reads the app's record from a request's body, and refuses a body whose fields are not of these kinds. */
export function recordIn<T>(body: unknown, fields: Fields<T>): T {
  if (typeof body !== 'object' || !body) refuse(400, 'expects a record');
  for (const [name, kind] of Object.entries<Kind | undefined>(fields)) {
    const value = (body as Record<string, unknown>)[name];
    const fits = kind instanceof RegExp ? typeof value === 'string' && kind.test(value) : typeof value === kind;
    if (!fits) refuse(400, `${name} must be ${kind}, and is ${JSON.stringify(value)}`);
  }
  return body as T;
}

export const recordsIn = <T>(body: unknown, fields: Fields<T>): T[] =>
  Array.isArray(body) ? body.map((record) => recordIn(record, fields)) : refuse(400, 'expects a list');
