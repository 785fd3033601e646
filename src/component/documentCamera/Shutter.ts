import type { Outline } from '@/platform/outline';

export interface Pace {
  /** How often in a row the outline must be seen before the camera captures by itself. */
  detectionCountBeforeCapture: number;
  /** The rest between two looks. */
  detectionRefreshRateInMS: number;
  /** How much longer it is after a capture, in milliseconds. */
  durationBetweenCaptures: number;
}

interface Lens {
  look(): Promise<Outline | undefined>;
  showOutline(outline: Outline | undefined): void;
  /** Tells of its failures itself. */
  takePicture(): Promise<void>;
}

/** Decides when the camera looks and when it captures. It can only do one of them at a time. */
export class Shutter {
  private lens?: Lens;
  private looking?: Promise<unknown>;
  private capturing?: Promise<void>;
  private detections = 0;

  /** Comes before all else, and again whenever the view's props change. */
  follow(lens: Lens) {
    this.lens = lens;
  }

  /** A second wish while a picture is being taken gets that same picture. */
  capture() {
    this.capturing ??= this.takePicture().finally(() => {
      this.capturing = undefined;
      this.detections = 0;
    });
    return this.capturing;
  }

  /** Looks again and again, until what it answers is called. */
  watch({ detectionCountBeforeCapture, detectionRefreshRateInMS, durationBetweenCaptures }: Pace) {
    let stopped = false;
    const rest = (time: number) => new Promise((done) => setTimeout(done, time));
    const keepLooking = async () => {
      while (!stopped) {
        const outline = this.capturing ? undefined : await this.look();
        if (stopped) return;
        this.lens?.showOutline(outline);
        this.detections = outline ? this.detections + 1 : 0;
        if (this.capturing || this.detections >= detectionCountBeforeCapture) {
          await this.capture();
          await rest(durationBetweenCaptures);
        }
        await rest(detectionRefreshRateInMS);
      }
    };
    void keepLooking();
    return () => {
      stopped = true;
      this.detections = 0;
      this.lens?.showOutline(undefined);
    };
  }

  private look() {
    const looking = this.lens?.look().catch(() => undefined);
    this.looking = looking;
    return looking;
  }

  private async takePicture() {
    await this.looking;
    await this.lens?.takePicture();
  }
}
