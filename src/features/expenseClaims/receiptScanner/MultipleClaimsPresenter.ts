/*
 * Turns receipt photos into data for the claim form. The pictures are compressed, uploaded and
 * read side by side, and the view gets them as one list, or none if one fails. When each receipt
 * carries a total the form is shown, otherwise the view is told that some are unread and gets a
 * retry, which runs the whole analysis again.
 */
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { parseHttpError } from '@/core/errors/httpErrors';
import { displayError } from '@/core/errors/showErrors';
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
        // The test is whether the field exists, not what it holds. One receipt of five without it
        // sends all five to showUnread.
        if (receipts.every((receipt) => 'docExpenseTotalAmount' in receipt)) this.view.showForm(receipts);
        else this.view.showUnread(receipts, () => this.analyse(addresses));
      },
      {
        // A failure that arrives after closing shows nothing. Only a missing connection keeps its
        // own message, and other errors are told in general words.
        onError: (error) =>
          this.isOpen && displayError(error.code === NETWORK_NOT_AVAILABLE ? error : { title: strings('Error'), message: strings('something_went_wrong') }),
      },
    );
  }

  private async uploadMultipleImages(addresses: string[]): Promise<Result<AnalysedReceipt[]>> {
    // The results keep the order of the addresses, whichever upload ends first.
    const receipts = await Promise.all(addresses.map((address) => this.uploadNewImage(address)));
    // The first failure in that order answers for the whole batch, and receipts already read are
    // dropped with it.
    return receipts.find((receipt) => !receipt.success) ?? answered(receipts.flatMap(({ data }) => data ?? []));
  }

  private async uploadNewImage(address: string): Promise<Result<AnalysedReceipt>> {
    // A rejected compression becomes undefined and then an error Result. Left as a rejection, it
    // would break out of Promise.all and bypass the search for a failed Result.
    const picture = await getCompressedFilePromise(address, FILE_SIZE_1MB).catch(() => undefined);
    if (!picture) return parseHttpError();
    const answer = await this.client.uploadImage(picture.fileName, picture.uri, picture);
    if (!answer.success) return answer;
    const { blocks } = answer.data;
    const frame = buildDataFrame(ScannerEngineType.EXP_CLAIM_SCAN, blocks);
    // A picture in which nothing could be read still counts as a success. It goes on without a
    // total, which is how analyse recognises it.
    if (!blocks || !frame) return answered({ documentImageObject: picture });
    return answered(processExpenseClaim(blocks, frame, picture));
  }
}
