import { readFileSync } from 'node:fs';

const template = readFileSync(new URL('charging-symbol.svg', import.meta.url), 'utf8');

/** One look of the symbol, such as "available-fast-pelmelec", as a file of its own. */
export const chargingSymbol = (look: string): string =>
  template
    .replace(/<!--[^]*?-->|\/\*.*?\*\//g, '')
    .replace(/<g( class="plain")? id="([\w-]+)"\/>/g, (element, _, id) => (id === look ? element : ''))
    .replaceAll(':target', '')
    .replace(/\s*\n\s*/g, '\n');

/** The looks on the map: what is free, how fast it charges, and whether the charging pass is accepted. */
export const mapLooks: readonly string[] = [
  ...['available', 'busy', 'unknown'].flatMap((state) =>
    ['standard', 'midaccelerated', 'accelerated', 'fast'].map((speed) => `${state}-${speed}`),
  ),
  'outoforder',
].flatMap((look) => [look, `${look}-pelmelec`]);
