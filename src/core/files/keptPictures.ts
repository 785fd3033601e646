import { forgetWith } from '@/core/session/leftovers';
import { rememberSession } from '@/core/session/rememberSession';
import { files } from '@/platform/files';
import { AttachmentApiClient, type AttachmentModule } from './AttachmentApiClient';
import { AttachmentIdCache } from './AttachmentIdCache';
import { awaitTurn, type EntityId } from './recordPictures';

/** Where each attachment was put. Views of the same picture share one transfer, which would otherwise write over the other's file. */
const transfers = new Map<number, Promise<string | undefined>>();
forgetWith('organisation', () => transfers.clear());

/** The file of a record's newest picture. It is looked up and fetched once, and again only when the file has gone. */
export async function findKeptPicture(entityId?: EntityId, entityName?: AttachmentModule): Promise<string | undefined> {
  if (!entityId || !entityName) return undefined;
  const isSameSession = rememberSession();
  const cache = AttachmentIdCache.shared();
  const known = cache.getCache(entityName, entityId);
  if (known === 'empty') return undefined;
  const kept = known !== undefined && (await keptFile(known));
  if (kept) return kept;

  await awaitTurn();
  const attachments = await new AttachmentApiClient().getAttachmentId(entityId, entityName);
  // A connection that was lost for a moment says nothing about the picture.
  if (!attachments.success || !isSameSession()) return undefined;
  const newest = attachments.data.at(-1)?.attachmentId;
  cache.setCache(entityName, entityId, newest ?? 'empty');
  if (newest === undefined) return undefined;

  const earlier = transfers.get(newest);
  const fetched = await keptFile(newest);
  if (fetched) return fetched;
  if (transfers.get(newest) === earlier) transfers.set(newest, transfer(newest, entityName));
  return transfers.get(newest);
}

async function keptFile(attachmentId: number) {
  const address = await transfers.get(attachmentId);
  return address && (await files.exists(address)) ? address : undefined;
}

async function transfer(attachmentId: number, entityName: AttachmentModule) {
  const { data: url } = await new AttachmentApiClient().downloadAttachment(attachmentId, entityName);
  if (!url) return undefined;
  const name = String(Number(attachmentId));
  try {
    return await files.download(url, name);
  } catch {
    await dropFile(name).catch(() => {});
    return undefined;
  }
}

/** A transfer that broke off leaves half a picture behind. */
async function dropFile(name: string) {
  const rest = (await files.list()).find((file) => file.name === name);
  if (rest) await files.remove(rest.address);
}
