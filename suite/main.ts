import { demo, demoPassword } from './demo/demo';
import { startSuite } from './suite';

async function main() {
  const port = Number(process.argv[2] ?? 8080);
  const suite = await startSuite({ port, onMessage: ({ to, subject, code }) => console.log(`To ${to}: ${subject} ${code}`) });
  console.log(`The suite's stand-in answers at ${suite.url}\n\nSign in with the password ${demoPassword}:`);
  for (const { email } of Object.values(demo)) console.log(`  ${email}`);
}

void main();
