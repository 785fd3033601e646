/*
 * Builds the form with each file already read into memory, because a browser's form can't load a
 * `uri` by itself.
 */
import type { FilePart } from './multipart';

export async function multipart(parts: Record<string, unknown>): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of Object.entries(parts)) {
    if (value != null) form.append(name, typeof value === 'object' ? await read(value as FilePart) : String(value));
  }
  return form;
}

async function read({ uri, name, type }: FilePart) {
  const content = await fetch(uri);
  // Without a `type` of its own, the part takes the one that came with the content.
  return new File([await content.arrayBuffer()], name, { type: type ?? content.headers.get('Content-Type') ?? '' });
}
