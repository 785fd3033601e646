/** Ends when the code that several screens share is there; no `import()` may run before. A phone has it on board. */
export async function loadSharedCode(): Promise<void> {}
