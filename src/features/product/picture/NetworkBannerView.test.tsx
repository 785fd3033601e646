/*
 * Checks what the banner shows and what it reports to its owner when a stored picture is replaced
 * or removed. `pictured` finds a product that has a picture, and `rerender` plays the owner who
 * passes in a newly picked one.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { signIn, useSuite } from '../../../../suite/testing';
import { ProductRepository } from '../data/ProductRepository';
import { NetworkBannerView } from './NetworkBannerView';

const { suite } = useSuite();

/**
 * Reads the attachment id from the server beforehand, so the tests can compare it with the id that
 * the banner finds for itself.
 */
async function pictured() {
  await signIn(suite, 'india');
  const entityId = (await new ProductRepository().getProducts(true, null, 'Boiler', 0)).data?.content[0]?.id;
  const stored = (await new AttachmentApiClient().getAttachmentId(entityId, 'PRODUCT')).data?.[0]?.attachmentId;
  const onImageDelete = vi.fn();
  const banner = (localImage?: string) => <NetworkBannerView {...{ entityId, localImage, onImageDelete }} entityName="PRODUCT" isViewMode={false} />;
  return { stored, onImageDelete, banner };
}

test('a picked picture replaces the stored one, also when it was picked before the look-up ended', async () => {
  const { stored, onImageDelete, banner } = await pictured();
  const { rerender } = render(banner('file:///first.jpg'));
  await waitFor(() => expect(onImageDelete).toHaveBeenCalled());
  rerender(banner('file:///second.jpg'));
  // The second pick adds no call, since the stored picture has been reported already.
  expect(onImageDelete.mock.calls).toEqual([[stored, false]]);
});

test('a removed picture is told once, and one picked afterwards shows', async () => {
  const { stored, onImageDelete, banner } = await pictured();
  const { rerender } = render(banner());
  fireEvent.click(await screen.findByTestId('productBannerDelete'));
  expect(screen.queryByTestId('productBannerPicture')).toBeNull();
  rerender(banner('file:///new.jpg'));
  expect(screen.queryByTestId('productBannerPicture')).not.toBeNull();
  // The later pick must not report the same id again with `false`, which would undo the meaning of
  // the removal.
  expect(onImageDelete.mock.calls).toEqual([[stored, true]]);
});
