import { FormScroll } from '@/component/form/FormScroll';
import { TextRow } from '@/component/form/TextRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { showRefusal } from '@/core/errors/showErrors';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { Result } from '@/core/network/result';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { settingsStyles } from '../settingsStyles';
import { MasterDataFormPresenter } from './MasterDataFormPresenter';

interface SmallFormProps<Values> {
  title: TextKey;
  isNew: boolean;
  start: Values;
  /** From the top down. Their keys are also the ends of their test ids. */
  fields: { [Name in keyof Values]: { label: TextKey; isSingleLine?: boolean } };
  /** The first that fails is shown, in an alert. */
  checks: { [Name in keyof Values]?: (value: Values[Name]) => string | false };
  /** Under "alert" a refused save is told like a failed check; under "Error" like every other failure. */
  alertTitle: 'alert' | 'Error';
  save(values: Values): Promise<Result<unknown>>;
  callback?(): void;
}

/** A form of a few texts, which are sent as they were typed. */
export function SmallForm<Values extends Record<string, string | number>>({
  title,
  isNew,
  start,
  fields,
  checks,
  alertTitle,
  save,
  callback,
}: SmallFormProps<Values>) {
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(MasterDataFormPresenter, { onSaved: close });
  const form = useForm<Values>({
    start,
    checks,
    faults: 'alert',
    alertTitle: strings(alertTitle),
    send: (values) => presenter.save(isNew, () => save(values), callback, alertTitle === 'alert' ? showRefusal : undefined),
  });
  const submit = useSingleTap(form.submit);

  return (
    <ScreenFrame title={strings(title)} work={work} rightButtonTextName={strings('save')} onRightButtonClick={submit}>
      <FormScroll form={form} style={settingsStyles.form}>
        {Object.entries(fields).map(([name, { label, isSingleLine }]) => (
          <TextRow
            key={name}
            label={strings(label)}
            value={String(form.values[name])}
            onChange={(text) => form.change({ [name]: text } as Partial<Values>)}
            multiline={!isSingleLine}
            testID={`textInputView${name}`}
          />
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}
