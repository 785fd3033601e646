/*
 * Loads one document, lets the user spread its items over cartons, and saves the result. The form
 * holds just the cartons; what the selected one contains and what is left of an item are worked
 * out from them at each render. Both the first load and a later look at the stored state arrive in
 * showDocument, which replaces the cartons in the form. Edits pass through changeCarton, and going
 * back or a finished save ends in leave, which refreshes the previous screen before closing.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TextButton } from '@/component/button/TextButton';
import { EmptyView } from '@/component/feedback/EmptyView';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { showMessage } from '@/core/errors/showErrors';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { type Carton, cartonsOf, heldIn, leftOf, newCarton, withQuantity } from '../data/cartons';
import type { PPSDocument, PPSDocumentItem } from '../data/PickPackShip';
import { CartonPicker } from './CartonPicker';
import { OrderBand } from './OrderBand';
import { PackItemScreenPresenter } from './PackItemScreenPresenter';
import { CartonRow, ColumnTitles, PackListProductItem } from './packRows';

const tell = (message: TextKey) => showMessage(strings(message));

/** Puts the items of one document into cartons. */
export function PackItemScreen({ route: { params } }: ScreenProps<'PackItemScreen'>) {
  const close = useCloseScreen();
  const leave = () => {
    params.refreshPreviousScreen?.();
    close();
  };
  const [document, setDocument] = useState<PPSDocument>();
  const [selectedId, select] = useState(1);
  const form = useForm({ start: { cartons: [] as Carton[] } });
  const showDocument = (loaded: PPSDocument | undefined) => {
    setDocument(loaded);
    // The loaded document can have fewer cartons than the form had. If carton 2 stayed selected
    // and only one came back, there would be no selected carton and the empty view would show.
    select(1);
    form.reset({ cartons: loaded ? cartonsOf(loaded) : [] });
  };
  const [presenter, work] = usePresenter(PackItemScreenPresenter, { showDocument, onSaved: leave }, (opened) =>
    opened.getPackDetailsWith(params.documentType, params.documentId),
  );

  const { cartons } = form.values;
  // Sequence numbers start at 1 and must run without gaps, since the number also gives the place:
  // carton 2 is cartons[1]. Without cartons this is undefined, and the empty view takes the place
  // of the form.
  const selected = cartons[selectedId - 1];
  const items = document?.ppsDocumentItems ?? [];

  // The change gets all the cartons besides its own, because the limit for an item depends on the
  // others: with 1 of 2 in the first carton, a 2 typed for the second ends as 1.
  const changeCarton = (sequenceId: number, change: (carton: Carton, all: Carton[]) => Carton) => {
    const all = form.latest().cartons;
    form.change({ cartons: all.map((carton) => (carton.sequenceId === sequenceId ? change(carton, all) : carton)) });
  };
  const pack = (item: PPSDocumentItem, quantity: number) => changeCarton(selectedId, (carton, all) => withQuantity(carton, item, quantity, all));
  const addCarton = () => {
    const all = form.latest().cartons;
    // The order decides which message is told: when nothing is left, that comes first, even if a
    // carton is not yet marked as packed. A document without items also counts as fully packed
    // here. The new number is the length plus one, which keeps number and place in step.
    if (items.every((item) => leftOf(item, all) <= 0)) tell('all_items_packed');
    else if (all.some(({ packed }) => !packed)) tell('add_carton_error');
    else form.change({ cartons: [...all, newCarton(all.length + 1)] });
  };
  const save = () => document && form.submitTo((values) => presenter.save(document, values.cartons));

  return (
    <ScreenFrame title={strings('packlist')} onBack={leave} work={work} rightButtonIconName="done" onRightButtonClick={save}>
      {selected ? (
        <FormScroll form={form}>
          <OrderBand order={document?.documentSequenceCode} warehouse={items[0]?.warehouse?.name} />
          <FormBlock title={strings('cartons')}>
            <ColumnTitles first="name" others={['quantity', 'packed']} />
            {cartons.map((carton) => (
              <CartonRow key={carton.sequenceId} carton={carton} onChange={(patch) => changeCarton(carton.sequenceId, (old) => ({ ...old, ...patch }))} />
            ))}
            <TextButton text={strings('add_new_carton')} onPress={addCarton} testID="addCarton" style={styles.link} />
          </FormBlock>
          <FormBlock last title={strings('products')} action={<CartonPicker cartons={cartons} selected={selected} onSelect={select} />}>
            <ColumnTitles first="item_name" others={['qty', 'remaining', 'in_carton']} />
            {items.map((item) => (
              <PackListProductItem
                key={`${selectedId} ${item.id}`}
                productItem={item}
                packedQuantity={heldIn([selected], item)}
                remaining={leftOf(item, cartons)}
                quantityEditable={!selected.packed}
                callback={pack}
              />
            ))}
          </FormBlock>
        </FormScroll>
      ) : (
        !work.loading && <EmptyView message={strings('no_packing_item_found')} />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start' },
});
