/** A file on the device, as one part of a form. */
export interface FilePart {
  uri: string;
  name: string;
  type?: string;
}

/** A form as requests send it. Absent parts are left out. */
export async function multipart(parts: Record<string, unknown>): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of Object.entries(parts)) {
    // The toolkit reads the file itself while it sends.
    if (value != null) form.append(name, typeof value === 'object' ? (value as never) : String(value));
  }
  return form;
}
