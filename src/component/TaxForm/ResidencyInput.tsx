/*
 * Draws a yes-or-no value as two radio choices side by side. The stored value decides which one is
 * marked, and a tap writes true or false under the field's key. No state is kept here, so the mark
 * moves once the form hands down the new values.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Caption } from '@/component/form/Caption';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { TaxInput } from './TaxLayout';

/**
 * `text` serves as text key, as React key and as the end of the test id, so the two must differ.
 */
const choices = [
  { resident: true, text: 'resident' },
  { resident: false, text: 'non_resident' },
] as const;

/** Resident or not. A stored null shows as not resident, and stays null until the user taps. */
export function ResidencyInput<Values>({ field: { key, label }, values, change, disabled }: TaxInput<Values>) {
  return (
    <>
      <Caption text={strings(label)} />
      <View role="radiogroup" aria-label={strings(label)} style={styles.choices}>
        {choices.map(({ resident, text }) => {
          // The inner comparison turns anything but true into false. For null, the first choice
          // compares true with false and stays open, the second compares false with false and is
          // marked.
          const chosen = resident === (values[key] === true);
          return (
            <Touchable
              key={text}
              role="radio"
              aria-checked={chosen}
              aria-label={strings(text)}
              disabled={disabled}
              onPress={() => change({ [key]: resident } as Partial<Values>)}
              style={styles.choice}
              testID={`${key}_${text}`}
            >
              <ChoiceMark shape="radio" chosen={chosen} />
              <AppText weight={chosen ? 'bold' : undefined}>{strings(text)}</AppText>
            </Touchable>
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: dimension.horizontalLarge },
  choice: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 44 },
});
