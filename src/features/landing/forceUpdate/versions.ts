/** Compares "1.10.0" with "1.9" part by part, as numbers; a build number is a version of one part. Above 0 when the first is newer. */
export function compareVersions(first: unknown, second: unknown): number {
  const [a, b] = [parts(first), parts(second)];
  const place = Array.from({ length: Math.max(a.length, b.length) }, (_, index) => index).find((index) => (a[index] ?? 0) !== (b[index] ?? 0));
  return place === undefined ? 0 : (a[place] ?? 0) - (b[place] ?? 0);
}

const parts = (version: unknown) =>
  String(version)
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0);
