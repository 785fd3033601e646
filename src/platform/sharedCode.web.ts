let loading: Promise<void> | undefined;

/** The exported page only names this script (`scripts/browserBuild.mjs`), so that the first frame doesn't wait for it. */
export function loadSharedCode(): Promise<void> {
  const address = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  // The development server has no such script.
  if (!address) return Promise.resolve();
  loading ??= afterFrame().then(() => run(address));
  return loading;
}

const afterFrame = () => new Promise((drawn) => (document.hidden ? drawn(undefined) : requestAnimationFrame(() => setTimeout(drawn))));

function run(src: string) {
  return new Promise<void>((done, fail) => {
    const script = Object.assign(document.createElement('script'), { src });
    script.onload = () => done();
    script.onerror = () => {
      // Whoever asks next tries again.
      loading = undefined;
      script.remove();
      fail(new Error(`${src} could not be loaded.`));
    };
    document.head.appendChild(script);
  });
}
