/** Runs the app with its local world until Ctrl+C. */
import { spawn } from 'node:child_process';

import { originOf, ports, takenMessage } from '../sandbox/ports.ts';
import { isTaken, listening } from './processes.ts';

if (await isTaken(ports.app)) {
  console.error(takenMessage(ports.app));
  process.exit(1);
}
const started = Date.now();
console.log('Starting Pelm Nav …');

const sandbox = spawn('node', ['sandbox/main.ts'], { stdio: ['ignore', 'inherit', 'inherit', 'ipc'] });
const app = spawn('ng', ['serve', '--port', String(ports.app)], { stdio: ['ignore', 'pipe', 'inherit'] });

/** Prints only the errors and warnings of the builder, not its tables of files. */
app.stdout.on('data', (chunk: Buffer) => {
  const text = chunk.toString();
  if (/error|warning/i.test(text)) {
    process.stdout.write(text);
  }
});

/** Ends both the sandbox and the app when one of them ends, with the exit code of that one. */
function stop(code: number): void {
  process.exitCode ??= code;
  sandbox.kill();
  app.kill();
}
for (const child of [sandbox, app]) {
  child.on('exit', (code) => stop(code ?? 0));
}
process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

listening(ports.app, app).then(
  () => console.log(`Pelm Nav: ${originOf('app')}  (${Math.round((Date.now() - started) / 1000)} s; Ctrl+C ends it)`),
  () => stop(1),
);
