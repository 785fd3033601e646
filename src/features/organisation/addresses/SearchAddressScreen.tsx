/*
 * Searches addresses while the user types and hands the chosen one to the caller. The presenter
 * does the asking, and a query passed in takes the same path as typed text. Choosing a row
 * converts the suggestion into the caller's form of an address and closes the screen.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import type { AddressSuggestion } from '../data/USTaxApiClient';
import { SearchAddressPresenter } from './SearchAddressPresenter';

/** Finds an address by whatever is known of it. */
export function SearchAddressScreen({ route: { params } }: ScreenProps<'SearchAddressScreen'>) {
  const { query = '', addressType, addressCallback } = params ?? {};
  // Starting with an empty search sends no request, since the presenter answers that from its own
  // rows.
  const list = usePagedList(SearchAddressPresenter, { search: '' });
  // What the screen opens with counts as just typed: the user may go on.
  const { search } = list;
  useEffect(() => search(query), [search, query]);
  const close = useCloseScreen();

  // The label serves only for display and is dropped, and zip is renamed to postalCode. The second
  // address line is always handed over empty, even if the suggestion has one.
  const choose = ({ label, zip, ...address }: AddressSuggestion) => {
    // Without a callback nobody could receive the address, so a tap does nothing and the screen
    // stays open.
    if (!addressCallback) return;
    addressCallback(addressType, { ...address, address2: '', postalCode: zip });
    close();
  };

  return (
    <ScreenFrame title={strings('search_address')}>
      <RecordList
        list={list}
        searchable={{ placeholder: strings('search') }}
        keyOf={({ label }) => label}
        row={(address) => (
          <ListRow onPress={() => choose(address)} testID={`address_${address.label}`}>
            <AppText kind="choice" style={styles.text}>
              {address.label}
            </AppText>
          </ListRow>
        )}
        empty={false}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1 },
});
