import { useState } from 'react';
import { type ImageSourcePropType, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { ListSearchField, type SearchedList } from '@/component/list/ListSearchField';
import { SearchField } from '@/component/list/SearchField';
import type { IconName } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { HeaderButton } from './HeaderButton';
import { fitOf } from './headerFit';

export interface ActionsHeaderViewProps {
  title?: string;
  titleTextColor?: string;
  /** Replaces the style of the bar, for screens on a page of another colour. */
  style?: StyleProp<ViewStyle>;

  leftButtonIconName?: IconName;
  leftButtonIconColor?: string;
  leftButtonImageSource?: ImageSourcePropType;
  onLeftButtonClick?(): void;

  /** The outermost button at the right; the second and third follow inwards. */
  rightButtonIconName?: IconName;
  rightButtonTextName?: string;
  /** For those who hear the screen, where the button does not do what its icon usually does. */
  rightButtonLabel?: string;
  rightButtonImageSource?: ImageSourcePropType;
  /** The colour of the texts of the right buttons; without it they are white on a filled pill. Icons have their own colours. */
  rightButtonIconColor?: string;
  onRightButtonClick?(): void;

  rightButton2IconName?: IconName;
  rightButton2TextName?: string;
  rightButton2ImageSource?: ImageSourcePropType;
  onRightButton2Click?(): void;

  rightButton3IconName?: IconName;
  rightButton3Label?: string;
  onRightButton3Click?(): void;

  shouldShowRightButton?: boolean;
  shouldShowSearchInput?: boolean;
  searchText?: string;
  onSearchTextChanged?(text: string): void;
  /** Shows the search field of this paged list, in place of the three above. */
  searchOf?: SearchedList;
  testIdPrefix?: string;
}

/** The title bar of every screen. */
export function ActionsHeaderView(props: ActionsHeaderViewProps) {
  const { title, titleTextColor = ApplicationTheme.textPrimary, style = styles.bar, testIdPrefix } = props;
  const shouldRenderRightButton = useLastGiven(props.shouldShowRightButton, true);
  const shouldRenderSearchInput = useLastGiven(props.shouldShowSearchInput, false);
  const searchText = useLastGiven(props.searchText, '');
  const testID = (element: string) => (testIdPrefix ? `${testIdPrefix}ActionsHeader${element}` : `actionsHeader${element}`);
  const { width, fontScale } = useWindowDimensions();
  const words = [title, props.rightButtonTextName, props.rightButton2TextName].join('');
  const isCrowded = !!(props.rightButton2TextName || props.rightButton2IconName) && words.length * LETTER_WIDTH * fontScale > width - ROOM_FOR_BUTTONS;
  const outerText = props.rightButtonIconName ? undefined : props.rightButtonTextName;
  const innerText = props.rightButton2IconName ? undefined : props.rightButton2TextName;
  const iconCount = [props.rightButtonIconName, props.rightButton2IconName, props.rightButton3IconName].filter(Boolean).length;
  const fit = fitOf({ title, outer: outerText, inner: innerText, iconCount, width, fontScale });
  const outerIcon = props.rightButtonIconName ?? fit.outerIcon;
  const innerIcon = props.rightButton2IconName ?? fit.innerIcon;
  const besideDelete = innerIcon === 'delete';

  return (
    <View style={style}>
      <View style={styles.row}>
        <HeaderButton
          testID="actionsHeaderLeftButtonAction"
          iconName={props.leftButtonIconName}
          imageSource={props.leftButtonImageSource}
          iconSize={32}
          iconColor={props.leftButtonIconColor ?? colors.grey6}
          repeats
          onPress={props.onLeftButtonClick}
        />
        <AppText kind="action" role="heading" numberOfLines={2} testID={testID('TitleText')} style={[styles.title, { color: titleTextColor }]}>
          {title}
        </AppText>
        {shouldRenderRightButton && (
          <>
            <HeaderButton
              testID={testID('RightButton3Action')}
              iconName={props.rightButton3IconName}
              label={props.rightButton3Label}
              look={besideDelete ? 'roomyDisc' : 'plain'}
              onPress={props.onRightButton3Click}
            />
            <HeaderButton
              testID={testID('RightButton2Action')}
              iconName={innerIcon}
              label={innerText}
              textName={props.rightButton2TextName}
              imageSource={props.rightButton2ImageSource}
              look={besideDelete ? 'roomyDisc' : 'plain'}
              textColor={props.rightButtonIconColor}
              compact={isCrowded || fit.compact}
              onPress={props.onRightButton2Click}
            />
            <HeaderButton
              testID={testID('RightButtonAction')}
              iconName={outerIcon}
              label={props.rightButtonLabel ?? outerText}
              textName={props.rightButtonTextName}
              imageSource={props.rightButtonImageSource}
              look={roomyIcons.includes(outerIcon) ? 'roomyDisc' : 'disc'}
              textColor={props.rightButtonIconColor}
              compact={isCrowded || fit.compact}
              onPress={props.onRightButtonClick}
            />
          </>
        )}
      </View>
      {props.searchOf && <ListSearchField list={props.searchOf} style={styles.search} />}
      {shouldRenderSearchInput && <SearchField value={searchText} onChange={props.onSearchTextChanged} style={styles.search} />}
    </View>
  );
}

/** What a letter of the title takes at the system's usual size, about, and what two buttons beside it take without their words. */
const LETTER_WIDTH = 9;
const ROOM_FOR_BUTTONS = 180;

/** A property that screens may leave out once they have set it. */
function useLastGiven<Value>(given: Value | undefined, initial: Value): Value {
  const [last, keep] = useState(given ?? initial);
  if (given === undefined || given === last) return last;
  keep(given);
  return given;
}

/** These fill their square to the corners, which a tight disc would cut off. */
const roomyIcons: (IconName | undefined)[] = ['edit', 'save', 'settings', 'qr-code-scanner'];

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.navigationColor },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: dimension.horizontalSmall },
  title: { flex: 1, minWidth: 72, paddingHorizontal: dimension.horizontalSmall },
  search: { width: '93%', maxWidth: pageColumn.maxWidth - 2 * dimension.horizontalDefault, alignSelf: 'center', marginBottom: dimension.verticalSmall },
});
