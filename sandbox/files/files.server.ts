import type { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import { extname, join, sep } from 'node:path';
import { refuse } from '../server.ts';

const folder = import.meta.dirname;

/** What is served, by the ending of the name. */
const types: Record<string, string> = {
  '.geojson': 'application/geo+json',
  '.jpg': 'image/jpeg',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
};

/** The store of static images and data: what lies beside this file. */
export async function files(app: FastifyInstance): Promise<void> {
  app.get<{ Params: { '*': string } }>('/*', async ({ params }, reply) => {
    const path = join(folder, params['*']);
    const type = types[extname(path)];
    if (!path.startsWith(folder + sep) || !type) refuse(404, 'there is no such file');
    const content = await readFile(path).catch(() => refuse(404, 'there is no such file'));
    return reply.type(type).send(content);
  });
}
