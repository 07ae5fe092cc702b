import type { FastifyInstance } from 'fastify';
import { readdir } from 'node:fs/promises';
import control from '../control/control.routes.ts';
import { serve, type Endpoints } from './endpoints.ts';

/** Serves the endpoints that the `*.routes.ts` files in this folder export as default. */
export async function backEnd(app: FastifyInstance): Promise<void> {
  serve(app, control);
  const files = await readdir(import.meta.dirname);
  for (const file of files.filter((file) => file.endsWith('.routes.ts'))) {
    const { default: endpoints }: { default: Endpoints } = await import(`./${file}`);
    serve(app, endpoints);
  }
}
