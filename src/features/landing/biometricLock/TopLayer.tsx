import type { ReactNode } from 'react';
import { Modal } from 'react-native';

/** Lies above everything that is open, dialogs too. The back key doesn't close it. */
export function TopLayer({ children }: { children: ReactNode }) {
  return (
    <Modal visible transparent animationType="fade" statusBarTranslucent navigationBarTranslucent onRequestClose={() => {}}>
      {children}
    </Modal>
  );
}
