/*
 * Draws the dialog for building an assembled product and keeps no state of its own. The caller
 * passes in the text, its validity and the progress of the request, and gets each change back
 * through the callbacks. It is a plain function that uses no hooks, so it can be called in the
 * middle of another component's drawing.
 */
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface AssembleDialog {
  visible: boolean;
  /** The most that the warehouse's components allow. */
  count: number;
  /**
   * Text rather than a number, so that the field can be empty.
   */
  buildQty: string;
  /**
   * Decided by the caller. It sets the colour of the field's border and, together with
   * `isBuilding`, whether the build can be started.
   */
  isValid: boolean;
  /** The request is under way: the dialog stays, and its buttons do nothing. */
  isBuilding: boolean;
  /**
   * Gets digits only, or an empty text: "12a" arrives as "12".
   */
  onChangeQty(text: string): void;
  onBuildClicked(): void;
  /**
   * Called by the cancel button as well as by the sheet's own ways of closing, and by neither
   * while a build is under way.
   */
  onCloseClicked(): void;
}

/** Asks how many units of an assembled product to build. */
export function getAssembleBomModal({ visible, count, buildQty, isValid, isBuilding, onChangeQty, onBuildClicked, onCloseClicked }: AssembleDialog) {
  const title = strings('build_products');
  // The sheet can be closed without its buttons, so disabling those is not enough: its `onClose`
  // has to check `isBuilding` too.
  return (
    <Sheet visibility={visible} onClose={() => !isBuilding && onCloseClicked()} place="centre" label={title} style={styles.card}>
      <AppText kind="heading" role="heading" style={styles.title}>
        {title}
      </AppText>
      <AppDivider />
      <View style={styles.content}>
        <AppText kind="detail" tone="secondary" style={styles.centred}>
          {strings('max_number_of_assemblies_you_can_build')}
        </AppText>
        <AppText kind="display" style={styles.centred} testID="buildCount">
          {count}
        </AppText>
        <TextInputView
          value={buildQty}
          onChange={(typed) => onChangeQty(typed.replace(/\D/g, ''))}
          placeholder={strings('quantity_to_build')}
          keyboardType="decimal-pad"
          isSingleLine
          hideDivider
          style={[styles.field, !isValid && styles.invalid]}
          wholeTestID="buildQuantity"
        />
      </View>
      <AppDivider />
      <View style={styles.buttons}>
        <DialogButton text={strings('cancel')} quiet onPress={onCloseClicked} disabled={isBuilding} style={styles.button} testID="buildCancel" />
        <DialogButton text={strings('build')} onPress={onBuildClicked} disabled={!isValid || isBuilding} style={styles.button} testID="build" />
      </View>
    </Sheet>
  );
}

/**
 * `invalid` sets nothing but the border colour and has to follow `field` in the style array, since
 * the later style wins.
 */
const styles = StyleSheet.create({
  card: { width: '90%', maxWidth: 480 },
  title: { padding: dimension.horizontalDefault },
  content: { gap: dimension.verticalSmall, padding: dimension.horizontalDefault },
  centred: { textAlign: 'center' },
  field: { paddingHorizontal: dimension.horizontalDefault, borderWidth: 1, borderColor: colors.grey4, borderRadius: dimension.border.normal },
  invalid: { borderColor: ApplicationTheme.error },
  buttons: { flexDirection: 'row' },
  button: { flex: 1, minHeight: 52 },
});
