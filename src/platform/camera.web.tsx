/*
 * Stands in for the phone's camera in a browser. One effect opens the stream and ties it to the
 * video element, another switches the light, and a third looks for codes in a loop until the view
 * is paused or unmounted. Codes come from the simulated device's list if it has one, otherwise
 * from the video. A photo is the simulated picture or, failing that, the current frame.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Camera as PhoneCamera } from './camera';
import type { CameraProps } from './cameraTypes';
import { pictures } from './pictures';
import { simulatedDevice } from './simulatedDevice';

export type { CameraHandle, CameraProps } from './cameraTypes';

/** Plays the simulated device's codes and pictures; without them it is the browser's own camera, where there is one. */
export const Camera: typeof PhoneCamera = ({ onCode, facing = 'back', torch = false, paused = false, style, ref }: CameraProps) => {
  const video = useRef<HTMLVideoElement>(null);
  // Lets the running loop call the latest onCode without being restarted each time the parent
  // passes a new function.
  const newest = useRef(onCode);
  useEffect(() => {
    newest.current = onCode;
  });
  useStream(video, facing);

  useEffect(() => {
    const stream = video.current?.srcObject as MediaStream | null | undefined;
    // Few cameras of computers have a light.
    for (const track of stream?.getVideoTracks() ?? []) track.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] }).catch(() => {});
  }, [torch]);

  useEffect(() => {
    if (paused) return;
    const picture = video.current;
    if (picture?.srcObject) picture.play().catch(() => {});
    const stop = everyMoment(async () => {
      // Without an onCode no look is taken, so no simulated code is used up.
      const text = newest.current && (await nextCode(picture));
      return text === undefined ? undefined : () => newest.current?.(text);
    });
    return () => {
      stop();
      if (picture?.srcObject) picture.pause();
    };
  }, [paused]);

  useImperativeHandle(ref, () => ({
    capture: async () => (await pictures.pick({ from: 'camera' }))[0] ?? photo(video.current),
    glance: async () => undefined,
  }));

  return (
    <View style={[styles.view, style]}>
      <video ref={video} autoPlay muted playsInline style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
    </View>
  );
};

function useStream(video: React.RefObject<HTMLVideoElement | null>, facing: 'back' | 'front') {
  useEffect(() => {
    const { scans, picture } = simulatedDevice();
    // The browser isn't asked for its camera when the device is simulated, nor where it offers
    // none, as on pages without HTTPS.
    if (scans || picture || !navigator.mediaDevices) return;
    let stream: MediaStream | undefined;
    let closed = false;
    const close = () => {
      closed = true;
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    navigator.mediaDevices.getUserMedia({ video: { facingMode: facing === 'back' ? 'environment' : 'user' } }).then(
      (opened) => {
        stream = opened;
        // The user may grant the camera only after the view has gone; the stream is then stopped
        // at once, or the camera would stay on.
        if (closed || !video.current) return close();
        video.current.srcObject = opened;
      },
      () => {}, // without a camera the picture stays dark
    );
    return close;
  }, [video, facing]);
}

/** Looks again and again; what a look answers is done unless it was stopped meanwhile. A simulated code is gone after one look, so a busy page gets time to pause. */
function everyMoment(look: () => Promise<(() => void) | undefined>) {
  let stopped = false;
  let timer: ReturnType<typeof setTimeout>;
  const next = async () => {
    // A look that fails counts as one that found nothing, so the loop goes on.
    const found = await look().catch(() => undefined);
    if (stopped) return;
    found?.();
    // Set only after the look has ended, so looks never overlap however long one takes.
    timer = setTimeout(next, simulatedDevice().scans ? 400 : 100);
  };
  void next();
  return () => {
    stopped = true;
    clearTimeout(timer);
  };
}

async function nextCode(video: HTMLVideoElement | null): Promise<string | undefined> {
  const { scans } = simulatedDevice();
  // Takes the first code off the list: ['A', 'B'] gives A, then B, then undefined.
  if (scans) return scans.shift();
  // The width is 0 until the first frame has arrived, and there is nothing to read before that.
  if (!video?.videoWidth) return;
  const { readCode } = await import('./readCode');
  return readCode(video);
}

/** What the camera shows at this moment; a blank picture without one. */
async function photo(video: HTMLVideoElement | null) {
  const size = video?.videoWidth ? { width: video.videoWidth, height: video.videoHeight } : { width: 640, height: 480 };
  const canvas = new OffscreenCanvas(size.width, size.height);
  const pen = canvas.getContext('2d');
  // JPEG has no transparency, so an unpainted canvas would come out black.
  if (pen) pen.fillStyle = 'white';
  pen?.fillRect(0, 0, size.width, size.height);
  if (video?.videoWidth) pen?.drawImage(video, 0, 0);
  const content = await canvas.convertToBlob({ type: 'image/jpeg' });
  return { uri: URL.createObjectURL(content), fileName: 'picture.jpeg', fileSize: content.size, ...size };
}

const styles = StyleSheet.create({
  view: { overflow: 'hidden', backgroundColor: '#14101f' },
});
