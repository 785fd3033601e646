import { parseHttpError } from '@/core/errors/httpErrors';
import { handleError } from '@/core/errors/showErrors';
import { FILE_SIZE_1MB, getCompressedFilePromise } from '@/core/files/images';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { DocScannerApiClient } from '@/features/documentScanner/data/DocScannerApiClient';
import { buildDataFrame } from '@/features/documentScanner/data/reading/buildDataFrame';
import { processExpenseClaim } from '@/features/documentScanner/data/reading/expenseClaim';
import { ScannerEngineType } from '@/features/documentScanner/data/reading/records';
import type { AnalysedReceipt } from '../data/claims';

interface MultipleClaimsView {
  showForm(receipts: AnalysedReceipt[]): void;
  /** At least one of them is only its picture. */
  showUnread(receipts: AnalysedReceipt[], retry: () => void): void;
}

export class MultipleClaimsPresenter extends Presenter<MultipleClaimsView> {
  private readonly client = new DocScannerApiClient();

  analyse(addresses: string[]) {
    void this.send(
      () => this.uploadMultipleImages(addresses),
      (receipts) => {
        if (receipts.every((receipt) => 'docExpenseTotalAmount' in receipt)) this.view.showForm(receipts);
        else this.view.showUnread(receipts, () => this.analyse(addresses));
      },
      { onError: () => this.isOpen && handleError({ title: strings('Error'), message: strings('something_went_wrong') }) },
    );
  }

  private async uploadMultipleImages(addresses: string[]): Promise<Result<AnalysedReceipt[]>> {
    const receipts = await Promise.all(addresses.map((address) => this.uploadNewImage(address)));
    return receipts.every((receipt) => receipt !== undefined) ? answered(receipts) : parseHttpError();
  }

  private async uploadNewImage(address: string): Promise<AnalysedReceipt | undefined> {
    const picture = await getCompressedFilePromise(address, FILE_SIZE_1MB).catch(() => undefined);
    if (!picture) return;
    const answer = await this.client.uploadImage(picture.fileName, picture.uri, picture);
    if (!answer.success) return;
    const { blocks } = answer.data;
    const frame = buildDataFrame(ScannerEngineType.EXP_CLAIM_SCAN, blocks);
    return blocks && frame ? processExpenseClaim(blocks, frame, picture) : { documentImageObject: picture };
  }
}
