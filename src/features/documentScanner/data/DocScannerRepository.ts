/*
 * Hands the upload of a picture on to the API client.
 */
import { forwarded } from '@/core/network/forwarded';
import { DocScannerApiClient } from './DocScannerApiClient';

export class DocScannerRepository {
  private apiClient = new DocScannerApiClient();

  /**
   * Initialisers run from top to bottom, so the client must be declared above.
   */
  readonly uploadImage = forwarded(this.apiClient, 'uploadImage');

  setApiClient(client: DocScannerApiClient) {
    this.apiClient = client;
  }
}
