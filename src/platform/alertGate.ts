export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?(): void;
}

export interface AlertOptions {
  /** The one alert that tells of the session's end; it shows while all others are held back. */
  endsSession?: boolean;
}

/** An alert closes by its buttons alone: the second tap of a double one lands beside them. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void;

let plainText = () => 'OK';

/** The texts of the user's language live above this layer, which gives the word for the button of plain alerts. */
export function namePlainButton(text: () => string) {
  plainText = text;
}

export const plainButton = (): AlertButton => ({ text: plainText() });

let held = false;

/** Once a session has ended, each request still under way fails too; one alert is enough to say so. */
export const alertGate = {
  holdOthers() {
    held = true;
  },
  release() {
    held = false;
  },
  lets: (options?: AlertOptions) => !held || options?.endsSession === true,
};
