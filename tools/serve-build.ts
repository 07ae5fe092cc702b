/** Serves the optimised build as a web server would: compressed, and every page from index.html. */
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';

import { ports } from '../sandbox/ports.ts';

/**
 * An extension that is not listed here goes out as application/octet-stream.
 */
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.mjs': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.woff2': 'font/woff2',
};
const folder = join(import.meta.dirname, '../dist');
/** The files that browsers have asked for before, as they were sent. */
const sent = new Map<string, Buffer>();

/**
 * The file name alone is enough as the key, since its extension decides whether it is compressed.
 * A file is read once, so a new build shows only after a restart.
 */
function read(file: string, compressed: boolean): Buffer {
  const content = sent.get(file) ?? (compressed ? gzipSync(readFileSync(file)) : readFileSync(file));
  sent.set(file, content);
  return content;
}

const server = createServer((request, response) => {
  const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname));
  const asked = join(folder, path);
  const isFile = existsSync(asked) && statSync(asked).isFile();
  // A missing path with an extension, such as /logo.svg, gets a 404; one without, such as /map,
  // gets index.html.
  if (!isFile && extname(path)) {
    response.writeHead(404).end();
    return;
  }
  const file = isFile ? asked : join(folder, 'index.html');
  const compressed = !['.png', '.jpg', '.woff2'].includes(extname(file));
  // A name that ends in a dash and eight characters, as in main-AB12CD34.js, is cached for a year;
  // browsers must check others, such as index.html, before reusing them.
  response.writeHead(200, {
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    'Cache-Control': /-[\w-]{8}\.\w+$/.test(file) ? 'max-age=31536000, immutable' : 'no-cache',
    ...(compressed && { 'Content-Encoding': 'gzip' }),
  });
  response.end(read(file, compressed));
});

server.listen(ports.app, 'localhost');
// Fires when the parent that spawned this process with an IPC channel goes away.
process.once('disconnect', () => process.exit());
