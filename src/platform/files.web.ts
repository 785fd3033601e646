import type { files as phone } from './files';
import { lockGate } from './lockGate';

export type { StoredFile } from './files';

/** File names and the addresses under which the page holds their contents. */
const folder = new Map<string, string>();

export const files: typeof phone = {
  list: async () => [...folder].map(([name, address]) => ({ name, address })),
  /** A page keeps nothing when it closes. */
  async removeLeftovers() {},
  exists: async (address) => [...folder.values()].includes(address) || isHeld(address),
  async remove(address) {
    URL.revokeObjectURL(address);
    for (const [name, known] of folder) if (known === address) folder.delete(name);
  },
  async base64(address) {
    const content = new Uint8Array(await (await fetch(address)).arrayBuffer());
    return btoa(content.reduce((text, byte) => text + String.fromCharCode(byte), ''));
  },
  async download(url, name, headers, body) {
    const answer = await fetch(url, { method: body === undefined ? 'GET' : 'POST', headers, body });
    if (!answer.ok) throw new Error(`Not downloaded: ${answer.status}`);
    const address = URL.createObjectURL(await answer.blob());
    const earlier = folder.get(name);
    if (earlier) URL.revokeObjectURL(earlier);
    folder.set(name, address);
    return address;
  },
  downloadForUser: (url, name, headers) => files.download(url, name, headers),
  /** Opening a file saves it already. */
  async keepForUser() {},
  /**
   * Saves the file under its name, and leaves showing it to the browser's own list of downloads: shown as a page, a file
   * that somebody else has written could run scripts in the user's name.
   */
  async open(address) {
    await lockGate.passed();
    save(address, [...folder].find(([, known]) => known === address)?.[0] ?? '');
  },
};

/** Pictures lie in no folder: the page holds them until they are removed. */
async function isHeld(address: string) {
  return address.startsWith('blob:') && !!(await fetch(address).catch(() => undefined));
}

export function save(address: string, name: string) {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
}
