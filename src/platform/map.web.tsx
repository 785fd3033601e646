/*
 * Draws the map with Leaflet inside a plain element that React leaves alone. The first effect
 * makes the map and keeps it in a ref, the second moves it, the third lays circles and pins on it.
 * Effects run in the order in which they are written, so the map exists by the time the other two
 * look for it.
 */
import * as Leaflet from 'leaflet';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { PlacesMap as PhoneMap } from './map';
import { type MapProps, type Position, plainGround, zoomLevels } from './mapTypes';

/** Such as "https://tiles.example/{z}/{x}/{y}.png". Without it the ground is plain, and nothing is fetched. */
const tiles = process.env.EXPO_PUBLIC_MAP_TILES_URL;

// The library's own sheet names pictures that the bundler can't take along.
const sheet = `
.leaflet-container { overflow: hidden; touch-action: none; outline: none }
.leaflet-pane, .leaflet-tile, .leaflet-marker-icon, .leaflet-tile-container, .leaflet-pane > svg, .leaflet-layer { position: absolute; left: 0; top: 0 }
.leaflet-tile-pane { z-index: 200 } .leaflet-overlay-pane { z-index: 400 } .leaflet-marker-pane { z-index: 600 }`;

const pointOf = ({ latitude, longitude }: Position): Leaflet.LatLngTuple => [latitude, longitude];

export const PlacesMap: typeof PhoneMap = ({ centre, markers, circles, onReady, style }: MapProps) => {
  const ground = useRef<HTMLDivElement>(null);
  const map = useRef<Leaflet.Map>(null);
  // Held fast because the effect below depends on it: a changed function would remove the map and
  // build another, without its circles and pins.
  const [start] = useState(() => onReady);

  useEffect(() => {
    if (!ground.current) return;
    const made = createMap(ground.current);
    map.current = made;
    start();
    return () => void made.remove();
  }, [start]);

  useEffect(() => {
    map.current?.panTo(pointOf(centre), { animate: false });
  }, [centre]);

  // Another array, even of equal content, takes the whole group off and draws it anew.
  useEffect(() => {
    if (!map.current) return;
    const drawn = Leaflet.layerGroup([...circles.map(circleOf), ...markers.map(markerOf)]).addTo(map.current);
    return () => void drawn.remove();
  }, [markers, circles]);

  return (
    <View style={style}>
      <style>{sheet}</style>
      <div ref={ground} style={{ position: 'absolute', inset: 0, background: plainGround }} />
    </View>
  );
};

function createMap(ground: HTMLElement) {
  const { least: minZoom, most: maxZoom } = zoomLevels;
  const still = { zoomAnimation: false, fadeAnimation: false, zoomControl: false, attributionControl: false };
  // Leaflet needs a view before it can place layers, so it starts at 0, 0; the effect for `centre`
  // moves it right after, and `panTo` keeps the zoom at its least.
  const map = Leaflet.map(ground, { ...still, center: [0, 0], zoom: minZoom, minZoom, maxZoom, renderer: new Leaflet.SVG() });
  if (tiles) Leaflet.tileLayer(tiles, { maxZoom }).addTo(map);
  return map;
}

function circleOf({ position, radius, fill, outline }: MapProps['circles'][number]) {
  // Leaflet fills at an opacity of 0.2 by default. With 1, the transparency of `fill` itself
  // decides.
  return Leaflet.circle(pointOf(position), { radius, fillColor: fill, fillOpacity: 1, color: outline, weight: 1 });
}

function markerOf({ position, title, color }: MapProps['markers'][number]) {
  const pin = document.createElement('div');
  pin.style.cssText = 'width: 20px; height: 20px; margin: 2px; border: 3px solid white; border-radius: 50% 50% 50% 0; rotate: -45deg';
  pin.style.background = color;
  // Width 20, borders of 3 and margins of 2 on both sides make the 30 of `iconSize`, so the sizes
  // must change together. The anchor puts the middle of the lower edge on the position, which is
  // where the turn by 45° points the one square corner.
  return Leaflet.marker(pointOf(position), { title, keyboard: false, icon: Leaflet.divIcon({ html: pin, iconSize: [30, 30], iconAnchor: [15, 30] }) });
}
