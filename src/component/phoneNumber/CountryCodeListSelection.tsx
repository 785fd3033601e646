import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { SearchableList } from '@/component/list/SearchableList';
import { Layer } from '@/component/sheet/Layer';
import { useModalInsets } from '@/component/sheet/useModalInsets';
import { AppText } from '@/component/text/AppText';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';

interface CountryCodeListSelectionProps {
  visibility: boolean;
  title: string;
  dataSource: readonly { name: string; dial_code: string }[];
  /** The code is empty when the list was left without a choice. */
  delegate: { onCountryCodeSelected(code: string): void };
}

/** The countries with their calling codes, over the whole screen. Each opening starts with all of them. */
export function CountryCodeListSelection({ visibility, ...list }: CountryCodeListSelectionProps) {
  return visibility ? <OpenList {...list} /> : null;
}

function OpenList({ title, dataSource, delegate }: Omit<CountryCodeListSelectionProps, 'visibility'>) {
  const [searched, search] = useState('');
  const leave = () => delegate.onCountryCodeSelected('');
  return (
    <Layer opaque onClose={leave} label={title}>
      <ModalArea>
        <ScreenFrame title={title} onBack={leave}>
          <SearchableList
            searchText={searched}
            onSearch={search}
            searchPlaceholder={strings('search')}
            data={findRows(dataSource, searched, ({ name }) => [name])}
            keyExtractor={({ name }) => name}
            initialNumToRender={20}
            testID="countryCodes"
            renderItem={({ item: { name, dial_code } }) => (
              <ListRow onPress={() => delegate.onCountryCodeSelected(dial_code)} testID={`countryCodes_${name}`}>
                <AppText kind="choice" style={styles.name}>
                  {name}
                </AppText>
                <AppText tone="secondary">{dial_code}</AppText>
              </ListRow>
            )}
          />
        </ScreenFrame>
      </ModalArea>
    </Layer>
  );
}

/**
 * A modal layer also covers the status bar, below which Android's app starts. Its back leaves the form below as it is, and
 * so has nothing to ask.
 */
function ModalArea({ children }: { children: ReactNode }) {
  return (
    <NavigationContext value={undefined}>
      <SafeAreaFrameContext value={null}>
        <SafeAreaInsetsContext value={useModalInsets()}>{children}</SafeAreaInsetsContext>
      </SafeAreaFrameContext>
    </NavigationContext>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
});
