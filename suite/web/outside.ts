import { Hono } from 'hono';
import { withFailures } from '../api';
import type { Engines } from '../engines/engines';
import { Refusal } from '../engines/refusal';

const languages = new Intl.DisplayNames('en', { type: 'language', fallback: 'none' });

/** Services that don't belong to the suite, and that the app calls all the same. */
export function outsideServices({ failures }: Engines) {
  const services = new Hono().use(withFailures(failures));

  // The answer's Date header is what counts.
  services.get('/time', (c) => c.body(null, 204));

  services.get('/map', (c) => c.text(`A map would show the position ${c.req.query('q') ?? ''} here.`));

  services.get('/carrier', (c) => c.text(`The carrier would show the shipment ${c.req.query('number') ?? ''} here.`));

  /** No translator is at hand: the text comes back marked with the language. */
  services.get('/translate', (c) => {
    const { text = '', target = '' } = c.req.query();
    if (!/^[a-z]{2,3}(-\w+)?$/.test(target) || !languages.of(target)) throw new Refusal(400, 'This language is not supported.');
    return c.json([`${text} [${target}]`]);
  });

  services.post('/marketing/*', (c) => c.json({ success: true }));
  services.post('/marketing', (c) => c.json({ success: true }));
  return services;
}
