/** What Expo's native classes are made of. */
export class SharedObject {
  addListener() {
    return { remove() {} };
  }
  release() {}
}
