/*
 * Runs a build only when its inputs have changed. A SHA-1 hash over the app's sources and the
 * environment variables meant for it is compared with the one in the output folder's `.stamp`
 * file.
 */
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const folders = ['src', 'assets', 'modules', 'public', 'scripts'];
const files = ['index.ts', 'app.config.ts', 'metro.config.js', 'package-lock.json', 'tsconfig.json'];

function stampOfSources() {
  const stamp = createHash('sha1').update(JSON.stringify(Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC|APP)_/.test(name))));
  const inFolders = folders.filter(existsSync).flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => join(folder, name)));
  // Sorted, since the hash depends on the order and a directory listing needn't keep one.
  for (const file of [...files, ...inFolders, ...readdirSync('.').filter((name) => name.startsWith('.env'))].sort()) {
    if (!/\.test\.|^public.vendor/.test(file) && statSync(file).isFile()) stamp.update(file).update(readFileSync(file));
  }
  return stamp.digest('hex');
}

/** Lets `build` bring the folder up to date, unless nothing that the app is made of has changed since. Both answer an exit status. */
export async function renewed(folder, build) {
  const stampFile = join(folder, '.stamp');
  const stamp = stampOfSources();
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp) return 0;
  const status = await build();
  // Written only after status 0, so a failed build isn't taken for a finished one next time.
  if (status === 0) writeFileSync(stampFile, stamp);
  return status;
}
