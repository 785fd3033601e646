const images = ['png', 'jpg', 'jpeg', 'gif', 'tiff', 'webp', 'bmp'];
const videos = ['mpeg', 'mp4', 'webm', 'h261', 'h263', 'h264'];

/** The type by which the phone chooses an app for a file, from the file's extension as it is written. */
export function getMimeType(extension: string) {
  const known = extension.toLowerCase();
  const category = images.includes(known) ? 'image' : videos.includes(known) ? 'video' : 'application';
  return `${category}/${extension}`;
}
