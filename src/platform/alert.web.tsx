/*
 * Keeps the open alerts in a list outside React and draws each as a modal dialog. An alert first
 * has to get past the gate and the lock, then joins the list, and the watchers make the mounted
 * host draw again. Pressing a button takes its dialog off the list and runs the button's own
 * action. Several alerts can be open at once, unlike on phones, so none has to be brought back.
 */
import { useSyncExternalStore } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { type AlertButton, alertGate, plainButton, type ShowAlert } from './alertGate';
import { lockGate } from './lockGate';

export { alertGate } from './alertGate';

interface OpenAlert {
  /**
   * Counts up and is never reused, so two alerts with the same words stay separate dialogs.
   */
  key: number;
  title: string;
  message?: string;
  buttons: AlertButton[];
}

/**
 * Replaced by a new array at each change and never altered in place: React compares the old and
 * new array by identity and would miss a push.
 */
let open: OpenAlert[] = [];
let count = 0;
const watchers = new Set<() => void>();

export const alert: ShowAlert = (title, message, buttons = [plainButton()], options) => {
  if (!alertGate.lets(options)) return;
  lockGate.pass(() => {
    // Asked a second time because the lock may let this run later, when the gate may have begun to
    // hold alerts back.
    if (!alertGate.lets(options)) return;
    // The end of a session makes all that was said before it pointless.
    show([...(options?.endsSession ? [] : open), { key: ++count, title, message, buttons }]);
  });
};

/** For tests, which start without the alerts of the one before. */
export const closeAlerts = () => show([]);

/** Draws the alerts, since browsers have none that leave the page running. The root mounts it once. */
export function AlertHost() {
  const alerts = useSyncExternalStore(watch, () => open);
  return alerts.map((entry) => <Dialog key={entry.key} shown={entry} />);
}

/**
 * The text of a button is also its React key, so the buttons of one alert need different texts.
 */
function Dialog({ shown }: { shown: OpenAlert }) {
  const { title, message, buttons } = shown;
  // Finds the alert by identity in the list as it is at the press, so alerts added since then
  // stay.
  const close = () => show(open.filter((entry) => entry !== shown));
  return (
    <Modal transparent visible>
      <View style={styles.layer}>
        <View style={styles.box} role="alertdialog" aria-label={title || message}>
          {!!title && <Text style={styles.title}>{title}</Text>}
          {!!message && (
            <ScrollView style={styles.scroll}>
              <Text style={styles.message}>{message}</Text>
            </ScrollView>
          )}
          <View style={styles.buttons}>
            {buttons.map(({ text, style, onPress }) => (
              <Pressable
                key={text}
                role="button"
                style={styles.button}
                onPress={() => {
                  // Closing comes first, so the dialog is gone even if the button's action throws.
                  close();
                  onPress?.();
                }}
              >
                <Text style={[styles.label, style === 'destructive' && styles.destructive]}>{text}</Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

function show(alerts: OpenAlert[]) {
  open = alerts;
  for (const watcher of watchers) watcher();
}

function watch(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  box: {
    width: '100%',
    maxWidth: 400,
    maxHeight: '100%',
    borderRadius: 16,
    paddingTop: 24,
    paddingHorizontal: 24,
    paddingBottom: 12,
    backgroundColor: '#ffffff',
  },
  title: { marginBottom: 8, fontSize: 18, fontWeight: '600', color: '#000000' },
  /** A long list, such as the products that were changed, leaves the buttons in view. */
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { fontSize: 15, lineHeight: 21, color: '#585858' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginTop: 16, gap: 4 },
  button: { minWidth: 48, minHeight: 44, justifyContent: 'center', alignItems: 'center', paddingHorizontal: 12, borderRadius: 8 },
  label: { fontSize: 15, fontWeight: '600', color: '#2C1F47' },
  destructive: { color: '#E03B24' },
});
