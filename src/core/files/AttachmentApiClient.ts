import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { getFileExtension, getFileName } from '@/core/format/text';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import { answered, failed, type Result } from '@/core/network/result';
import { settings } from '@/core/settings';
import { getMimeType } from './getMimeType';

/** What attachments can belong to, as the service names it. */
export const AttachmentModule = {
  CONTACTS: 'CONTACTS',
  TENANT: 'TENANT',
  PROFILE: 'PROFILE',
  PRODUCT: 'PRODUCT',
  GROUP: 'GROUP',
  CHAT: 'CHAT',
  QUOTATION: 'QUOTATION',
  INVOICE: 'INVOICE',
  SALES_INVOICE: 'SALES_INVOICE',
  ORDER: 'ORDER',
  PURCHASE_INVOICE: 'PURCHASE_INVOICE',
  SALES_ORDER: 'SALES_ORDER',
  SHOP_PRODUCT: 'SHOP_PRODUCT',
  EXPENSE: 'EXPENSE',
  DEPOSIT: 'DEPOSIT',
  SHOP_MERCHANT_LOGO: 'SHOP_MERCHANT_LOGO',
  SHOP_MERCHANT_BANNER: 'SHOP_MERCHANT_BANNER',
  RECONCILIATION: 'RECONCILIATION',
} as const;
export type AttachmentModule = keyof typeof AttachmentModule;

export interface Attachment {
  attachmentId: number;
  attachmentFileName: string;
}

/** A picked picture or document. */
export interface PickedFile {
  uri: string;
  name?: string | null;
  fileName?: string | null;
}

type EntityId = number | string | undefined;

/** A refusal here never ends the session: a missing picture is no reason to sign anybody out. */
const options = { endsSession: false } as const;

/** The pictures that may have arrived although no answer told so. */
const unheard = new WeakSet<PickedFile>();

/** Pictures and files that belong to records. */
export class AttachmentApiClient extends BaseApiClient {
  getPath() {
    return 'attachment';
  }

  /** In the order of their upload. */
  getAttachmentId(entityId: EntityId, entityName: AttachmentModule) {
    return this.get<Attachment[]>(`${getAttachmentPrefix(entityName)}/getAttachments${query({ entityId, entityName })}`, { ...options, list: true });
  }

  /** Answers the address of the file. */
  downloadAttachment(attachmentId: number, entityName: AttachmentModule) {
    return this.get<string>(`${getAttachmentPrefix(entityName)}/download${query({ attachmentId, entityName })}`, options);
  }

  /** Answers the address of the file that lies under this path of the server. */
  downloadFile(file: string) {
    return this.get<string>(`/file-download${query({ file })}`, options);
  }

  deleteAttachment(attachmentId: number, entityName?: AttachmentModule) {
    return this.remove<unknown>(`${getAttachmentPrefix(entityName)}/delete${query({ attachmentId, entityName })}`, undefined, this.changing(entityName));
  }

  /**
   * With `before`, the ids of what the record had until then, a further try first looks whether the same picture has arrived.
   * Who shows only the newest does without.
   */
  async uploadImage(image: PickedFile, entityId: EntityId, entityName: AttachmentModule, before?: number[]): Promise<Result<Attachment>> {
    const file = part(image, image.fileName);
    if (before && unheard.has(image)) {
      const there = await this.getAttachmentId(entityId, entityName);
      if (!there.success) return there;
      const arrived = there.data.find(({ attachmentId, attachmentFileName }) => attachmentFileName === file.name && !before.includes(attachmentId));
      if (arrived) return answered(arrived);
    }
    const parts = { file, entityId: String(entityId), entityName };
    const answer = await this.upload<Attachment>(`${getAttachmentPrefix(entityName)}/upload`, parts, this.changing(entityName));
    if (answer.error?.mayBeDone) unheard.add(image);
    return answer;
  }

  /** Stores a file that belongs to no record yet; its `relativePath` leads to it later. */
  async uploadFile(file: PickedFile, entity = 'PEOPLE_DOCUMENT'): Promise<Result<{ relativePath: string }>> {
    const parts = { file: part(file, file.name || file.fileName), 'file-entity': entity };
    const answer = await this.upload<{ relativePath: string }>('/file-upload', parts, options);
    if (answer.success || answer.error.code === NETWORK_NOT_AVAILABLE) return answer;
    return failed(getFallbackErrorMessageByCode(-1));
  }

  /** Changes to the pictures of a shop go to another service than its reads. */
  private changing(entityName?: AttachmentModule) {
    return { ...options, base: settings.ERP_URL + this.getApiVersion() + getApiTypePrefix(entityName) + this.getPath() };
  }
}

export function getAttachmentPrefix(entityName?: string) {
  return ['TENANT', 'SHOP_PRODUCT', 'PROFILE', 'GROUP'].includes(entityName ?? '') ? '/chat' : '';
}

export function getApiTypePrefix(entityName?: string) {
  return entityName === 'SHOP_MERCHANT_BANNER' || entityName === 'SHOP_MERCHANT_LOGO' ? 'ws/' : '';
}

function query(values: Record<string, string | number | undefined>) {
  return buildQueryParam(Object.entries(values).map(([key, value]) => ({ key, value: value === undefined ? value : typed(String(value)) })));
}

function part({ uri }: PickedFile, name?: string | null) {
  const sentAs = name || getFileName(uri) || 'file';
  return { uri, name: sentAs, type: getMimeType(getFileExtension(sentAs)) };
}
