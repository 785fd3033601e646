/*
 * Draws the progress of a wizard as numbered discs with a label under each. It holds no state: the
 * caller says which step is current and gets the place of a tapped one, whether that lies before,
 * at or after the current step. Deciding if the move is allowed is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

interface StepIndicatorProps {
  /**
   * Each label is also the key of its step, so no two may be the same.
   */
  labels: string[];
  /**
   * Counts from zero, as does the step handed to onPress; the discs show one more.
   */
  current: number;
  onPress(step: number): void;
}

/** The steps of a wizard, joined by a line. Those before the current one are ticked. */
export function StepIndicator({ labels, current, onPress }: StepIndicatorProps) {
  // Each step draws half a line on both sides of its disc. With three steps and the second
  // current, the first has a tick and a coloured right half, the second a coloured left half and
  // the number 2, and the rest is still grey-toned as ahead. The outer halves of the first and
  // last step get no colour but keep their width, which holds the discs centred over their labels.
  return (
    <View role="tablist" style={styles.steps}>
      {labels.map((label, step) => (
        <Touchable
          key={label}
          role="tab"
          aria-label={label}
          aria-selected={step === current}
          onPress={() => onPress(step)}
          style={styles.step}
          testID={`step_${step + 1}`}
        >
          <View style={styles.track}>
            <View style={[styles.line, step > 0 && (step <= current ? styles.reached : styles.ahead)]} />
            <View style={[styles.disc, step <= current ? styles.reached : styles.ahead]}>
              {step < current ? (
                <Icon name="done" size={18} color={ApplicationTheme.primary} />
              ) : (
                <AppText kind="label" tone={step === current ? 'inverse' : 'secondary'}>
                  {step + 1}
                </AppText>
              )}
            </View>
            <View style={[styles.line, step < labels.length - 1 && (step < current ? styles.reached : styles.ahead)]} />
          </View>
          <AppText kind={step === current ? 'label' : 'detail'} tone={step === current ? 'brand' : 'secondary'}>
            {label}
          </AppText>
        </Touchable>
      ))}
    </View>
  );
}

/**
 * Equal shares for the steps let the half lines of neighbours meet, so no gap may be set between
 * the steps themselves.
 */
const styles = StyleSheet.create({
  steps: {
    flexDirection: 'row',
    ...pageColumn,
    paddingTop: dimension.verticalLarge,
    paddingBottom: dimension.verticalSmall,
  },
  step: { flex: 1, alignItems: 'center', gap: dimension.verticalExtraSmall },
  track: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  line: { flex: 1, height: 2 },
  disc: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  reached: { backgroundColor: ApplicationTheme.secondary },
  ahead: { backgroundColor: ApplicationTheme.navigationColor },
});
