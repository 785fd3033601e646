/** Turns a text that somebody else chose, such as a document number, into a name that cannot leave its folder. Android's addresses take no brackets. */
export function fileNameFor(text: string) {
  const name = text.replace(/[/\\|[\]]/g, '_');
  if (['', '.', '..'].includes(name.trim())) throw new Error('A file needs a name.');
  return name;
}
