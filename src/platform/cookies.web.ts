import type { Cookies } from './cookies';

/** A page writes only its own cookies. The suite's web pages come from the same address, so they see them. */
export const cookies: Cookies = {
  async write({ name, value }) {
    // biome-ignore lint/suspicious/noDocumentCookie: the other interface needs https
    document.cookie = `${name}=${value}; path=/; expires=Sun, 30 May 2032 17:30:00 GMT; samesite=lax${location.protocol === 'https:' ? '; secure' : ''}`;
  },
  async remove(name) {
    // biome-ignore lint/suspicious/noDocumentCookie: the other interface needs https
    document.cookie = `${name}=; path=/; max-age=0`;
  },
  async flush() {},
};
