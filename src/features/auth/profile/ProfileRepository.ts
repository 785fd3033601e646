/*
 * Passes picture uploads on to an attachment client, which has to be initialised before
 * `uploadFile`.
 */
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';

/** The pictures of people. */
export class ProfileRepository {
  private readonly client = new AttachmentApiClient();

  readonly uploadFile = forwarded(this.client, 'uploadImage');
}
