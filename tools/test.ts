/** Lints, builds and tests everything; prints a line a step, and the whole output of a step that fails. */
import { run, type Outcome } from './processes.ts';

interface Step {
  name: string;
  command: string;
  args: string[];
  /** Finds the number of passed and failed tests in what the step prints. */
  passed?: RegExp;
  failed?: RegExp;
}

const ROUNDS: Step[][] = [
  [
    { name: 'Format', command: 'prettier', args: ['--check', '--log-level', 'warn', '.'] },
    { name: 'Types and lint', command: 'npm', args: ['run', '--silent', 'check'] },
    { name: 'Optimised build', command: 'ng', args: ['build', '--progress=false'] },
  ],
  [
    {
      name: 'Unit tests',
      command: 'ng',
      args: ['test', '--progress=false'],
      passed: /Tests .*?(\d+) passed/,
      failed: /Tests .*?(\d+) failed/,
    },
    {
      name: 'Sandbox and tools',
      command: 'npm',
      args: ['run', '--silent', 'tools'],
      passed: /pass (\d+)/,
      failed: /fail (\d+)/,
    },
  ],
  [{ name: 'Journeys', command: 'playwright', args: ['test'], passed: /(\d+) passed/, failed: /(\d+) failed/ }],
];

const count = (output: string, pattern?: RegExp): number => Number((pattern && pattern.exec(output)?.[1]) ?? 0);
/** The names of the journeys that passed only at their second try, as their runner lists them. */
const secondTries = (output: string): string[] =>
  /^ *\d+ flaky\n((?: {4}.*\n)+)/m
    .exec(output)?.[1]
    .trimEnd()
    .split('\n')
    .map((line) => line.replace(/[\s─]+$/, '').trim()) ?? [];

let passed = 0;
let failed = 0;
let broken = false;
const triedTwice: string[] = [];

for (const signal of ['SIGTERM', 'SIGHUP']) process.once(signal, () => process.exit(1));

async function take(step: Step): Promise<void> {
  const started = Date.now();
  const { passed: good, output }: Outcome = await run(step.command, step.args, {
    env: { ...process.env, NO_COLOR: '1', FORCE_COLOR: undefined },
  });
  const again = secondTries(output);
  triedTwice.push(...again);
  const tests = count(output, step.passed) + again.length;
  passed += tests;
  failed += count(output, step.failed);
  broken ||= !good;
  const seconds = Math.round((Date.now() - started) / 1000);
  console.log(`${good ? '✓' : '✗'} ${step.name}${tests ? `, ${tests} passed` : ''} (${seconds} s)`);
  if (!good || again.length) {
    console.log(output.trimEnd() + '\n');
  }
}

for (const round of ROUNDS) {
  await Promise.all(round.map(take));
  if (broken) {
    break;
  }
}
if (triedTwice.length) {
  console.log(`Passed only at a second try:\n  ${triedTwice.join('\n  ')}`);
}
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = broken ? 1 : 0;
