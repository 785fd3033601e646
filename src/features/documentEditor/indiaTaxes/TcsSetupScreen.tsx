/*
 * Lists the TCS rates and opens the form to add or change one, or, when opened from a document,
 * hands the tapped rate back. Rates and natures are loaded together on opening, and again after
 * the form has saved.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { addButtonIconName, pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { TcsRate } from '../data/indiaTaxes';
import { TcsListItem } from './TcsListItem';
import { type TcsSetup, TcsSetupPresenter } from './TcsSetupPresenter';

/** The organisation's TCS rates: to keep them, or to pick one for a document. */
export function TcsSetupScreen({ navigation, route: { params } }: ScreenProps<'TcsSetupScreen'>) {
  const close = useCloseScreen();
  // Undefined until the first load succeeds; until then there is neither a list nor an add button.
  const [setup, showSetup] = useState<TcsSetup>();
  const [presenter, work] = usePresenter(TcsSetupPresenter, { showSetup }, (opened) => opened.getTcsSetup());

  // The form loads no natures itself, so they are passed along. Called without a rate, as the
  // header button does, it opens an empty form.
  const openForm = useSingleTap((initialData?: TcsRate) =>
    navigation.push('CreateTcsScreen', { initialData, tcsNature: setup?.natures ?? [], callbackRefresh: () => presenter.getTcsSetup() }),
  );
  // The document receives the rate as listed, including the joined name of its nature, before the
  // screen closes.
  const pick = useSingleTap((rate: TcsRate) => {
    params?.selectedItem(rate);
    close();
  });

  return (
    // Without the natures of collection no rate can be made.
    <ScreenFrame title={strings('tcs_setup')} work={work} rightButtonIconName={setup && addButtonIconName} onRightButtonClick={() => openForm()}>
      {setup && (
        <FlatList
          data={setup.rates}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <TcsListItem rate={item} onPress={() => (params?.isFromDocument ? pick(item) : openForm(item))} />}
          ListEmptyComponent={<EmptyView icon="percent" message={strings('no_records_found')} />}
          contentContainerStyle={styles.rows}
          testID="tcsList"
        />
      )}
    </ScreenFrame>
  );
}

/**
 * Growing to at least the height of the list gives the empty view the whole space.
 */
const styles = StyleSheet.create({
  rows: { ...pageColumn, flexGrow: 1 },
});
