import { useCloseScreen } from '@/core/navigation/navigation';
import { useOwnBack } from '@/core/navigation/useOwnBack';

/** Closes the screen after telling its opener; so does the device's back. */
export function useLeave(tellOpener: () => void) {
  const close = useCloseScreen();
  const leave = () => {
    tellOpener();
    close();
  };
  useOwnBack(true, leave);
  return leave;
}
