/*
 * Answers the app's native modules for camera, photos, contacts, position, biometrics, printers
 * and sign-in from one simulated device. An open camera and the text recognition take their scans
 * from the same queue, so what one has used is gone for the other. Pictures are written through
 * PlayedFiles, which makes their uris readable there. The camera's pace comes from timers of the
 * Clock, not from real time.
 */
import type { SimulatedDevice } from '../../src/platform/simulatedDevice';
import type { Clock } from './Clock';
import type { View } from './NativeViews';
import type { PlayedFiles } from './PlayedFiles';
import { pagePicture } from './pagePicture';
import { SharedObject } from './SharedObject';

/** Of what the camera takes and the library holds. Only small pictures are ever looked at, so the file itself is one. */
const taken = { width: 1000, height: 2000 };
const small = { width: 100, height: 200 };

type Tell = (error: null, answer?: unknown) => void;
type Steps = { width: number; height: number };

/** What a browser lacks, and a phone has: the same `simulatedDevice` that plays it there, in the words of the phone's libraries. */
export class PlayedDevice {
  /**
   * A copy, since reading a code removes it and the simulated device's own list must stay whole.
   */
  private readonly scans: string[];
  private count = 0;

  constructor(
    private readonly simulated: SimulatedDevice,
    private readonly clock: Clock,
    private readonly files: PlayedFiles,
  ) {
    this.scans = [...(simulated.scans ?? [])];
  }

  /** An open camera reads one code after the other, unless it is paused or nobody listens. */
  look(raise: (event: string, details: object) => void, isOpen: () => View | undefined) {
    // Runs every 400 ms until the camera is closed or the queue is empty, and then sets no further
    // timer. While scanning is disabled it keeps running but takes nothing, so the next code is
    // still there when scanning goes on.
    const next = () => {
      const shown = isOpen();
      if (!shown || !this.scans.length) return;
      if (shown.props.barcodeScannerEnabled) raise('topBarcodeScanned', { data: this.scans.shift(), type: 'ean13', cornerPoints: [], bounds: {} });
      this.clock.set(400, next);
    };
    raise('topCameraReady', {});
    this.clock.set(400, next);
  }

  private picture(size = taken) {
    // Sizes from 500 in width are drawn as 100 by 200, yet the answer states the size asked for:
    // by default 1000 by 2000. The count gives each picture a path of its own, so none overwrites
    // another.
    const base64 = pagePicture(size.width < 500 ? size : small, !!this.simulated.picture);
    const uri = this.files.write(`file:///cache/pictures/${++this.count}.png`, Buffer.from(base64, 'base64'));
    return { uri, ...size, mimeType: 'image/png', base64, release() {} };
  }

  private get pictures() {
    // Makes a list of none, one or several: nothing gives `[]`, a single picture `[p]`, and a list
    // stays as it is.
    return [this.simulated.picture ?? []].flat();
  }

  /**
   * No entry means granted. Any entry means denied, and only `blocked` also rules out asking
   * again. The entry is looked up when `modules` is read, not when the app asks.
   */
  private permission(name: keyof NonNullable<SimulatedDevice['permissions']>) {
    const answer = this.simulated.permissions?.[name];
    return async () => ({ granted: !answer, canAskAgain: answer !== 'blocked', status: answer ? 'denied' : 'granted' });
  }

  /**
   * Each read builds the modules anew and writes the library's pictures again under new paths. The
   * queue of scans stays the same one throughout.
   */
  get modules(): Record<string, object> {
    const { simulated, scans } = this;
    const { biometrics, position, contacts = [], receiptPrinters = [], googleAccount, country = 'IN' } = simulated;
    const picture = (size?: Steps) => this.picture(size);
    // A limit of 0 turns into undefined, and slice then gives all pictures; without a limit it is
    // one. No pictures at all count as a cancelled choice.
    const pick = async ({ selectionLimit = 1 }) => ({
      canceled: !this.pictures.length,
      assets: this.pictures.slice(0, selectionLimit || undefined).map(() => picture()),
    });
    const takePicture = async () => picture();
    const coords = position && { ...position, accuracy: 5 };
    const places = { CAMERA: 'camera', BLUETOOTH_CONNECT: 'bluetooth' } as const;

    class Contact extends SharedObject {
      static getAllDetails = async () =>
        contacts.map(({ name = '', company, phone, emails = [] }) => {
          // The first word is the given name and the second the family name. With a single word
          // the family name is undefined.
          const [givenName, familyName] = name.split(' ');
          return { givenName, familyName, company, phones: phone ? [{ number: phone }] : [], emails: emails.map((address) => ({ address })) };
        });
    }
    const library = this.pictures.map(() => ({ id: picture().uri }));
    // Filters and order are accepted but change nothing; only the range counts. An offset of 10
    // with a limit of 5 gives entries 10 to 14, and without a limit the slice runs to the end.
    class Query extends SharedObject {
      private skipped = 0;
      private most = Number.POSITIVE_INFINITY;
      eq = () => this;
      orderBy = () => this;
      offset(count: number) {
        this.skipped = count;
        return this;
      }
      limit(count: number) {
        this.most = count;
        return this;
      }
      exeForMetadata = async () => library.slice(this.skipped, this.skipped + this.most);
    }

    /** Of its pictures the app only reads the size. */
    const manipulate = () => {
      // Each manipulation keeps a size of its own, which the chained steps change. Cropping shares
      // the code of resizing because both bring a width and a height; rotating leaves the size
      // alone. Saving writes a picture of the size reached, so a crop to 300.4 by 200 is saved as
      // 300 by 200.
      let size: Steps = taken;
      const resize = ({ width, height }: Partial<Steps>) => {
        size = { width: Math.round(width ?? size.width), height: Math.round(height ?? size.height) };
        return steps;
      };
      const image = () => ({ ...size, saveAsync: async () => picture(size), release() {} });
      const steps = { resize, crop: resize, rotate: () => steps, renderAsync: async () => image(), release() {} };
      return steps;
    };

    return {
      BleManager: {
        isStarted: (tell: Tell) => tell(null, true),
        checkState: (tell: (state: string) => void) => tell('on'),
        scan: (_options: object, tell: Tell) => tell(null),
        getDiscoveredPeripherals: (tell: Tell) =>
          tell(
            null,
            receiptPrinters.map(({ name }) => ({ id: name, name })),
          ),
      },
      ExpoCamera: {
        requestCameraPermissionsAsync: this.permission('camera'),
        ViewPrototypes: { ExpoCamera: { takePicture, takePictureRef: takePicture, pausePreview: async () => {}, resumePreview: async () => {} } },
      },
      ExpoContactsNext: { Contact, ContactNext: Contact, Group: SharedObject, Container: SharedObject, requestPermissionsAsync: this.permission('contacts') },
      ExpoImageManipulator: { manipulate },
      ExpoLocalAuthentication: {
        hasHardwareAsync: async () => !!biometrics,
        // Biometrics count as enrolled unless the device says otherwise, whereas recognition has
        // to be stated for a sign-in to succeed.
        isEnrolledAsync: async () => biometrics?.enrolled !== false,
        supportedAuthenticationTypesAsync: async () => [biometrics?.kind === 'faceId' ? 2 : 1],
        authenticateAsync: async () => ({ success: !!biometrics?.recognised }),
      },
      ExpoLocalization: {
        getLocales: () => [{ languageTag: `en-${country}`, languageCode: 'en', regionCode: country }],
        getCalendars: () => [{ timeZone: 'Asia/Kolkata' }],
      },
      ExpoLocation: {
        requestForegroundPermissionsAsync: this.permission('location'),
        getLastKnownPositionAsync: async () => (coords ? { coords } : null),
        async getCurrentPositionAsync() {
          if (!coords) throw new Error('No position');
          return { coords };
        },
      },
      ExpoMediaLibraryNext: { Query, Asset: SharedObject, Album: SharedObject, requestPermissionsAsync: this.permission('photos') },
      ExpoMlkitOcr: {
        async recognizeText() {
          // A scan that starts with a brace is read as JSON with blocks of lines. Any other is the
          // plain text itself, without blocks, and an empty queue gives an empty text.
          const scan = scans.shift() ?? '';
          const blocks = scan.startsWith('{') ? (JSON.parse(scan).blocks as { lines: { text: string; boundingBox: number[] }[] }[]) : [];
          const lines = blocks.flatMap((block) => block.lines);
          // The box comes as two corners and leaves as a corner and a size: `[10, 20, 110, 50]`
          // becomes x 10, y 20, width 100, height 30.
          const boxed = ({ text, boundingBox: [x = 0, y = 0, right = 0, bottom = 0] }: (typeof lines)[0]) => ({
            text,
            boundingBox: { x, y, width: right - x, height: bottom - y },
          });
          return { text: blocks.length ? lines.map(({ text }) => text).join('\n') : scan, blocks: blocks.map((block) => ({ lines: block.lines.map(boxed) })) };
        },
      },
      ExponentImagePicker: {
        requestCameraPermissionsAsync: this.permission('camera'),
        launchImageLibraryAsync: pick,
        launchCameraAsync: pick,
      },
      // Each system has its own way to say it.
      ImageLoader: { getSize: async () => Object.assign([taken.width, taken.height], taken) },
      PermissionsAndroid: {
        async requestPermission(name: string) {
          // The system's names carry a prefix, so the ending decides: `android.permission.CAMERA`
          // leads to `camera`. A permission that is not in the list is granted.
          const asked = Object.entries(places).find(([place]) => name.endsWith(place))?.[1];
          const answer = asked && simulated.permissions?.[asked];
          return answer === 'blocked' ? 'never_ask_again' : (answer ?? 'granted');
        },
        checkPermission: async () => false,
        shouldShowRequestPermissionRationale: async () => false,
      },
      ReceiptPrinter: {
        list: async (kind: string) => receiptPrinters.filter((printer) => printer.kind === kind).map(({ name }) => ({ name, address: name })),
      },
      RNGoogleSignin: {
        // Without an account the sign-in is answered as cancelled, not as an error.
        signIn: async () => ({
          type: googleAccount ? 'success' : 'cancelled',
          data: googleAccount && { ...googleAccount, user: { email: googleAccount.email } },
        }),
        playServicesAvailable: async () => true,
      },
      RNViewShot: { captureRef: async () => picture().uri },
    };
  }
}
