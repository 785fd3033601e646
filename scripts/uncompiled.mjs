// Names the components and hooks that the React Compiler skips, which it does without a word: those under src/, or under the given folders.
// It fails for the ones that all features share.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { compile, mayBeCompiled } from './reactCompiler.mjs';

const folders = process.argv.length > 2 ? process.argv.slice(2) : ['src'];
const remembered = 'node_modules/.cache/uncompiled';
const tools = ['node_modules/babel-plugin-react-compiler/package.json', 'scripts/reactCompiler.mjs'].map((file) => readFileSync(file)).join();
mkdirSync(remembered, { recursive: true });

async function skippedIn(file, code) {
  const result = `${remembered}/${createHash('sha1').update(tools).update(code).digest('hex')}`;
  if (existsSync(result)) return JSON.parse(readFileSync(result, 'utf8'));
  const { skipped } = await compile(file, code);
  writeFileSync(result, JSON.stringify(skipped));
  return skipped;
}

const files = folders.flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => `${folder}/${name.replaceAll('\\', '/')}`));
for (const file of files.filter((name) => /\.tsx?$/.test(name)).sort()) {
  const code = readFileSync(file, 'utf8');
  if (!mayBeCompiled(file, code)) continue;
  for (const { name, line, reason } of await skippedIn(file, code)) {
    const shared = !file.startsWith('src/features/');
    if (shared) process.exitCode = 1;
    console.log(`${shared ? 'Error' : 'Note'}: the React Compiler skips ${name} (${file}:${line}): ${reason}`);
  }
}
