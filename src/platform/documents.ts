import { getDocumentAsync } from 'expo-document-picker';

export interface PickedDocument {
  name: string;
  /** Its media type. */
  type?: string;
  size?: number;
  uri: string;
}

export const documents = {
  /** The files that the user has chosen; none when they cancel. */
  async pick({ several = false, imagesOnly = false }: { several?: boolean; imagesOnly?: boolean } = {}): Promise<PickedDocument[]> {
    const { assets } = await getDocumentAsync({ multiple: several, type: imagesOnly ? 'image/*' : '*/*' });
    return (assets ?? []).map(({ name, mimeType, size, uri }) => ({ name, type: mimeType, size, uri }));
  },
};
