import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Step, Way } from './way';

export interface Line {
  /** The file's name: "products", or "products.form". */
  file: string;
  name: string;
  way: Way;
  /** The steps that no other line stands for. */
  own: Step[];
}

/** The lines of all files in the folder, or of those of some features. A feature is "products.ts" and every "products.*.ts". */
export function linesIn(folder: string, features: string[] = []): Line[] {
  const files = readdirSync(folder)
    .filter((name) => name.endsWith('.ts'))
    .map((name) => name.slice(0, -'.ts'.length))
    .filter((file) => !features.length || features.some((feature) => new RegExp(`^${feature.replace(/s?$/, 's?')}(\\.|$)`).test(file)));
  return files.flatMap((file) => {
    const ways = Object.entries<Way>(require(resolve(folder, `${file}.ts`)).default);
    const taken = new Set(ways.map(([, { steps }]) => steps.at(-1)));
    return ways.map(([name, way]) => {
      const own = way.steps.filter((step, index) => step === way.steps.at(-1) || (index > 0 && !taken.has(step)));
      for (const step of own) taken.add(step);
      return { file, name, way, own };
    });
  });
}
