/*
 * Runs the attachment and download clients against the suite's server after signing in, and judges
 * them by what they answer and by the requests that the suite has recorded. The picture is a data
 * address holding the text "Tea", so a test can fetch the stored file and compare its content. The
 * tests cover the routes for several kinds of entity, repeated uploads, renewal of the session,
 * the wording of failures, the reach of the session token, and file names.
 */
import { expect, test } from 'vitest';
import { startSuite } from '@/../suite/suite';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { addressesBelow, settings } from '@/core/settings';
import { files } from '@/platform/files';
import { AttachmentApiClient, type AttachmentModule } from './AttachmentApiClient';
import { DownloadFileApiClient } from './DownloadFileApiClient';
import { fileNameFor } from './fileNames';
import { getMimeType } from './getMimeType';

const { suite } = useSuite();
const client = new AttachmentApiClient();
const image = { uri: 'data:image/png,Tea', fileName: 'tea.png' };

/** Where each kind of entity is kept, when it is read and when it is changed. */
const places: [AttachmentModule, string, string][] = [
  ['CONTACTS', 'v1/attachment/', 'v1/attachment/'],
  ['PROFILE', 'v1/attachment/chat/', 'v1/attachment/chat/'],
  ['SHOP_PRODUCT', 'v1/attachment/chat/', 'v1/attachment/chat/'],
  ['SHOP_MERCHANT_LOGO', 'v1/attachment/', 'v1/ws/attachment/'],
];

test.each(places)('keeps pictures of %s where their service is', async (entityName, read, changed) => {
  await signIn(suite, 'india');
  const { data: uploaded } = await client.uploadImage(image, 9012, entityName);
  expect((await client.getAttachmentId(9012, entityName)).data).toEqual([{ attachmentId: uploaded?.attachmentId, attachmentFileName: 'tea.png' }]);
  const { data: url } = await client.downloadAttachment(uploaded?.attachmentId ?? 0, entityName);
  expect(await (await fetch(url ?? '')).text()).toBe('Tea');
  await client.deleteAttachment(uploaded?.attachmentId ?? 0, entityName);
  expect((await client.getAttachmentId(9012, entityName)).data).toEqual([]);

  // Place and request must follow one another directly: `v1/attachment/upload` doesn't match a
  // request to `v1/attachment/chat/upload`. The attachments are listed twice, before and after the
  // deletion, hence the 2.
  const sent = (place: string, request: string) => suite.sent(new RegExp(` ${place}${request}`)).length;
  expect([sent(changed, 'upload'), sent(read, 'getAttachments'), sent(read, 'download'), sent(changed, 'delete')]).toEqual([1, 2, 1, 1]);
});

test('a picture whose answer was lost is not sent again once it has arrived, though an older one bears its name', async () => {
  await signIn(suite, 'india');
  const names = async () => (await client.getAttachmentId(8, 'PRODUCT')).data?.length;
  const older = (await client.uploadImage(image, 8, 'PRODUCT')).data?.attachmentId ?? 0;
  // A copy, because `uploadImage` remembers a lost answer by the object and not by its name. The
  // later tries must pass this same object to be recognised.
  const picked = { ...image };
  const upload = () => client.uploadImage(picked, 8, 'PRODUCT', [older]);
  suite.failNext('attachment/upload', 'lost');
  expect(await upload()).toMatchObject({ success: false });
  // This try looks before it sends. The list holds `older` and `older + 1`, both named tea.png;
  // `before` contains the first, so the second is answered without another upload.
  const { data } = await upload();
  expect([await names(), data?.attachmentId]).toEqual([2, older + 1]);

  // The second deletion finds the picture already gone and must succeed all the same.
  for (const time of ['first', 'second']) expect(await client.deleteAttachment(older + 1, 'PRODUCT'), time).toMatchObject({ success: true });
  // The picture still counts as unheard, but the list now holds `older` alone. Nothing matches, so
  // it is sent again, which makes two.
  await upload();
  expect(await names()).toBe(2);
});

test('renews the session once when an upload is refused, then sends the file again', async () => {
  await signIn(suite, 'india');
  suite.sessions.revokeIdTokens();
  expect(await client.uploadImage(image, 7, 'PRODUCT')).toMatchObject({ success: true });
  expect(suite.sent('getrefreshtoken')).toHaveLength(1);
  expect(suite.sent('attachment/upload')).toHaveLength(2);

  // Two refusals cover the upload and its repeat after the renewal, so the 401 reaches the caller
  // with the server's message. The count of renewals goes from 1 to 2, as the suite keeps the
  // earlier one.
  suite.failNext('attachment/upload', { status: 401, body: { status: 401, message: 'Not for you' } }, 2);
  expect(await client.uploadImage(image, 7, 'PRODUCT')).toMatchObject({ success: false, error: { message: 'Not for you' } });
  expect(suite.sent('getrefreshtoken')).toHaveLength(2);
});

test('says what the server said about a refused picture, and only that it failed about a file', async () => {
  await signIn(suite, 'india');
  // One refusal for each of the two methods: `uploadImage` passes on the server's message, while
  // `uploadFile` replaces it with the general failure of code -1.
  suite.failNext(/upload/, { status: 422, body: { message: 'Too large' } }, 2);
  expect((await client.uploadImage(image, 7, 'PRODUCT')).error?.message).toBe('Too large');
  expect((await client.uploadFile(image)).error).toMatchObject({ code: -1, message: 'Something went wrong, Please try this again.' });

  const { data } = await client.uploadFile({ uri: image.uri, name: 'logo & sign.png' }, 'COMPANY_LOGO');
  expect(suite.sent('file-upload').at(-1)?.body).toMatchObject({ 'file-entity': 'COMPANY_LOGO' });
  const { data: url } = await client.downloadFile(data?.relativePath ?? '');
  expect(await (await fetch(url ?? '')).text()).toBe('Tea');
});

test('sends the session token to the own services only', async () => {
  await signIn(suite, 'india');
  const file = 'v1/attachment/getAttachments?entityId=1&entityName=PRODUCT';
  const own = await new DownloadFileApiClient().downloadFile(settings.ERP_URL + file, 'list.json');
  expect(own.success).toBe(true);
  // A second server with the same paths under another address plays the foreign service.
  const provider = await startSuite();
  const foreign = await new DownloadFileApiClient().downloadFile(addressesBelow(provider.url).ERP_URL + file, 'list.json');
  expect(foreign).toMatchObject({ success: false, data: null });
  // Exactly one request has arrived there, and it bore no token.
  expect(provider.seen.map(({ token }) => token)).toEqual([undefined]);
  expect(suite.sent('getAttachments').at(-1)?.token).toBe(TokenManager.shared().getToken());
  await provider.close();
});

test('stores a download under a name that stays in its folder', async () => {
  await signIn(suite, 'india');
  const file = `${settings.ERP_URL}v1/attachment/getAttachments`;
  // The slashes become underscores, so the name can't lead out of the folder. For a bare ".." the
  // download fails instead, as checked below.
  const { data } = await new DownloadFileApiClient().downloadFile(file, '../2025/7.pdf');
  expect(await files.list()).toContainEqual({ name: '.._2025_7.pdf', address: data });
  expect((await new DownloadFileApiClient().downloadFile(file, '..')).success).toBe(false);
  await files.remove(data ?? '');
});

test('makes safe file names, and finds the type of a file by its extension', () => {
  // Slashes, backslashes, bars and square brackets become underscores, while spaces, percent
  // signs, hashes and question marks stay.
  expect(['INV/2025\\7|b.pdf', 'Scan[1].pdf', 'Rechnung 50% #1?.pdf'].map(fileNameFor)).toEqual(['INV_2025_7_b.pdf', 'Scan_1_.pdf', 'Rechnung 50% #1?.pdf']);
  for (const name of ['', ' ', '.', '..']) expect(() => fileNameFor(name)).toThrow();
  expect(['PNG', 'mp4', 'docx'].map(getMimeType)).toEqual(['image/PNG', 'video/mp4', 'application/docx']);
});
