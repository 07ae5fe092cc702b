import type { HttpParams } from '@angular/common/http';

/** Adds one query parameter: a list once per element, an object once per field, null not at all. */
export function addToHttpParams(params: HttpParams, value: unknown, name: string): HttpParams {
  const isPlainObject = typeof value === 'object' && !(value instanceof Date) && !Array.isArray(value);
  return addToHttpParamsRecursive(params, value, isPlainObject ? '' : name);
}

/** Without a key the fields of an object stand under their own names. */
function addToHttpParamsRecursive(params: HttpParams, value: unknown, key: string): HttpParams {
  if (value === null || value === undefined) {
    return params;
  }
  if (Array.isArray(value)) {
    return value.reduce<HttpParams>((all, element) => addToHttpParamsRecursive(all, element, key), params);
  }
  if (value instanceof Date) {
    return params.append(key, value.toISOString().slice(0, 10));
  }
  if (typeof value === 'object') {
    return Object.entries(value).reduce<HttpParams>(
      (all, [field, fieldValue]) => addToHttpParamsRecursive(all, fieldValue, key ? `${key}.${field}` : field),
      params,
    );
  }
  return params.append(key, String(value));
}
