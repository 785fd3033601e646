/*
 * Shows a form for a new deductee type and its code, both of which are required. Saving submits
 * the form, whose values go to the presenter once the checks are met; onSaved then informs the
 * opener and closes the screen.
 */
import { FormScroll } from '@/component/form/FormScroll';
import { TextInputView } from '@/component/form/TextInputView';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { baseStyles } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { AddDeducteeTypePresenter } from './AddDeducteeTypePresenter';

export function AddDeducteeTypeScreen({ route }: ScreenProps<'AddDeducteeTypeScreen'>) {
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(AddDeducteeTypePresenter, {
    onSaved() {
      // The opener's callback comes before closing, so it is told while this screen is still in
      // place. Both the params and the callback may be absent, and then the screen just closes.
      route.params?.callback?.();
      close();
    },
  });
  const form = useForm({
    start: { type: '', code: '' },
    checks: { type: required(strings('msg_missing_deductee_type')), code: required(strings('msg_missing_deductee_code')) },
    faults: 'alert',
    send: (values) => presenter.saveDeducteeType(values),
  });
  // The save button uses this wrapped function rather than form.submit itself, because a repeated
  // tap would otherwise submit another creation.
  const save = useSingleTap(form.submit, 800);

  return (
    <ScreenFrame title={strings('add_deductee_type')} work={work} rightButtonTextName={strings('save')} onRightButtonClick={save}>
      <FormScroll form={form} style={baseStyles.viewStylePadding}>
        <TextInputView {...form.field('type')} placeholder={strings('deductee_type')} autoCapitalize="words" isSingleLine testID="type" />
        <TextInputView {...form.field('code')} placeholder={strings('deductee_code')} autoCapitalize="characters" isSingleLine testID="code" />
      </FormScroll>
    </ScreenFrame>
  );
}
