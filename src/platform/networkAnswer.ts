const patience = 3000;

/** The moment at which a server answered, by its own clock; by this device's clock when none answers soon. */
export async function timeOf(address: string): Promise<number> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<undefined>((end) => {
    timer = setTimeout(() => end(undefined), patience);
  });
  const answer = await Promise.race([fetch(address, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined), late]);
  clearTimeout(timer);
  return Date.parse(answer?.headers.get('Date') ?? '') || Date.now();
}
