/*
 * Says that the product's numbers couldn't be loaded and offers another try through the retry it
 * is given.
 */
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** A strip above what can still be used while the product's numbers are missing. */
export function SearchFailure({ retry }: { retry?(): void }) {
  // A caller can keep this mounted and pass its retry straight on: the strip shows for as long as
  // there is one.
  if (!retry) return null;
  return (
    <View style={styles.strip}>
      <AppText kind="detail" style={styles.text}>
        {strings('numbers_not_loaded')}
      </AppText>
      <DialogButton text={strings('try_again')} onPress={retry} testID="tryAgain" />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: dimension.horizontalDefault,
    paddingVertical: dimension.verticalExtraSmall,
    backgroundColor: colors.chipRed,
  },
  text: { flex: 1 },
});
