import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { getBackIcon } from './getBackIcon';
import { loginStyles } from './loginStyles';

interface TitleRowProps {
  title: string;
  /** Left out where there is nothing to go back to. */
  onBack?(): void;
  /** At the right end, for instance a help icon. */
  children?: ReactNode;
}

/** The whole title leads back. */
export function TitleRow({ title, onBack, children }: TitleRowProps) {
  return (
    <View style={[loginStyles.titleLayout, { justifyContent: 'space-between' }]}>
      <Touchable testID="backButton" disabled={!onBack} onPress={() => onBack?.()} style={[loginStyles.titleLayout, { flexShrink: 1 }]}>
        {onBack && getBackIcon()}
        <Text role="heading" style={loginStyles.title}>
          {title}
        </Text>
      </Touchable>
      {children}
    </View>
  );
}
