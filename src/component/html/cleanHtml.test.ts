/*
 * Compares what `cleanHtml` returns with exact strings, first for single kinds of markup and then
 * for deep nesting.
 */
import { expect, test } from 'vitest';
import { cleanHtml } from './cleanHtml';

// In the table case `table` is dropped, `tr` becomes `div` and each `td` closes as a space, hence
// 'Tea 12 ' with a space at its end.
test.each([
  ['<p onclick="x()" style="color:red">Hi <strong>you</strong><br>there</p>', '<p>Hi <b>you</b><br>there</p>'],
  ['<head><title>T</title><style>p{}</style></head><script>x()</script>Hi<img src=x onerror=x()>', 'Hi'],
  ['<svg><a href="https://a.example">in</a></svg><iframe src="https://a.example"></iframe>out', 'out'],
  ['<a href="java&#115;cript:x()">one</a> <a href=" data:text/html,x">two</a>', 'one two'],
  [`<a href='https://a.example/?a=1&b="><script>' target=_top>go</a>`, '<a href="https://a.example/?a=1&amp;b=&quot;&gt;&lt;script&gt;">go</a>'],
  ['&lt;script&gt;x()&lt;/script&gt;<!-- <b> --><b>open', '&lt;script&gt;x()&lt;/script&gt;<b>open</b>'],
  ['<table><tr><td>Tea</td><td>12</td></tr></table>', '<div>Tea 12 </div>'],
])('%s is cleaned', (html, clean) => expect(cleanHtml(html)).toBe(clean));

// 900 levels pass the depth limit of 200 but not the 1000 open elements that pause the parser;
// 200,000 pass both, so even `<i>` is lost.
test('of deeply nested elements the innermost are left out, and all of them where they would freeze the app, but never their text', () => {
  const nested = (times: number) => `${'<b>'.repeat(times)}deep${'</b>'.repeat(times)}<i>after</i>`;
  expect(cleanHtml(nested(900))).toBe(nested(200));
  expect(cleanHtml(`&lt;${nested(200_000)}<script>x()</script>`)).toBe('&lt;deepafter');
});
