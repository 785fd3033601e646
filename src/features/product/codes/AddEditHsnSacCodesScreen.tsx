/*
 * Shows a form for one HSN or SAC code and sends it through its presenter, as a new code or as a
 * change to the one in `initialData`. The switch sets the kind, which picks the texts, the check's
 * message and the kind that is saved. Tapping the rate loads the taxes, and the popup opens once
 * there are some to choose from. After a save the opener is told, if its list is of the same kind,
 * and the screen closes.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView } from '@/component/form/TextInputView';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { TaxListPopup } from '@/component/picker/TaxListPopup';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { alert } from '@/platform/alert';
import { HSNSACType } from '../data/productEnums';
import { HsnSacCodesPresenter } from './HsnSacCodesPresenter';

/**
 * Indexed by the kind of code, so each kind needs an entry here with the same four keys. `as
 * const` keeps the keys of the texts as literal types.
 */
const texts = {
  hsn: { add: 'add_hsn', edit: 'edit_hsn', code: 'hsn_code', missing: 'msg_hsn_code_missing' },
  sac: { add: 'add_sac', edit: 'edit_sac', code: 'sac_code', missing: 'msg_sac_code_missing' },
} as const;

/** Adds an HSN or SAC code of the organisation's own, or changes the description and rate of one. */
export function AddEditHsnSacCodesScreen({ route }: ScreenProps<'AddEditHsnSacCodesScreen'>) {
  const { selectedFilterType, initialData, callbackRefresh } = route.params;
  const close = useCloseScreen();
  // Starts as the kind of the list beneath. The switch can change it for a new code, but is
  // disabled for a stored one.
  const [kind, setKind] = useState(selectedFilterType);
  // Kept after the popup closes, so a second tap shows the earlier taxes at once while they load
  // again.
  const [taxes, setTaxes] = useState<Tax[]>([]);
  // The user wants the popup. It becomes visible when there are taxes too, so it never opens
  // empty.
  const [choosing, choose] = useState(false);

  const [presenter, work] = usePresenter(HsnSacCodesPresenter, {
    showTaxes({ content }, cached) {
      setTaxes(content ?? []);
      // An empty cached copy proves nothing, as the answer of the service may still bring taxes.
      // There is also nothing to tell a user who has closed the popup meanwhile.
      if (content?.length || cached || !choosing) return;
      choose(false);
      alert(strings('Error'), strings('msg_no_tax'));
    },
    // A SAC code that was added from the HSN list closes the screen without a callback, as that
    // list couldn't show it.
    onSaved(body) {
      // The list beneath holds the other kind.
      if (body.filterType === selectedFilterType) callbackRefresh(body);
      close();
    },
  });
  // `taxCode` starts empty even for a stored code, since `initialData` is asked for the rate
  // alone. It serves to mark the chosen tax in the popup.
  const form = useForm({
    start: { code: initialData?.code ?? '', description: initialData?.description ?? '', gstRate: initialData?.gstRate ?? 0, taxCode: '' },
    checks: { code: required(strings(texts[kind].missing)), description: required(strings('msg_description_missing')) },
    faults: 'alert',
    alertTitle: strings('Error'),
    // `taxCode` is left out of what is sent: the rate is what gets stored. The second argument
    // tells a change from a creation.
    send: ({ code, description, gstRate }) => presenter.save({ filterType: kind, data: { code, description, gstRate } }, !!initialData),
  });

  return (
    <ScreenFrame title={strings(texts[kind][initialData ? 'edit' : 'add'])} work={work} rightButtonIconName="done" onRightButtonClick={form.submit}>
      <FormScroll form={form} style={styles.page}>
        <TextInputView
          {...form.field('code')}
          placeholder={strings(texts[kind].code)}
          required
          isSingleLine
          keyboardType="number-pad"
          editable={!initialData}
          testID="HsnSacCode"
        />
        <TextInputView
          {...form.field('description')}
          placeholder={strings('description')}
          required
          numberOfLines={3}
          autoCapitalize="sentences"
          testID="HsnSacDescription"
        />
        <MultiTextSwitchView
          leftText={strings('title_hsn')}
          rightText={strings('title_sac')}
          isSwitched={kind === HSNSACType.SAC}
          onValueChange={(isSac) => setKind(isSac ? HSNSACType.SAC : HSNSACType.HSN)}
          disabled={!!initialData}
          testIdPrefix="hsnSac"
        />
        <SelectTextView
          label={strings('Tax Rate')}
          value={`${strings('gst')} ${form.values.gstRate}%`}
          onClick={() => {
            // Set before the load, because `showTaxes` reports an empty answer only while this is
            // set.
            choose(true);
            presenter.getAllTaxes();
          }}
          testIdPrefix="gstRate"
        />
      </FormScroll>
      <TaxListPopup
        visibility={choosing && taxes.length > 0}
        isBoth
        dataSource={taxes}
        taxCode={form.values.taxCode}
        onTaxSelected={({ code, percent }) => {
          // Both change together, so that the marked tax and the rate agree: choosing "GST 18%"
          // puts 18 into `gstRate`.
          form.change({ taxCode: code, gstRate: percent });
          choose(false);
        }}
        onPickerClosed={() => choose(false)}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { padding: dimension.horizontalDefault },
});
