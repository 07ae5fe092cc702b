import type { FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import { extname, join, sep } from 'node:path';
import { refuse } from '../server.ts';
import { pdf } from '../world/pdf.ts';

const folder = import.meta.dirname;

/** The content types of the files that are served, by the ending of their names. */
const types: Record<string, string> = {
  '.geojson': 'application/geo+json',
  '.jpg': 'image/jpeg',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.ogg': 'video/ogg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.webm': 'audio/webm',
};

/** Serves the static images and recordings in this folder, and a partner's coupon. */
export async function files(app: FastifyInstance): Promise<void> {
  app.get('/area/offers/cinema.pdf', (_request, reply) => {
    const coupon = pdf(['Ciné Grand Large', '20 % sur vos places de cinéma', 'Code : PELM20']);
    return reply.type('application/pdf').send(Buffer.from(coupon, 'base64'));
  });
  app.get<{ Params: { '*': string } }>('/*', async ({ params, headers }, reply) => {
    const path = join(folder, params['*']);
    const type = types[extname(path)];
    if (!path.startsWith(folder + sep) || !type) refuse(404, 'there is no such file');
    const content = await readFile(path).catch(() => refuse(404, 'there is no such file'));
    reply.type(type).header('accept-ranges', 'bytes');

    // Media players ask for a part of the file when the user jumps to another place in it.
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? [];
    if (!from) return reply.send(content);
    const [start, end] = [Number(from), Math.min(Number(to || Infinity), content.length - 1)];
    if (start > end) return reply.code(416).header('content-range', `bytes */${content.length}`).send();
    const range = `bytes ${start}-${end}/${content.length}`;
    return reply.code(206).header('content-range', range).send(content.subarray(start, end + 1));
  });
}
