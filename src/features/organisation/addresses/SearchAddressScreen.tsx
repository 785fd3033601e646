import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { SearchableList } from '@/component/list/SearchableList';
import { AppText } from '@/component/text/AppText';
import { AppConstants } from '@/core/constants/AppConstants';
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { AddressSuggestion } from '../data/USTaxApiClient';
import { SearchAddressPresenter } from './SearchAddressPresenter';

/** Finds an address by whatever is known of it. */
export function SearchAddressScreen({ route: { params } }: ScreenProps<'SearchAddressScreen'>) {
  const { query = '', addressType, addressCallback } = params ?? {};
  const [text, setText] = useState(query);
  /** None until a search has been answered. */
  const [addresses, showAddresses] = useState<AddressSuggestion[]>();
  const [presenter] = usePresenter(SearchAddressPresenter, {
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
      <SearchableList
        searchText={text}
        onSearch={setText}
        searchPlaceholder={strings('search')}
        data={addresses}
        keyExtractor={({ label }, index) => `${index} ${label}`}
        waiting={!addresses}
        renderItem={({ item }) => (
          <ListRow onPress={() => choose(item)} testID={`address_${item.label}`}>
            <AppText style={styles.text}>{item.label}</AppText>
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1 },
});
