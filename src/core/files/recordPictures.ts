import { files } from '@/platform/files';
import { AttachmentApiClient, type AttachmentModule } from './AttachmentApiClient';
import { getIsStoragePermissionGranted } from './devicePermissions';

export type EntityId = number | string;

/** When the latest look-up begins, and how far apart they are. */
let latest = 0;
const apart = 8;

/** Ends when a record's pictures may be looked up: rows that are drawn together would hold up the next frames by asking all at once. */
export async function awaitTurn() {
  const now = Date.now();
  latest = Math.max(now, Math.min(latest + apart, now + 1000));
  if (latest > now) await new Promise((begin) => setTimeout(begin, latest - now));
}

/** The address of a record's newest picture. `onFound` hears of its attachment before the address is asked for. */
export async function findPicture(entityId?: EntityId, entityName?: AttachmentModule, onFound?: (attachmentId: number) => void): Promise<string | undefined> {
  if (!entityId || !entityName) return undefined;
  await awaitTurn();
  const client = new AttachmentApiClient();
  const newest = (await client.getAttachmentId(entityId, entityName)).data?.at(-1);
  if (!newest) return undefined;
  onFound?.(newest.attachmentId);
  return (await client.downloadAttachment(newest.attachmentId, entityName)).data || undefined;
}

const start = Date.now();

/** Fetches an organisation's logo, which its record names by a path of the server. Whoever shows it ends with `dropLogo`. */
export async function fetchLogo(tenantId: EntityId | undefined, relativePath: string): Promise<string | undefined> {
  if (!(await getIsStoragePermissionGranted())) return undefined;
  await dropOldLogos(tenantId);
  const { data: url } = await new AttachmentApiClient().downloadFile(relativePath);
  if (!url) return undefined;
  // The file's address is signed, so it is fetched without the session's token.
  return files.download(url, `tenant_${tenantId}_${Date.now()}.jpg`).catch(() => undefined);
}

export function dropLogo(address?: string) {
  if (address) files.remove(address).catch(() => {});
}

/** What an earlier run of the app didn't come to remove. The folder also holds what the user has downloaded. */
async function dropOldLogos(tenantId?: EntityId) {
  for (const { name, address } of await files.list()) {
    const [, id, fetched] = name.match(/^tenant_(\w+)_(\d+)\.jpg$/) ?? [];
    if (id === String(tenantId) && Number(fetched) < start) dropLogo(address);
  }
}
