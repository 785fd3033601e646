/** The identifier by which tests and automation find an element. */
export function getTestProps(id: string) {
  return { testID: id };
}
