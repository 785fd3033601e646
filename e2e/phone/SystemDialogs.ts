/*
 * Plays the system's dialogs as view trees kept in `open`, so that a test can find and press them
 * like the app's own views. The native modules in `modules` build each dialog through `show`, and
 * a press closes it and then answers the app.
 */
import { type View, viewOf } from './NativeViews';

/** What the system draws above the app: alerts, and Android's pickers of days and times. */
export class SystemDialogs {
  open: View[] = [];

  private show(texts: string[], buttons: { text: string; testID?: string; onPress(): void }[], more: View[] = []) {
    const dialog = viewOf('SystemModalHostView', { role: 'alertdialog' }, [
      ...texts.map((text) => viewOf('SystemText', {}, [viewOf('RCTRawText', { text })])),
      ...more,
      ...buttons.map(({ text, testID, onPress }) => {
        // Closes first, since `onPress` may show the next alert at once. Were this one still open
        // then, `dismissAlert` would answer it a second time, as dismissed.
        const close = () => {
          this.close(dialog);
          onPress();
        };
        return viewOf('SystemButton', { role: 'button', testID, onPress: close }, [viewOf('SystemText', {}, [viewOf('RCTRawText', { text })])]);
      }),
    ]);
    this.open.push(dialog);
    return dialog;
  }

  private close(dialog?: View) {
    this.open = this.open.filter((open) => open !== dialog);
  }

  /**
   * Each read makes a new set with its own `picker` and `dismissAlert`, while `open` is shared by
   * all sets.
   */
  get modules() {
    type AndroidAlert = { title?: string; message?: string; buttonPositive?: string; buttonNegative?: string; buttonNeutral?: string };
    type IosAlert = { title?: string; message?: string; buttons?: Record<string, string>[] };
    // Serves both as the constants that the app reads and as the numbers that `showAlert` answers
    // with.
    const clicked = { buttonClicked: 'buttonClicked', dismissed: 'dismissed', buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };
    let picker: View | undefined;
    /** Android has one alert at a time. */
    let dismissAlert = () => {};
    const pickDay = {
      open: ({ value, dialogButtons }: { value: number; dialogButtons: { positive: { label: string }; negative: { label: string } } }) =>
        new Promise((answer) => {
          const chosen = viewOf('SystemTextInput', { testID: 'datePickerInput', text: '' });
          // Untouched text is '', which parses to NaN, so the day that the app passed in stays.
          // `2024-05-01` is read as midnight UTC and gives 1714521600000, in keeping with the
          // offset of 0.
          const confirm = () => answer({ action: 'dateSetAction', timestamp: Date.parse(String(chosen.props.text)) || value, utcOffset: 0 });
          const buttons = [
            { text: dialogButtons.negative.label, testID: 'datePickerCancel', onPress: () => answer({ action: 'dismissedAction' }) },
            { text: dialogButtons.positive.label, testID: 'datePickerConfirm', onPress: confirm },
          ];
          picker = this.show([], buttons, [chosen]);
        }),
      dismiss: async () => this.close(picker),
    };
    return {
      DialogManagerAndroid: {
        getConstants: () => clicked,
        showAlert: ({ title, message, ...shown }: AndroidAlert, _fail: () => void, answer: (action: string, button?: number) => void) => {
          // A button without a text is left out; the others stand in this order.
          const buttons = (['buttonNeutral', 'buttonNegative', 'buttonPositive'] as const).flatMap((name) =>
            shown[name] ? [{ text: shown[name], onPress: () => answer('buttonClicked', clicked[name]) }] : [],
          );
          // Must run before `show`: the earlier alert is closed and answers `dismissed`. One that
          // a button has already closed answers nothing more.
          dismissAlert();
          const dialog = this.show([title ?? '', message ?? ''], buttons);
          dismissAlert = () => {
            if (!this.open.includes(dialog)) return;
            this.close(dialog);
            answer('dismissed');
          };
        },
      },
      AlertManager: {
        // Each entry of a button pairs its key with its text: `[{ 0: 'No' }, { 1: 'Yes' }]` shows
        // two buttons that answer '0' and '1'. Earlier alerts stay open here.
        alertWithArgs: ({ title, message, buttons = [] }: IosAlert, answer: (button: string, value: string) => void) =>
          this.show(
            [title ?? '', message ?? ''],
            buttons.flatMap((button) => Object.entries(button)).map(([key, text]) => ({ text, onPress: () => answer(key, '') })),
          ),
      },
      RNCDatePicker: pickDay,
      RNCTimePicker: pickDay,
    };
  }
}
