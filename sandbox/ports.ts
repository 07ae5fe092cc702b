/** The setting PELM_PORT moves the ports of the app and of all the sandbox's servers together. */
const app = Number(process.env['PELM_PORT'] || 8100);

export const ports = {
  app,
  backEnd: app + 1,
  gateway: app + 2,
  identity: app + 3,
  mapProvider: app + 4,
  files: app + 5,
  sites: app + 6,
} as const;

export type ServerName = keyof typeof ports;

export const originOf = (server: ServerName): string => `http://localhost:${ports[server]}`;

export const takenMessage = (port: number): string =>
  `Port ${port} is taken. Stop what runs there, or set PELM_PORT to another number.`;
