/*
 * Holds the draft of one custom field and leads it through two steps to the server. Both steps
 * change the draft through functions that get its latest state, and each such change is checked
 * again, so the errors belong to the field shown. Moving between steps is free; only saving looks
 * at the errors and at the modules. Each way out through the presenter or the back button first
 * tells the opener whether data changed, then closes the screen.
 */
import { useState } from 'react';
import type { CustomFieldDimension, SupportedModules } from '@/component/customFields/data/records';
import { type CustomFieldDimensionErrors, validateCustomFieldDimension } from '@/component/customFields/data/validation';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { alert } from '@/platform/alert';
import { settingsStyles } from '../settingsStyles';
import { CheckListAccordion } from './CheckListAccordion';
import { CustomFieldDimensionSavePresenter } from './CustomFieldDimensionSavePresenter';
import { type FieldChange, FieldDetails } from './FieldDetails';
import { buildMenuItem, withFittedDefault, withModule } from './fieldDraft';
import { StepIndicator } from './StepIndicator';

/**
 * These are places in the step indicator's list of labels too, so both must keep the same order.
 */
const [details, modules] = [0, 1];

/** Makes or changes a custom field in two steps: what it is, then where it is offered. The record that it is given stays as it is. */
export function CustomFieldDimensionSaveScreen({ route: { params } }: ScreenProps<'CustomFieldDimensionSaveScreen'>) {
  // Field, errors and step share one state, and an update names only the parts that it changes. No
  // errors are shown at first, as the check runs only with a change.
  const [{ field, errors, step }, update] = useScreenState(() => ({ field: params.customField, errors: {} as CustomFieldDimensionErrors, step: details }));
  const [supported, showSupportedModules] = useState<SupportedModules | null>();
  const close = useCloseScreen();

  // The opener is told first and the screen closed after. Back reports false; a finished save,
  // change of status or deletion reports true.
  const goBackWithResult = (isDataChanged: boolean) => {
    params.onDataChanged({ isDataChanged });
    close();
  };
  const [presenter, work] = usePresenter(
    CustomFieldDimensionSavePresenter,
    { showSupportedModules, onCustomFieldActionFinished: () => goBackWithResult(true) },
    (opened) => opened.getSupportedData(field.appName),
  );
  useEdited(field);

  // The change is applied to the latest field and not to the one of this render, so two changes in
  // quick succession both count. The updated state is returned, which saving relies on.
  const updateCustomField = (change: FieldChange) => update((latest) => checked(change(latest.field)));
  // Runs when an input is left or the step changes, not with each letter typed.
  const fitDefault = () => update((latest) => ({ field: withFittedDefault(latest.field) }));

  // Serves both "Next" and taps on the indicator. It goes either way even with errors in the form,
  // since these are held back at saving.
  const showStep = (wanted: number) => {
    fitDefault();
    update({ step: wanted });
  };

  const save = () => {
    // Reads the field and errors from the update's answer, because those of this render date from
    // before the default was fitted.
    const { field: fitted, errors: found } = updateCustomField(withFittedDefault);
    if (Object.keys(found).length) {
      // The inputs that show errors are on the first step, so a save from the second has to lead
      // back there.
      update({ step: details });
      // The other errors appear at their inputs; the one for the default value is told by an
      // alert.
      if (found.DEFAULT_VALUE) alert(strings('alert'), found.DEFAULT_VALUE);
    } else if (!fitted.modules?.length) alert(strings('missing_information'), strings('custom_field_no_module'));
    else presenter.saveCustomField(fitted);
  };
  // One guard for both steps, or a double tap on "Next" would save.
  const goOn = useSingleTap(() => (step === details ? showStep(modules) : save()));
  // Only a field with an id gets the buttons for deleting and for its status. Deleting asks first,
  // the change of status doesn't.
  const remove = useSingleTap(() => askToConfirm({ title: strings('custom_field_delete_question'), onYes: () => void presenter.deleteCustomField(field) }));
  const changeStatus = useSingleTap(() => presenter.changeStatus(field));

  // The frame is told of no loading and no retry, because what loads are the modules, which only
  // the second step needs. The first can be filled in meanwhile, and the second shows the loader
  // or the retry in its own place.
  return (
    <ScreenFrame
      title={strings('label_title_custom_field')}
      onBack={() => goBackWithResult(false)}
      work={{ ...work, loading: false, retry: undefined }}
      rightButtonTextName={strings(step === details ? 'guideline_next' : 'save')}
      onRightButtonClick={goOn}
      {...(!!field.id && {
        rightButton2IconName: 'delete',
        onRightButton2Click: remove,
        rightButton3IconName: 'highlight-off',
        rightButton3Label: strings(field.status === 'ACTIVE' ? 'deactivate' : 'activate'),
        onRightButton3Click: changeStatus,
      })}
    >
      <StepIndicator labels={[strings('label_add_field_details'), strings('label_create_in_module')]} current={step} onPress={showStep} />
      {step === details ? (
        <FormScroll style={settingsStyles.form}>
          <FieldDetails field={field} errors={errors} onChange={updateCustomField} onInputLeft={fitDefault} />
        </FormScroll>
      ) : work.loading ? (
        <InScreenLoader />
      ) : work.retry ? (
        <TryAgain message={strings('not_loaded')} onPress={work.retry} />
      ) : (
        <FormScroll style={settingsStyles.form}>
          {buildMenuItem(supported, field).map((group) => (
            <CheckListAccordion key={group.title} {...group} onItemChange={(row) => updateCustomField((latest) => withModule(latest, row))} />
          ))}
        </FormScroll>
      )}
    </ScreenFrame>
  );
}

/**
 * Returns the field together with its errors, so one update sets both and they can't drift apart.
 * The step isn't named and stays.
 */
const checked = (field: CustomFieldDimension) => ({ field, errors: validateCustomFieldDimension(field) });
