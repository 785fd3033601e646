/** Runs in the pages: posts to the app, in a phone's web view or in the browser's frame, and shows what comes back. */
export const script = `
const received = document.querySelector('[data-testid=received]');
for (const button of document.querySelectorAll('[data-message]')) {
  button.addEventListener('click', () => {
    const message = button.dataset.message;
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(message);
    else if (window.parent !== window) window.parent.postMessage(message, location.origin);
    else received.textContent = 'This page is not shown by the app: nobody hears "' + message + '".';
  });
}
const show = ({ data }) => {
  if (received && data && typeof data === 'object') received.textContent = JSON.stringify(data, null, 2);
};
document.addEventListener('message', show);
window.addEventListener('message', (event) => {
  if (event.origin === location.origin) show(event);
});
`;
