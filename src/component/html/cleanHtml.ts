import { Parser } from 'htmlparser2';
import { getHtmlTagRemoved } from '@/core/format/text';
import { mayOpen } from '@/platform/linkSchemes';

const allowed = new Set('a b i u s p br div ul ol li blockquote code h1 h2 h3 h4 h5 h6'.split(' '));
const renamed = new Map(Object.entries({ strong: 'b', em: 'i', strike: 's', del: 's', tr: 'div', pre: 'div' }));
/** These go with all that is in them; of any other tag the text stays. */
const hidden = new Set('script style title template iframe object svg math textarea select'.split(' '));

/** Phones read nested elements by recursion, and a mail with thousands of them would end the app. */
const deepest = 200;
/** With each open element the parser takes longer for the next. No mail has so many, but one that is to freeze the app. */
const mostOpen = 1000;

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;');

/**
 * Writes a stranger's HTML anew from its text and plain formatting. No attribute stays but a link's address, and nothing is
 * fetched. Of what is nested without end only the text stays.
 */
export function cleanHtml(html: string) {
  let clean = '';
  /** For each open element, what closes it. */
  const open: { closing: string; hides: boolean; nests: boolean }[] = [];
  let depth = 0;
  const isHidden = () => open.at(-1)?.hides ?? false;
  const parser = new Parser({
    onopentag(name, attributes) {
      const hides = isHidden() || hidden.has(name);
      const tag = renamed.get(name) ?? name;
      const href = attributes.href?.trim() ?? '';
      const stays = !hides && depth < deepest && allowed.has(tag) && (tag !== 'a' || mayOpen(href));
      if (stays) clean += tag === 'a' ? `<a href="${escaped(href)}">` : `<${tag}>`;
      const isCell = !hides && (tag === 'td' || tag === 'th');
      const nests = stays && tag !== 'br';
      if (nests) depth++;
      open.push({ hides, nests, closing: isCell ? ' ' : nests ? `</${tag}>` : '' });
      if (open.length > mostOpen) parser.pause();
    },
    ontext(text) {
      if (!isHidden()) clean += escaped(text);
    },
    onclosetag() {
      const closed = open.pop();
      if (closed?.nests) depth--;
      clean += closed?.closing ?? '';
    },
  });
  parser.end(html);
  return (open.length > mostOpen ? escaped(getHtmlTagRemoved(html)) : clean).trim();
}

/** The editor and the view take a text for HTML only inside this element. */
export const asDocument = (html: string) => `<html>${cleanHtml(html)}</html>`;
