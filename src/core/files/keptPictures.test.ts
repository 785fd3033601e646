/*
 * Runs the look-up of kept pictures against a simulated suite and counts the requests that reach
 * it. Each test first signs in and uploads one picture for record 7007, then asks for it under the
 * same or another kind of record. The counts show what is shared or remembered, and the failures
 * show what is not.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { files } from '@/platform/files';
import { AttachmentApiClient } from './AttachmentApiClient';
import { findKeptPicture } from './keptPictures';

const { suite } = useSuite();

async function withPicture() {
  await signIn(suite, 'india');
  await new AttachmentApiClient().uploadImage({ uri: 'data:image/png,tea', fileName: 'tea.png' }, 7007, 'PRODUCT');
  // Forgets the requests of the sign-in and upload, so that later counts hold only those of the
  // look-ups.
  suite.seen.length = 0;
}

test('a picture is fetched once for all who show it, and again when its file has gone', async () => {
  await withPicture();
  // The two calls overlap and give the id once as a number and once as text; they must still end
  // in one download and the same address.
  const [one, other] = await Promise.all([findKeptPicture(7007, 'PRODUCT'), findKeptPicture('7007', 'PRODUCT')]);
  expect([one, other]).toEqual([expect.stringMatching(/^blob:/), one]);
  expect(suite.sent('attachment/download')).toHaveLength(1);
  const asked = suite.seen.length;
  expect(await findKeptPicture(7007, 'PRODUCT')).toBe(one);
  expect(suite.seen).toHaveLength(asked);

  // The attachment's id is still remembered, but its file is gone, so the finished transfer must
  // be replaced by a new one.
  await files.remove(one ?? '');
  expect(await files.exists((await findKeptPicture(7007, 'PRODUCT')) ?? '')).toBe(true);
});

test("a record of another kind with the same id doesn't get it, and isn't asked about twice", async () => {
  await withPicture();
  await findKeptPicture(7007, 'PRODUCT');
  // An answer without attachments is remembered as empty, which spares the second call its
  // request.
  expect(await findKeptPicture(7007, 'SHOP_PRODUCT')).toBeUndefined();
  expect(await findKeptPicture(7007, 'SHOP_PRODUCT')).toBeUndefined();
  expect(suite.sent('chat/getAttachments')).toHaveLength(1);
});

// A failed list leaves nothing remembered. A failed download does leave the id, but its transfer
// ended without a file, so the next view starts another.
test.each(['attachment/getAttachments', 'attachment/download'])('when "%s" has failed, the next view tries again', async (request) => {
  await withPicture();
  suite.failNext(request, { status: 500 });
  expect(await findKeptPicture(7007, 'PRODUCT')).toBeUndefined();
  expect(await findKeptPicture(7007, 'PRODUCT')).toMatch(/^blob:/);
});
