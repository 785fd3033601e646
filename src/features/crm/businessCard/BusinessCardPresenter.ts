/*
 * Takes a picture from the camera through text recognition to a contact, and tells the view at
 * each turn what to show. One flag guards the path: it is raised before the first await, and
 * lowered when the cropped file is missing or the alert has been read. After a contact is handed
 * over it stays raised, so a later picture is only deleted.
 */
import { type DocumentPicture, deletePicture } from '@/component/documentCamera/DocumentCamera';
import { loadPhoneNumberFinder } from '@/core/format/phoneNumber';
import type { RouteParams } from '@/core/navigation/routes';
import { Presenter } from '@/core/screen/Presenter';
import { files } from '@/platform/files';
import { textRecognition } from '@/platform/textRecognition';
import { processData } from './processData';

type ScannedContact = RouteParams<'AddContactScreen'>['data'];

interface BusinessCardView {
  showProcessing(inProcessImagePath: string): void;
  navigateToContactScreen(contact: ScannedContact): void;
  /** No picture is taken on until `onRead` is called. */
  showCardScanningError(onRead: () => void): void;
}

/** Reads one picture at a time, and leaves no picture of anybody's card on the device. */
export class BusinessCardPresenter extends Presenter<BusinessCardView> {
  private processingImageData = false;

  async onPictureTaken(picture: DocumentPicture) {
    if (!this.processingImageData) await this.process(picture);
    // Stands behind the await because the cropped file is read, and the initial one shown, until
    // then.
    deletePicture(picture);
  }

  onCaptureFailed() {
    if (!this.processingImageData) this.refuse();
  }

  private async process({ initialImage, croppedImage }: DocumentPicture) {
    this.processingImageData = true;
    // Without a cropped file the picture is dropped with no alert; an error in the check counts as
    // no file.
    if (!(await files.exists(croppedImage).catch(() => false))) {
      this.processingImageData = false;
      return;
    }
    this.view.showProcessing(initialImage);
    const contact = await getProcessedImageData(croppedImage).catch(() => undefined);
    if (contact) this.view.navigateToContactScreen(contact);
    else this.refuse();
  }

  private refuse() {
    this.processingImageData = true;
    this.view.showCardScanningError(() => {
      this.processingImageData = false;
    });
  }
}

/** What the form takes of a card, if the card has any of it. */
async function getProcessedImageData(image: string): Promise<ScannedContact | undefined> {
  const [recognised, findNumbers] = await Promise.all([textRecognition.read(image), loadPhoneNumberFinder()]);
  const card = recognised && processData(recognised.text, findNumbers);
  if (!card) return;
  // Each line gets a break, the last one too: "5 Mill Lane" and "Dover 4410" become "5 Mill
  // Lane\nDover 4410\n". No lines give an empty text, which becomes undefined.
  const address = card.address.map((line) => `${line}\n`).join('') || undefined;
  const contact = { name: card.name, address, phone: card.phoneNo[0]?.number, email: card.email[0] };
  return Object.values(contact).some(Boolean) ? contact : undefined;
}
