import type { FastifyInstance } from 'fastify';
import { backEnd } from './back-end/back-end.server.ts';
import { files } from './files/files.server.ts';
import { gateway } from './gateway/gateway.server.ts';
import { identity } from './identity/identity.server.ts';
import { mapProvider } from './map-provider/map-provider.server.ts';
import { originOf, ports, takenMessage, type ServerName } from './ports.ts';
import { createServer } from './server.ts';
import { sites } from './sites/sites.server.ts';

/** The servers in the order of their start. The back end comes last: once it listens, all servers do. */
const servers: [ServerName, (app: FastifyInstance) => Promise<void>][] = [
  ['gateway', gateway],
  ['identity', identity],
  ['mapProvider', mapProvider],
  ['files', files],
  ['sites', sites],
  ['backEnd', backEnd],
];

/** Starts the whole local world in this process, and returns the function that ends it. */
export async function startSandbox(): Promise<() => Promise<void>> {
  const started: FastifyInstance[] = [];
  const stop = async (): Promise<void> => void (await Promise.all(started.map((app) => app.close())));

  for (const [name, routes] of servers) {
    const app = createServer(name);
    started.push(app);
    try {
      await routes(app);
      await app.listen({ host: 'localhost', port: ports[name] });
    } catch (error) {
      await stop();
      throw (error as NodeJS.ErrnoException).code === 'EADDRINUSE' ? new Error(takenMessage(ports[name])) : error;
    }
  }
  return stop;
}

if (import.meta.main) {
  // The sandbox ends with the process that started it, however that process ends.
  process.once('disconnect', () => process.exit());
  try {
    await startSandbox();
    console.log(`Sandbox ready: ${originOf('backEnd')}`);
  } catch (error) {
    console.error(error instanceof Error ? error.message : error);
    process.exitCode = 1;
  }
}
