/*
 * Draws the rows for the depreciation method, shared by the form of a group and that of an asset.
 * It keeps no state: the values come from the form, and each choice goes back as a patch.
 */
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SheetRow } from '@/component/form/SheetRow';
import { typedRow } from '@/component/form/typedRow';
import { strings } from '@/core/localisation/strings';
import { CONVENTION_METHOD_TYPE, DEPRECIATION_METHOD_TYPE } from '../data/fixedAssets/fixedAssets';
import { conventions, effectiveLife, isStraight, type MethodValues, methods } from './method';

/**
 * Asks for no more than the method's values, so a form with further fields can pass its own values
 * and change function.
 */
export function MethodRows({ values, change }: { values: MethodValues; change(patch: Partial<MethodValues>): void }) {
  const { method, convention, rate } = values;
  // Convention, rate and effective life appear for the methods isStraight accepts. A change of
  // method patches the method alone, so the patch itself clears neither convention nor rate when
  // their rows go. The effective life is worked out from the rate at each render and isn't stored:
  // a rate of 7.5 gives 13.33, which is 100 / 7.5 rounded. Its onChange is empty because the row
  // can't be edited.
  return (
    <>
      <SheetRow
        label={strings('depreciation_method')}
        title={strings('actions')}
        required
        value={method && strings(DEPRECIATION_METHOD_TYPE[method])}
        options={methods}
        nameOf={(option) => strings(DEPRECIATION_METHOD_TYPE[option])}
        isChosen={(option) => option === method}
        onChosen={(option) => change({ method: option })}
        testIdPrefix="depreciationMethod"
      />
      {isStraight(values) && (
        <>
          <SheetRow
            label={strings('convention')}
            title={strings('actions')}
            required
            value={convention && strings(CONVENTION_METHOD_TYPE[convention])}
            options={conventions}
            nameOf={(option) => strings(CONVENTION_METHOD_TYPE[option])}
            isChosen={(option) => option === convention}
            onChosen={(option) => change({ convention: option })}
            testIdPrefix="convention"
          />
          <SelectTextInputView
            {...typedRow}
            label={strings('rate')}
            required
            keyboardType="decimal-pad"
            value={String(rate)}
            onChange={(typed) => change({ rate: typed })}
            testID="DepreciationRate"
          />
          <SelectTextInputView
            {...typedRow}
            label={strings('effective_life')}
            onChange={() => {}}
            value={effectiveLife(rate)}
            editable={false}
            testID="EffectiveLife"
          />
        </>
      )}
    </>
  );
}
