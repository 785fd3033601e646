import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { AppDivider } from '@/component/AppDivider';
import { EmptyView } from '@/component/EmptyView';
import { ScreenFrame } from '@/component/ScreenFrame';
import { SearchField } from '@/component/SearchField';
import { Touchable } from '@/component/Touchable';
import { AppConstants } from '@/core/constants/AppConstants';
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { AddressSuggestion } from '../data/USTaxApiClient';
import { SearchAddressPresenter } from './SearchAddressPresenter';

/** Finds an address by whatever is known of it. */
export function SearchAddressScreen({ route: { params } }: ScreenProps<'SearchAddressScreen'>) {
  const { query = '', addressType, addressCallback } = params ?? {};
  const [text, setText] = useState(query);
  /** None until a search has been answered. */
  const [addresses, showAddresses] = useState<AddressSuggestion[]>();
  const presenter = usePresenter(SearchAddressPresenter, {
    showAddresses,
    showError(error, retry) {
      showAddresses(undefined);
      handleError(error, retry);
    },
  });
  const close = useCloseScreen();

  useEffect(() => {
    if (!text) return;
    const timer = setTimeout(() => presenter.searchAddress(text), AppConstants.DebounceTimeout);
    return () => clearTimeout(timer);
  }, [text, presenter]);

  const choose = ({ label, zip, ...address }: AddressSuggestion) => {
    if (!addressCallback) return;
    addressCallback(addressType, { ...address, address2: '', postalCode: zip });
    close();
  };

  return (
    <ScreenFrame title={strings('search_address')} onBack={close}>
      <SearchField value={text} onChange={setText} placeholder={strings('search')} style={styles.search} />
      <FlatList
        data={addresses}
        keyExtractor={({ label }, index) => `${index} ${label}`}
        keyboardShouldPersistTaps="handled"
        ItemSeparatorComponent={AppDivider}
        ListEmptyComponent={addresses && <EmptyView message={strings('no_records_found')} />}
        contentContainerStyle={!addresses?.length && styles.empty}
        renderItem={({ item }) => (
          <Touchable onPress={() => choose(item)} style={styles.row} testID={`address_${item.label}`}>
            <Text style={styles.text}>{item.label}</Text>
          </Touchable>
        )}
      />
    </ScreenFrame>
  );
}

const { colors, dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  search: { margin: dimension.verticalDefault, backgroundColor: colors.background },
  empty: { flexGrow: 1 },
  row: { justifyContent: 'center', minHeight: 52, paddingVertical: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
  text: { fontSize: fontSizes.medium, color: ApplicationTheme.textPrimary },
});
