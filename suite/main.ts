/*
 * Starts the suite from the command line, then prints its address, its sign-ins and the messages
 * it sends. The start at the bottom depends on the path of the launched script, so another module
 * can import `introduce` without starting a suite.
 */
import { demoPassword, people } from './demo/demo';
import { positions } from './demo/staff';
import { anyCode } from './engines/outbox';
import { type Suite, startSuite } from './suite';

/** Prints the address and who can sign in, and from then on every message that the suite would send. */
export function introduce(suite: Suite) {
  suite.onMessage = ({ to, text, code = '' }) => console.log(`To ${to}: ${text} ${code}`);
  // The longest address sets the column width, so that the descriptions line up.
  const width = Math.max(...Object.values(people).map(({ email }) => email.length));
  const signIns = Object.values(people).map(({ email, about }) => `  ${email.padEnd(width)}  ${about}`);
  console.log(`\n${suite.url}\n\nSign in with the password ${demoPassword}. Every code is ${anyCode}.\n${signIns.join('\n')}\n`);
  console.log(`To clock in at Malabar Chai House from a browser: simulatedDevice = ${JSON.stringify({ position: positions.india })}\n`);
}

if (process.argv[1]?.endsWith('suite/main.ts')) {
  // The first word without a leading dash is the port: `--least 9000` gives 9000, and no such word
  // gives 8080.
  const port = process.argv.slice(2).find((word) => !word.startsWith('-'));
  void startSuite({ port: Number(port ?? 8080), least: process.argv.includes('--least') }).then(introduce);
}
