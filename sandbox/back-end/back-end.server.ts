import type { FastifyInstance } from 'fastify';
import { readdir } from 'node:fs/promises';
import control from '../control/control.routes.ts';
import { serve, type Endpoints } from './endpoints.ts';

/** Serves what the `*.routes.ts` files beside this one export as default: a new subject is a new file. */
export async function backEnd(app: FastifyInstance): Promise<void> {
  serve(app, control);
  const files = await readdir(import.meta.dirname);
  for (const file of files.filter((file) => file.endsWith('.routes.ts'))) {
    const { default: endpoints }: { default: Endpoints } = await import(`./${file}`);
    serve(app, endpoints);
  }
}
