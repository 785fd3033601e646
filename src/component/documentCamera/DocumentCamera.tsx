import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Camera, type CameraHandle } from '@/platform/camera';
import { edges } from '@/platform/edges';
import { files } from '@/platform/files';
import { type Corners, cornersOn, type Exposure, type Outline, searchedSide } from '@/platform/outline';
import type { PictureSize } from '@/platform/pictureSizes';
import { type Pace, Shutter } from './Shutter';

/** Two files, which whoever gets them deletes. In browsers they are one and the same. */
export interface DocumentPicture {
  /** The whole photo. */
  initialImage: string;
  /** The card or page alone; what the view showed, where no outline was found. */
  croppedImage: string;
}

export interface DocumentCameraHandle {
  capture(): void;
}

export interface DocumentCameraProps extends Partial<Pace>, Exposure {
  onPicture(picture: DocumentPicture): void;
  /** No picture could be taken. */
  onFailure?(): void;
  /** Keeps the torch on. */
  flash?: boolean;
  /** Looks for nothing, and so captures nothing by itself, for instance while a picture is being read. */
  resting?: boolean;
  /** Of the outline that was found. */
  overlayColor?: string;
  /** From 0 to 1. */
  quality?: number;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<DocumentCameraHandle>;
}

/**
 * The back camera, which outlines a card or page and captures it once it has been in view for a while. It finds nothing on a
 * pale ground, nor in browsers, so always offer `capture()` too. It needs the permission first.
 */
export function DocumentCamera({
  onPicture,
  onFailure,
  flash,
  resting,
  overlayColor = 'rgba(46, 121, 247, 0.6)',
  quality,
  brightness,
  contrast,
  detectionCountBeforeCapture = 10,
  detectionRefreshRateInMS = 50,
  durationBetweenCaptures = 0,
  style,
  ref,
}: DocumentCameraProps) {
  const camera = useRef<CameraHandle>(null);
  const [size, setSize] = useState<PictureSize>({ width: 0, height: 0 });
  const [outline, showOutline] = useState<Outline>();
  const [shutter] = useState(() => new Shutter());

  useEffect(() => {
    const exposure = { brightness, contrast };
    shutter.follow({
      showOutline,
      async look() {
        const png = await camera.current?.glance(searchedSide);
        return png ? edges.find(png, exposure) : undefined;
      },
      async takePicture() {
        const picture = await pictureOf(camera.current, quality, size, exposure);
        // The view may have gone meanwhile, and nobody would delete the files.
        if (!camera.current) return picture && deletePicture(picture);
        if (picture) onPicture(picture);
        else onFailure?.();
      },
    });
  });

  useEffect(() => {
    if (edges.canBeFound && !resting) return shutter.watch({ detectionCountBeforeCapture, detectionRefreshRateInMS, durationBetweenCaptures });
  }, [shutter, resting, detectionCountBeforeCapture, detectionRefreshRateInMS, durationBetweenCaptures]);

  useImperativeHandle(ref, () => ({ capture: () => void shutter.capture() }));

  return (
    <View style={[styles.view, style]} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)} testID="documentCamera">
      <Camera ref={camera} torch={flash} steady style={StyleSheet.absoluteFill} />
      {outline && <Sides corners={cornersOn(outline, size)} colour={overlayColor} />}
    </View>
  );
}

async function pictureOf(camera: CameraHandle | null, quality: number | undefined, view: PictureSize, exposure: Exposure) {
  const photo = await camera?.capture(quality).catch(() => undefined);
  return photo && { initialImage: photo.uri, croppedImage: await edges.cutOut(photo, view, exposure).catch(() => photo.uri) };
}

/** Deletes both files in the background; one that can't be deleted is left to the system, which clears its cache. */
export function deletePicture({ initialImage, croppedImage }: DocumentPicture) {
  for (const address of new Set([initialImage, croppedImage])) files.remove(address).catch(() => {});
}

const thickness = 6;

/** Each side is a bar, turned about its middle. */
function Sides({ corners: [a, b, c, d], colour }: { corners: Corners; colour: string }) {
  const sides = { top: [a, b], right: [b, c], bottom: [c, d], left: [d, a] } as const;
  return Object.entries(sides).map(([side, [from, to]]) => {
    const width = Math.hypot(to.x - from.x, to.y - from.y);
    const place = { left: (from.x + to.x - width) / 2, top: (from.y + to.y - thickness) / 2, width };
    const transform = [{ rotate: `${Math.atan2(to.y - from.y, to.x - from.x)}rad` }];
    return <View key={side} style={[styles.side, place, { transform, backgroundColor: colour }]} />;
  });
}

const styles = StyleSheet.create({
  view: { overflow: 'hidden' },
  side: { position: 'absolute', height: thickness, borderRadius: thickness / 2 },
});
