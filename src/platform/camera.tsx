/*
 * Shows the phone's camera and hands its parent two ways to take a picture: a full photo, and a
 * small silent still. Codes are passed on as plain text while the view isn't paused. Both ways of
 * taking a picture depend on the camera having reported that it is ready, which is kept in a ref
 * because nothing drawn depends on it.
 */
import { type BarcodeType, CameraView } from 'expo-camera';
import { File } from 'expo-file-system';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { CameraProps } from './cameraTypes';
import { smallPng } from './smallPng';

export type { CameraHandle, CameraProps } from './cameraTypes';

const barcodeTypes: BarcodeType[] = [
  'aztec',
  'codabar',
  'code39',
  'code93',
  'code128',
  'datamatrix',
  'ean8',
  'ean13',
  'itf14',
  'pdf417',
  'qr',
  'upc_a',
  'upc_e',
];

/** What the phone's camera sees. It needs the permission first. */
export function Camera({ onCode, facing = 'back', flash = 'off', torch = false, steady = false, paused = false, style, ref }: CameraProps) {
  const view = useRef<CameraView>(null);
  // Android never answers when it is asked for a picture before it is ready.
  const ready = useRef(false);

  useEffect(() => {
    if (!paused) return;
    view.current?.pausePreview().catch(() => {});
    // Runs when paused turns false again, and also on unmounting, when the view may already be
    // gone.
    return () => {
      view.current?.resumePreview().catch(() => {});
    };
  }, [paused]);

  useImperativeHandle(ref, () => ({
    async capture(quality) {
      // A photo that was asked for fails loudly, while a glance too early just answers nothing.
      if (!view.current || !ready.current) throw new Error('The camera is not open.');
      const { uri, width, height } = await view.current.takePictureAsync({ quality: quality ?? 1 });
      const { name, size } = new File(uri);
      return { uri, fileName: name, fileSize: size, width, height };
    },
    async glance(longestSide) {
      if (!view.current || !ready.current) return;
      const still = await view.current.takePictureAsync({ pictureRef: true, shutterSound: false });
      // The still is a native picture held in memory, so it is released whether or not the PNG
      // succeeds.
      return smallPng(still, still, longestSide).finally(() => still.release());
    },
  }));

  return (
    <CameraView
      ref={view}
      style={style}
      mute
      facing={facing}
      flash={flash}
      enableTorch={torch}
      animateShutter={!steady}
      onCameraReady={() => {
        ready.current = true;
      }}
      barcodeScannerSettings={{ barcodeTypes }}
      onBarcodeScanned={onCode && !paused ? ({ data }) => onCode(data) : undefined}
    />
  );
}
