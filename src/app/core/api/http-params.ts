/*
 * Appends a value to a query by walking through it. Field names are joined with dots on the way
 * down, and entries of a list share the key of their list. HttpParams is immutable, so each step
 * passes on the new one.
 */
import type { HttpParams } from '@angular/common/http';

/** Adds a query parameter: the fields of an object stand under their own names, and null is not added at all. */
export function addToHttpParams(params: HttpParams, value: unknown, name?: string): HttpParams {
  // Lists count as having fields, too: their name is dropped, and a plain entry then throws for
  // want of a key.
  const hasFields = typeof value === 'object' && !(value instanceof Date);
  return addToHttpParamsRecursive(params, value, hasFields ? undefined : name);
}

function addToHttpParamsRecursive(params: HttpParams, value: unknown, key?: string): HttpParams {
  if (value === null || value === undefined) {
    return params;
  }
  if (Array.isArray(value)) {
    return value.reduce<HttpParams>((all, element) => addToHttpParamsRecursive(all, element, key), params);
  }
  if (value instanceof Date) {
    return params.append(required(key, 'Date'), value.toISOString().slice(0, 10));
  }
  if (typeof value === 'object') {
    return Object.entries(value).reduce<HttpParams>(
      (all, [field, fieldValue]) => addToHttpParamsRecursive(all, fieldValue, key ? `${key}.${field}` : field),
      params,
    );
  }
  return params.append(required(key, 'not object or array'), String(value));
}

function required(key: string | undefined, kind: string): string {
  if (key === undefined) {
    throw new Error(`key may not be null if value is ${kind}`);
  }
  return key;
}
