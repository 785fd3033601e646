import { DocScannerApiClient } from './DocScannerApiClient';

export class DocScannerRepository {
  private apiClient = new DocScannerApiClient();

  setApiClient(client: DocScannerApiClient) {
    this.apiClient = client;
  }

  uploadImage(fileName: string | undefined, uri: string) {
    return this.apiClient.uploadImage(fileName, uri);
  }
}
