/*
 * Tests `NetworkImage` against the suite's server, with real uploads and the platform's file
 * store. The first test changes the record while an answer is held back, and the second follows a
 * logo's file from download to removal. Both judge the picture by the markup inside the component.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { files } from '@/platform/files';
import { NetworkImage } from './NetworkImage';

const { suite } = useSuite();
const client = new AttachmentApiClient();

/**
 * Later properties win, so a test can override the defaults as well as add an `entityId`.
 */
const image = (properties: object) => <NetworkImage default={<Text>nobody</Text>} entityName="PRODUCT" height={40} width={40} {...properties} />;
const shown = () => screen.getByTestId('networkImage').innerHTML;

/**
 * The name ends up in the file name, by which the tests recognise the picture.
 */
const addPicture = (entityId: number, name: string) => client.uploadImage({ uri: `data:image/png,${name}`, fileName: `${name}.png` }, entityId, 'PRODUCT');

test('shows the newest picture of the record, and never that of an earlier one', async () => {
  await signIn(suite, 'india');
  await addPicture(1, 'old');
  await addPicture(1, 'first');
  await addPicture(2, 'second');
  // Holds back the answer for record 1 until `release`, so that record 2 is asked for and shown
  // first.
  const { arrived, release } = suite.holdNext('getAttachments');
  const { rerender } = render(image({ entityId: 1 }));
  await arrived;
  rerender(image({ entityId: 2 }));
  await waitFor(() => expect(shown()).toContain('second.png'));
  release();
  // The second download shows that the late answer has been taken further. Only then does it mean
  // something that the picture of record 2 is still there.
  await waitFor(() => expect(suite.sent('attachment/download')).toHaveLength(2));
  await client.getAttachmentId(1, 'PRODUCT'); // answered after the late answer
  expect(shown()).toContain('second.png');
  rerender(image({ entityId: 2, localImage: 'blob:picked' }));
  await waitFor(() => expect(shown()).toContain('blob:picked'));
  rerender(image({ entityId: 3 }));
  await waitFor(() => expect(shown()).toContain('nobody'));
  rerender(image({ entityId: 1 }));
  await waitFor(() => expect(shown()).toContain('first.png'));
});

test("removes an organisation's logo with the view, and leaves other files alone", async () => {
  await signIn(suite, 'india');
  const { data: logo } = await client.uploadFile({ uri: 'data:image/png,Logo', name: 'logo.png' }, 'COMPANY_LOGO');
  const { data: url } = await client.downloadFile(logo?.relativePath ?? '');
  // Near misses: the first has a longer number that merely begins with 12, the second has a word
  // where the number should be. Neither may be removed.
  const others = ['tenant_123_1.jpg', 'tenant_12_report.jpg'];
  for (const name of ['tenant_12_1.jpg', ...others]) await files.download(url ?? '', name);
  const { unmount } = render(image({ entityId: 12, relativePath: logo?.relativePath }));
  await waitFor(() => expect(shown()).toContain('blob:'));
  const names = async () => (await files.list()).map(({ name }) => name);
  // The older `tenant_12_1.jpg` is already gone while the view is still shown; in its place is one
  // new file with a thirteen-digit number.
  expect(await names()).toEqual([...others, expect.stringMatching(/^tenant_12_\d{13}\.jpg$/)]);
  unmount();
  await waitFor(async () => expect(await names()).toEqual(others));
  // Empties the file store again, so that the two remaining files do not outlive the test.
  for (const { address } of await files.list()) await files.remove(address);
});
