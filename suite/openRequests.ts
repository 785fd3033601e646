const open = new Set<Promise<unknown>>();
const { send } = XMLHttpRequest.prototype;

XMLHttpRequest.prototype.send = function (body) {
  const ended: Promise<unknown> = new Promise((resolve) => this.addEventListener('loadend', resolve)).then(() => open.delete(ended));
  open.add(ended);
  send.call(this, body);
};

/** Waits for the app's requests under way, and for those that follow from them: else they would turn up in the next test. */
export async function requestsEnd(releaseHeld = () => {}) {
  const release = setInterval(releaseHeld, 10);
  while (open.size) {
    await Promise.all(open);
    await new Promise((resolve) => setTimeout(resolve));
  }
  clearInterval(release);
}
