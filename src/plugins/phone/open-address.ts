import { phone } from './phone';

const WEB = /^https?:$/;
/** Schemes that would run or read something instead of opening a page or an app. */
const REFUSED = /^(javascript|vbscript|data|blob|file|filesystem|view-source):$/;

/** Opens pages in a new tab. What another app would open is only recorded, or the browser would ask about it. */
export function openAddress(url: string): Window | null {
  const { protocol, href } = new URL(url, location.href);
  if (REFUSED.test(protocol)) {
    throw new Error(`Addresses that begin with ${protocol} are not opened`);
  }
  phone.opened.push(url);
  const page = WEB.test(protocol) ? window.open(href, '_blank') : null;
  if (page) {
    page.opener = null;
  }
  return page;
}
