import { HOUR_MS } from '@core/utils/dates';

/** True once an hour for each key of the session's storage, and again as soon as the key is removed. */
export function isHourOver(key: string): boolean {
  const now = Date.now();
  if (now <= Number(sessionStorage.getItem(key))) {
    return false;
  }
  sessionStorage.setItem(key, String(now + HOUR_MS));
  return true;
}
