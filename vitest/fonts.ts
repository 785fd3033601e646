// jsdom knows no fonts. In tests those of the icons count as loaded, so that an icon is there at once.

export const isLoaded = () => true;
export const loadAsync = async () => {};
