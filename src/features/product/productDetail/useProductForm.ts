/*
 * Builds the one `detail` object that the sections of the product form work from. The order of the
 * hooks follows what each needs: the country's rules, then the presenter and its state, then the
 * number picker and the form, and last the choices presenter, which is given the form's functions.
 * Saving runs from the form's `send` into the presenter, and picks run from the choices presenter
 * back into the form.
 */
import { useState } from 'react';
import { useForm } from '@/component/form/useForm';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { navigateSearchScreen } from '../data/pickerOpeners';
import { SequenceNumberType } from '../data/sequenceFormats';
import { useNumberPicker } from '../data/useNumberPicker';
import { ProductChoicesPresenter } from './ProductChoicesPresenter';
import { ProductDetailPresenter } from './ProductDetailPresenter';
import { newProductForm, productToForm } from './ProductForm';
import { productChecks } from './productChecks';
import { countries } from './productCountries';

/** What every section of the form is given. */
export type ProductDetail = ReturnType<typeof useProductForm>;

export interface SectionProps {
  detail: ProductDetail;
}

export function useProductForm({ navigation, route: { params } }: ScreenProps<'ProductDetailScreen'>) {
  const close = useCloseScreen();
  // Looked up once and kept while the screen lives, so the form, its checks and both presenters go
  // by the same rules throughout.
  const [country] = useState(() => countries[TokenManager.shared().getTaxComplianceCode()]);
  const [presenter, work] = usePresenter(
    { create: (view: ConstructorParameters<typeof ProductDetailPresenter>[0]) => new ProductDetailPresenter(view, params, country) },
    {
      close,
      openTracking: (tracking) => navigation.push('AddAdvancedTrackingScreen', tracking),
      openEditor: (editor) => navigation.push('AddDocumentScreen', editor),
    },
  );
  const { viewType, product, saved, localImage } = useStore(presenter.state);
  // Enabled only for a new product; once the presenter's state holds a product, it is switched
  // off.
  const number = useNumberPicker(SequenceNumberType.PRODUCT, { enabled: !product, silentLoad: true });
  const form = useForm({
    start: () => (product ? productToForm(product, country) : newProductForm(params, country)),
    checks: productChecks(country),
    faults: 'alert',
    // Asks for the number at the moment of sending, not when the form was drawn.
    send: (values) => presenter.saveProduct(values, number.latest()),
  });
  // The new picture is held in the presenter's state, outside the form's values, so it has to be
  // reported as unsaved separately.
  useUnsaved(() => !!localImage);
  // Gets functions of the form rather than a copy of its values, so it can ask for the latest ones
  // when a choice is made.
  const [choices, choosing] = usePresenter(ProductChoicesPresenter, { change: form.change, fill: form.fill, latest: form.latest }, (opened) =>
    opened.start(product, country, params.findCharge),
  );
  const offered = useStore(choices.state);

  /** Opens the item search. `groups` are those of an account picker. */
  const search = (type: string, callback: (chosen: never) => void, groups?: string[]) =>
    navigation.dispatch(navigateSearchScreen(type, callback, groups, { isGoods: form.values.isGoods }));

  return {
    navigation,
    close,
    country,
    fromDocument: params.document,
    presenter,
    work,
    busy: number.loading || choosing.sending,
    viewType,
    isViewMode: viewType === 'VIEW',
    product,
    saved,
    localImage,
    number,
    form,
    choices,
    offered,
    search,
  };
}
