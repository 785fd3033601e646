/*
 * Turns one captured picture into a result and passes both to the next screen. The flag in the
 * store is the lock: it goes up before the first wait and comes down after navigation, so pictures
 * arriving in between are dropped. Failures take the same way out, with a result that is only
 * partly filled or empty.
 */
import { Dimensions } from 'react-native';
import { type DocumentPicture, deletePicture } from '@/component/documentCamera/DocumentCamera';
import type { RouteParams } from '@/core/navigation/routes';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { TokenManager } from '@/core/session/TokenManager';
import { ScanResult } from '@/features/documentScanner/data/ScanResult';
import { files } from '@/platform/files';
import { pictures } from '@/platform/pictures';
import { textRecognition } from '@/platform/textRecognition';
import { processImageData } from '../parse/processImageData';

const aiming = { flashEnabled: false, processingImageData: false };

/** As large as the window allows, in the picture's own proportions. */
function fittedIntoWindow({ width, height }: { width: number; height: number }) {
  // The smaller ratio wins, so neither side overflows. A 3000 x 4000 picture in a 400 x 800 window
  // gets min(0.133, 0.2) and becomes 400 x 533.
  const room = Dimensions.get('window');
  const scale = Math.min(room.width / width, room.height / height);
  return { width: width * scale, height: height * scale };
}

/** Reads one picture at a time. Whatever comes of it goes to the review, which tells when nothing was found. */
export class PageReadingPresenter extends Presenter<{ navigateToNextScreen(params: RouteParams<'ProcessScreen'>): void }> {
  readonly state = new Store(aiming);
  private readonly currentTenantName = TokenManager.shared().getSelectedTenant()?.name ?? '';

  async onPictureTaken(picture: DocumentPicture) {
    // Check and set happen with no await between them, so two pictures can't both get through.
    if (this.state.get().processingImageData) return deletePicture(picture);
    this.state.set({ processingImageData: true });
    const { initialImage, croppedImage } = picture;
    // Only the cropped image is used from here on. If both names are the same, removing one would
    // take away the page that is about to be read. A failed removal must not stop the reading.
    if (initialImage !== croppedImage) files.remove(initialImage).catch(() => {});
    const result = new ScanResult();
    // The failure ends here, so the hand-over below still happens. Sizes are filled in before the
    // text is read, so they survive if the recognition fails.
    await this.processData(croppedImage, result).catch((failure) => console.warn('The page was not read:', failure));
    this.handOver(result, croppedImage);
  }

  onCaptureFailed() {
    // While a picture is being read, its own hand-over will follow, and a second navigation must
    // not precede it.
    if (!this.state.get().processingImageData) this.handOver(new ScanResult(), '');
  }

  private async processData(image: string, result: ScanResult) {
    const size = await pictures.size(image);
    const screen = fittedIntoWindow(size);
    Object.assign(result, { imageWidth: size.width, imageHeight: size.height, screenWidth: screen.width, screenHeight: screen.height });
    const blocks = (await textRecognition.read(image))?.blocks;
    // Without a line in the first block nothing is parsed, and the result carries just the sizes.
    if (blocks?.[0]?.lines[0]) processImageData(result, blocks, this.currentTenantName);
  }

  private handOver(scannedResult: ScanResult, preScannedImage: string) {
    this.view.navigateToNextScreen({ scannedResult, preScannedImage });
    this.state.set(aiming);
  }
}
