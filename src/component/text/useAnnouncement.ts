import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Has a phone's screen reader say a text when it appears or changes: `aria-live` on a text serves browsers only. */
export function useAnnouncement(text: string | undefined) {
  useEffect(() => {
    if (text && Platform.OS !== 'web') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
}
