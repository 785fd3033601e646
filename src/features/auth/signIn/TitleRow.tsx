import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Touchable } from '@/component/Touchable';
import { getBackIcon } from './getBackIcon';
import { loginStyles } from './loginStyles';

interface TitleRowProps {
  title: string;
  onBack(): void;
  /** At the right end, for instance a help icon. */
  children?: ReactNode;
}

/** The whole title leads back. */
export function TitleRow({ title, onBack, children }: TitleRowProps) {
  return (
    <View style={[loginStyles.titleLayout, { justifyContent: 'space-between' }]}>
      <Touchable testID="backButton" onPress={() => onBack()} style={[loginStyles.titleLayout, { flexShrink: 1 }]}>
        {getBackIcon()}
        <Text role="heading" style={loginStyles.title}>
          {title}
        </Text>
      </Touchable>
      {children}
    </View>
  );
}
