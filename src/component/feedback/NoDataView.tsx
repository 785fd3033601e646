import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { EmptyListDrawing } from './EmptyListDrawing';

interface NoDataViewProps {
  /** A drawing of a blank list without it. */
  imagePath?: ImageSourcePropType;
  /** The heading, such as "Create your first invoice". */
  mainMessage?: string;
  paraMessage?: string;
  buttonMessage: string;
  callbackNoDataAction?(): void;
  testIdPrefix?: string;
}

/** Stands in place of a list without records and offers to create the first one. */
export function NoDataView({ imagePath, mainMessage, paraMessage, buttonMessage, callbackNoDataAction, testIdPrefix }: NoDataViewProps) {
  const testID = (element: string) => (testIdPrefix ? `${testIdPrefix}NoData${element}` : `noData${element}`);
  // A phone on its side has room for the words and the button only.
  const isLow = useWindowDimensions().height < 480;
  return (
    <View style={styles.column}>
      {isLow ? null : imagePath ? (
        <Image source={imagePath} resizeMode="contain" style={styles.picture} testID={testID('Image')} />
      ) : (
        <View testID={testID('Image')}>
          <EmptyListDrawing />
        </View>
      )}
      <AppText kind="title" tone="brand" style={styles.heading} role="heading" testID={testID('ViewMainMessage')}>
        {mainMessage}
      </AppText>
      <AppText kind="message" tone="muted" style={styles.paragraph} testID={testID('ViewParaMessage')}>
        {paraMessage}
      </AppText>
      <Touchable style={styles.button} onPress={callbackNoDataAction} testID={testID('ViewCreateButton')}>
        <AppText kind="action" tone="inverse" style={styles.label}>
          {buttonMessage}
        </AppText>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    flex: 0.9,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: dimension.verticalExtraLarge,
    paddingHorizontal: dimension.horizontalMedium,
    backgroundColor: ApplicationTheme.primary,
  },
  // gives way on short screens, so that the button stays within reach
  picture: { width: '100%', height: 320, flexShrink: 1 },
  heading: { marginTop: dimension.verticalExtraLarge, textAlign: 'center' },
  paragraph: { maxWidth: 420, marginTop: dimension.verticalSmall, textAlign: 'center', lineHeight: 24 },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 300,
    maxWidth: '100%',
    minHeight: 55,
    padding: dimension.horizontalSmall,
    marginTop: dimension.verticalMedium,
    backgroundColor: colors.buttonColor,
    borderRadius: dimension.border.large,
  },
  label: { textAlign: 'center' },
});
