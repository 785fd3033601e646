import { settings } from '@/core/settings';
import { send } from '@/platform/http';

/** Nobody should wait long to learn that something went wrong. */
const patience = 5000;

/** Translates a text, whose language the service finds out itself. Fails for languages that the service doesn't know. */
export async function translate(text: string, language: string): Promise<string> {
  if (!/^[a-z]{2,3}$/.test(language)) throw new Error(`No translation into ${language}`);
  const url = `${settings.TRANSLATION_URL}?text=${encodeURIComponent(text)}&target=${language}`;
  const { status, body } = await send({ method: 'GET', url, headers: { Accept: 'application/json' }, timeout: patience });
  const [translation] = JSON.parse(body);
  if (status !== 200 || !translation) throw new Error('Not translated');
  return translation;
}
