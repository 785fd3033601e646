// Lists the texts that languages lack, which show in English until somebody adds them. A release waits for that, a change doesn't.
import { readdirSync } from 'node:fs';
import { tsImport } from 'tsx/esm/api';

const folder = '../src/core/localisation';
const { english } = await tsImport(`${folder}/en/index.ts`, import.meta.url);
const lacking = new Map();
for (const file of readdirSync(new URL(`${folder}/tables`, import.meta.url)).sort()) {
  const { texts } = await tsImport(`${folder}/tables/${file}`, import.meta.url);
  const missing = Object.keys(english)
    .filter((key) => !(key in texts))
    .join(', ');
  if (missing) lacking.set(missing, [...(lacking.get(missing) ?? []), file.replace('.ts', '')]);
}
for (const [missing, languages] of lacking) console.log(`Note: ${languages.join(', ')} lack ${missing}`);
