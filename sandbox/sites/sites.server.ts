import type { FastifyInstance } from 'fastify';
import { page } from '../html.ts';

/** Shows the address from within the browser: the app fills in forms by what follows a "#", which no server sees. */
const ADDRESS = '<code></code><script>document.querySelector("code").append(location.href)</script>';

/** Every web site that the app opens: the first segment of the path names it, the page shows the whole address. */
export async function sites(app: FastifyInstance): Promise<void> {
  app.post('/telemetry/v2/track', ({ body }) => {
    const items = Array.isArray(body) ? body.length : 1;
    return { itemsReceived: items, itemsAccepted: items, errors: [] };
  });
  app.get('/*', ({ url }, reply) => {
    const site = /^\/([\w-]*)/.exec(url)?.[1] || 'sites';
    return reply.type('text/html').send(page(site, `<h1>${site}</h1><p>The app opened this address:</p>${ADDRESS}`));
  });
}
