import type { ReactNode } from 'react';
// biome-ignore lint/style/noRestrictedImports: the lock and what stands below it alone
import { Modal } from 'react-native';

export interface TopLayerProps {
  /** The back key; without it nothing closes the layer. */
  onClose?(): void;
  label?: string;
  children: ReactNode;
}

/** Lies above everything that is open, dialogs too. */
export function TopLayer({ onClose, label, children }: TopLayerProps) {
  return (
    <Modal visible transparent statusBarTranslucent navigationBarTranslucent onRequestClose={() => onClose?.()} aria-label={label}>
      {children}
    </Modal>
  );
}
