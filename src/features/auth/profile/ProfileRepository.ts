import { AttachmentApiClient, type AttachmentModule, type PickedFile } from '@/core/files/AttachmentApiClient';

/** The pictures of people. */
export class ProfileRepository {
  private readonly client = new AttachmentApiClient();

  uploadFile(image: PickedFile, entityId: string, entityName: AttachmentModule) {
    return this.client.uploadImage(image, entityId, entityName);
  }
}
