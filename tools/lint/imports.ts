import { posix } from 'node:path';

import tsconfig from '../../tsconfig.json' with { type: 'json' };

const ALIASES = Object.entries(tsconfig.compilerOptions.paths).map(([alias, [folder]]) => ({
  alias: alias.replace('*', ''),
  folder: posix.normalize(folder.replace('*', '')),
}));

/** The file that an import names, from the project's root and without its ending; null for a package. */
export function targetOf(file: string, specifier: string): string | null {
  if (specifier.startsWith('.')) {
    return posix.join(posix.dirname(file), specifier);
  }
  const known = ALIASES.find(({ alias }) => specifier.startsWith(alias));
  return known ? known.folder + specifier.slice(known.alias.length) : specifier.startsWith('src/') ? specifier : null;
}
