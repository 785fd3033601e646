/*
 * Renews sessions and handles files, which are either attached to an entity or simply kept under a
 * path. ownerOf builds the key under which attachments are filed, so uploading and listing must
 * both use it to meet. Downloads answer with an address instead of the bytes; addressOf builds
 * that address, and serveFile takes it apart again.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import type { Files, SentFile } from '../engines/files';
import { found, Refusal } from '../engines/refusal';

/** The pictures of people, groups, organisations and shops are everybody's; all others belong to an organisation. */
const shared = ['TENANT', 'PROFILE', 'GROUP', 'SHOP_PRODUCT', 'SHOP_MERCHANT_LOGO', 'SHOP_MERCHANT_BANNER'];

/**
 * Entity INVOICE with id 7 in tenant 3 gives 3/INVOICE/7, while PROFILE with id 7 gives
 * shared/PROFILE/7 whatever the tenant.
 */
export function ownerOf(entityName = '', entityId = '', tenantId = 0) {
  return `${shared.includes(entityName) ? 'shared' : tenantId}/${entityName}/${entityId}`;
}

export function addressOf(c: ApiContext, relativePath: string) {
  // Each part is encoded on its own, so the slashes between them survive: "a b/c#1.pdf" becomes
  // "a%20b/c%231.pdf".
  return `${new URL(c.req.url).origin}/files/${relativePath.split('/').map(encodeURIComponent).join('/')}`;
}

export const coreService: Service = (api, { sessions, files }) => {
  api.post('/auth/getrefreshtoken', (c) => {
    const { refreshToken, userName, tenantId } = bodyOf<{ refreshToken: string; userName?: string; tenantId?: number }>(c);
    return c.json(sessions.renew(refreshToken, userName, tenantId));
  });

  // Some kinds of entity are reached through a path of their own; the answers are the same.
  for (const attachment of ['/v1/attachment', '/v1/attachment/chat', '/v1/ws/attachment']) {
    api.get(`${attachment}/getAttachments`, (c) => {
      const { entityName, entityId } = c.req.query();
      const owner = ownerOf(entityName, entityId, c.var.caller.tenantId);
      return c.json(files.of(owner).map(({ attachmentId, attachmentFileName }) => ({ attachmentId, attachmentFileName })));
    });

    api.get(`${attachment}/download`, (c) => c.json(addressOf(c, found(files.attachment(Number(c.req.query('attachmentId')))).relativePath)));

    api.delete(`${attachment}/delete`, (c) => {
      // A false from detach becomes undefined, so that found treats it as a missing file.
      found(files.detach(Number(c.req.query('attachmentId'))) || undefined, 'This file does not exist.');
      return c.json({ status: 200 });
    });

    api.post(`${attachment}/upload`, (c) => {
      const { file, entityName, entityId } = bodyOf<{ file?: SentFile; entityName?: string; entityId?: string }>(c);
      if (!file?.bytes) throw new Refusal(400, 'The file is missing.');
      const { attachmentId, attachmentFileName } = files.attach(ownerOf(entityName, entityId, c.var.caller.tenantId), file);
      return c.json({ attachmentId, attachmentFileName });
    });
  }

  api.post('/v1/attachment/file-upload', (c) => {
    const { file } = bodyOf<{ file?: SentFile }>(c);
    if (!file?.bytes) throw new Refusal(400, 'The file is missing.');
    // Unlike the uploads above, this records no entity: the returned path is all the client has to
    // ask for the file later.
    return c.json({ relativePath: files.keep(file) });
  });

  api.get('/v1/attachment/file-download', (c) => {
    const path = c.req.query('file') ?? '';
    // The path is looked up first, so that no address is given out for a file that does not exist.
    found(files.at(path), 'This file does not exist.');
    return c.json(addressOf(c, path));
  });
};

export function serveFile(files: Files, path: string) {
  // Undoes addressOf: the prefix is removed and the encoded parts are decoded before the lookup.
  const file = files.at(decodeURIComponent(path.replace('/files/', '')));
  if (!file) return new Response('There is no such file.', { status: 404 });
  return new Response(file.bytes, { headers: { 'content-type': file.type || 'application/octet-stream' } });
}
