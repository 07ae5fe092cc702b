import { spawn, type ChildProcess, type SpawnOptions } from 'node:child_process';
import { once } from 'node:events';
import { connect } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';

import { takenMessage } from '../sandbox/ports.ts';

export interface Outcome {
  passed: boolean;
  output: string;
}

/** Runs a command to its end and keeps what it prints. */
export function run(command: string, args: string[], options: SpawnOptions = {}): Promise<Outcome> {
  return new Promise((resolve) => {
    const child = spawn(command, args, { ...options, stdio: ['ignore', 'pipe', 'pipe'] });
    const end = (): boolean => child.kill();
    process.once('exit', end);
    let output = '';
    child.stdout?.on('data', (chunk: Buffer) => (output += chunk.toString()));
    child.stderr?.on('data', (chunk: Buffer) => (output += chunk.toString()));
    child.on('error', (error) => resolve({ passed: false, output: String(error) }));
    child.on('close', (code) => {
      process.off('exit', end);
      resolve({ passed: code === 0, output });
    });
  });
}

/** Whether something listens on the port. */
export function isTaken(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const socket = connect(port, 'localhost', () => {
      socket.destroy();
      resolve(true);
    }).on('error', () => resolve(false));
  });
}

/** Resolves when something listens on the port; fails when the server ends first. */
export async function listening(port: number, server: ChildProcess): Promise<void> {
  while (!(await isTaken(port))) {
    if (server.exitCode !== null || server.signalCode !== null) {
      throw new Error(`The server of port ${port} has ended.`);
    }
    await pause(100);
  }
}

/** Serves the built app on this port and its local world on the next ones. Returns the function that ends them. */
export async function serveBuild(port: number): Promise<() => Promise<void>> {
  if (await isTaken(port)) {
    throw new Error(takenMessage(port));
  }
  const env = { ...process.env, PELM_PORT: String(port) };
  // Whichever way this process ends, the channel to it closes, and with it the servers.
  const servers = ['sandbox/main.ts', 'tools/serve-build.ts'].map((file) =>
    spawn('node', [file], { env, stdio: ['ignore', 'ignore', 'inherit', 'ipc'] }),
  );
  const stop = async (): Promise<void> => {
    await Promise.all(servers.map((server) => server.kill() && once(server, 'exit')));
  };
  const [world, app] = servers;
  try {
    await Promise.all([listening(port + 1, world), listening(port, app)]);
  } catch (error) {
    await stop();
    throw error;
  }
  return stop;
}
