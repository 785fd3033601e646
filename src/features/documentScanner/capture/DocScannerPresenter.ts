/*
 * Sends a picture to be read and turns the answer into a review or a message. The picture is
 * compressed first, the repository uploads it, and the blocks that come back are built into a
 * frame for the view. An answer without data stands for a failed compression, apart from a failed
 * request, which goes to the error handler.
 */
import { handleError } from '@/core/errors/showErrors';
import { FILE_SIZE_1MB, getCompressedFilePromise } from '@/core/files/images';
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { Picture } from '@/platform/pictures';
import type { Analysis } from '../data/DocScannerApiClient';
import { DocScannerRepository } from '../data/DocScannerRepository';
import { buildDataFrame } from '../data/reading/buildDataFrame';
import { type DataFrame, ScannerEngineType } from '../data/reading/records';

interface DocScannerView {
  dropImage(): void;
  showReview(frame: DataFrame, uploaded: Picture): void;
  showUnableToScan(): void;
}

export class DocScannerPresenter extends Presenter<DocScannerView> {
  private repository = new DocScannerRepository();

  /**
   * Counts from the next upload on, since the field is read at each call.
   */
  setRepository(repository: DocScannerRepository) {
    this.repository = repository;
  }

  /** Has the page read. After a failure the picture is still there, and its button is the retry. */
  process(uri: string) {
    return this.send(
      () => this.uploadImage(uri),
      (answer) => {
        // Compression failed: the picture isn't dropped, so the user can try again or cancel.
        if (!answer) return this.view.showUnableToScan();
        this.view.dropImage();
        // The picture is already dropped here, so a page that yields no frame brings the message
        // and has to be taken anew.
        const frame = buildDataFrame(ScannerEngineType.DOC_SCAN, answer.blocks);
        if (frame) this.view.showReview(frame, answer.uploaded);
        else this.view.showUnableToScan();
      },
      { onError: (error) => handleError(error) },
    );
  }

  /** Answers nothing for a picture that can't be compressed. */
  private async uploadImage(uri: string): Promise<Result<(Analysis & { uploaded: Picture }) | undefined>> {
    // A rejected compression becomes undefined, and so ends in the message instead of an error.
    const uploaded = await getCompressedFilePromise(uri, FILE_SIZE_1MB).catch(() => undefined);
    if (!uploaded) return answered(undefined);
    const answer = await this.repository.uploadImage(uploaded.fileName, uploaded.uri);
    // The compressed picture travels on with the blocks, so the review gets the very file that was
    // read. A failed answer passes unchanged.
    return answer.success ? { ...answer, data: { blocks: answer.data.blocks, uploaded } } : answer;
  }
}
