// Names the components and hooks that the React Compiler skips, which it does without a word: those under src/, or under the given folders.
// It fails for the ones that all features share.
import { readdirSync, readFileSync } from 'node:fs';
import { compile, mayBeCompiled } from './reactCompiler.mjs';

const folders = process.argv.length > 2 ? process.argv.slice(2) : ['src'];
const files = folders.flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => `${folder}/${name.replaceAll('\\', '/')}`));
for (const file of files.filter((name) => /\.tsx?$/.test(name)).sort()) {
  const code = readFileSync(file, 'utf8');
  if (!mayBeCompiled(file, code)) continue;
  for (const { name, line, reason } of (await compile(file, code)).skipped) {
    const shared = !file.startsWith('src/features/');
    if (shared) process.exitCode = 1;
    console.log(`${shared ? 'Error' : 'Note'}: the React Compiler skips ${name} (${file}:${line}): ${reason}`);
  }
}
