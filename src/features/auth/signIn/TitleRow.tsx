import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { getBackIcon } from './getBackIcon';
import { loginStyles } from './loginStyles';

interface TitleRowProps {
  title: string;
  /** Left out where there is nothing to go back to. */
  onBack?(): void;
  /** At the right end, for instance a help icon. */
  children?: ReactNode;
}

/** The whole title leads back. Screen readers find a button and a heading. */
export function TitleRow({ title, onBack, children }: TitleRowProps) {
  return (
    <View style={[loginStyles.titleLayout, { justifyContent: 'space-between' }]}>
      <View style={[loginStyles.titleLayout, { flexShrink: 1 }]}>
        {onBack && (
          <Touchable testID="backButton" aria-label={strings('icon_back')} onPress={() => onBack()} hitSlop={8}>
            {getBackIcon()}
          </Touchable>
        )}
        <Pressable onPress={onBack && (() => onBack())} accessible={false} tabIndex={-1} style={{ flexShrink: 1 }}>
          <AppText kind="headline" weight="bold" tone="inverse" role="heading" style={loginStyles.title}>
            {title}
          </AppText>
        </Pressable>
      </View>
      {children}
    </View>
  );
}
