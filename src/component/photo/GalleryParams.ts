export interface GalleryParams {
  /** Gets the address of the photo; with `multiple` those of all that were chosen, in the order of choosing. */
  callBackGallery(picked: string | string[]): void;
  /** The user leaves without a photo. */
  onBackPress?(): void;
  multiple?: boolean;
  /** With `multiple`: how many can be chosen. */
  maxFiles?: number;
}
