/** White letters are readable on each of these. */
const palette = ['#1565C0', '#00796B', '#2E7D32', '#6A1B9A', '#AD1457', '#C62828', '#BF4B00', '#4527A0', '#00697F', '#5D4037', '#455A64', '#3949AB'];

/** The colour behind somebody's initials: the same name has the same one everywhere. */
export function generateColor(name: string): string {
  let hash = 0;
  for (let place = 0; place < name.length; place++) hash = (hash * 31 + name.charCodeAt(place)) % 1_000_003;
  return palette[hash % palette.length] as string;
}
