/*
 * Shows places on the system's map, or a plain area where that map can't be used. Both call
 * `onReady`, so a caller that waits for it gets on in either case. The system's map follows
 * `centre` only after it has reported that it is ready.
 */
import { useEffect, useRef, useState } from 'react';
import { Platform, View } from 'react-native';
import MapView, { Circle, Marker } from 'react-native-maps';
import { type MapProps, plainGround, zoomLevels } from './mapTypes';

const span = { latitudeDelta: 0.0922, longitudeDelta: 0.0421 };

/** Android's map ends the app where the build has no key for it. */
export const PlacesMap = Platform.OS === 'android' && !process.env.EXPO_PUBLIC_ANDROID_MAPS_KEY ? PlainGround : SystemMap;

function SystemMap({ centre, markers, circles, onReady, style }: MapProps) {
  const map = useRef<MapView>(null);
  const [isReady, setReady] = useState(false);
  // `isReady` is among the dependencies so that a centre handed over too early is made up for.
  // Objects are compared by identity, so a new one with equal values moves the camera back after
  // the user has dragged the map.
  useEffect(() => {
    if (isReady) map.current?.animateCamera({ center: centre });
  }, [centre, isReady]);
  const start = () => {
    setReady(true);
    onReady();
  };

  return (
    <MapView ref={map} style={style} initialRegion={{ ...centre, ...span }} minZoomLevel={zoomLevels.least} maxZoomLevel={zoomLevels.most} onMapReady={start}>
      {circles.map(({ position, radius, fill, outline }) => (
        <Circle
          key={`${position.latitude},${position.longitude},${radius}`}
          center={position}
          radius={radius}
          fillColor={fill}
          strokeColor={outline}
          strokeWidth={1}
          zIndex={1}
        />
      ))}
      {markers.map(({ position, title, color }) => (
        <Marker key={`${position.latitude},${position.longitude},${title}`} coordinate={position} title={title} pinColor={color} />
      ))}
    </MapView>
  );
}

function PlainGround({ onReady, style }: MapProps) {
  // Keeps the first `onReady`, so that a new function on a later render doesn't call it again. The
  // arrow matters: React would run a bare function as the initialiser.
  const [start] = useState(() => onReady);
  useEffect(() => {
    start();
  }, [start]);
  return <View style={[{ backgroundColor: plainGround }, style]} />;
}
