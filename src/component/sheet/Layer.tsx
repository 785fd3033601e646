import { type ReactNode, useEffect, useState } from 'react';
// biome-ignore lint/style/noRestrictedImports: the layer that the rule asks for
import { Modal } from 'react-native';
import { lockGate } from '@/platform/lockGate';
import { TopLayer } from './TopLayer';

interface LayerProps {
  /** The back key. The layer never hides itself: its owner does. */
  onClose(): void;
  /** What it is about, for those who hear the screen. */
  label?: string;
  /** White, in place of showing the screen behind. */
  opaque?: boolean;
  /** Above all that is open. On an iPhone no other layer shows over one that it doesn't lie in. */
  topmost?: boolean;
  children: ReactNode;
}

let opened = 0;
const count = () => {
  opened++;
};

/** How many layers have opened so far: whether another has come to lie above one. */
export const openedLayers = () => opened;

/** Lies over the screen for as long as it is drawn. While the app is locked it waits. */
export function Layer({ onClose, label, opaque = false, topmost, children }: LayerProps) {
  const [isOpen, open] = useState(lockGate.isOpen);
  useEffect(() => lockGate.pass(() => open(true)), []);
  useEffect(() => {
    if (isOpen && !topmost) count();
  }, [isOpen, topmost]);

  if (!isOpen) return null;
  if (topmost) {
    return (
      <TopLayer onClose={onClose} label={label}>
        {children}
      </TopLayer>
    );
  }
  return (
    <Modal visible transparent={!opaque} onRequestClose={onClose} aria-label={label} supportedOrientations={['portrait', 'landscape']}>
      {children}
    </Modal>
  );
}
