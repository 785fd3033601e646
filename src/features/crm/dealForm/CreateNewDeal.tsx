/*
 * Draws the form for a deal and sends it on saving. useForm holds the values, their checks and
 * their errors, while the presenter loads the lists to choose from, fills in a stored deal and
 * saves. It answers through the callbacks given to usePresenter, so lists and values arrive
 * separately and in any order. When editing, nothing can be saved until the stored deal is in the
 * form.
 */
import { useState } from 'react';
import { CustomFieldModule } from '@/component/customFields/data/records';
import { checkCustomFields } from '@/component/customFields/data/validation';
import { Caption } from '@/component/form/Caption';
import { CaptionedDateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectionRow } from '@/component/form/SelectionRow';
import { TextRow } from '@/component/form/TextRow';
import { useDecimalText } from '@/component/form/useDecimalText';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ContactView } from '@/component/phoneNumber/ContactView';
import { AppText } from '@/component/text/AppText';
import { getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss, stringToDate } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { retryOf } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { ContactPickerRow } from '../form/ContactPickerRow';
import { OwnershipRows } from '../form/OwnershipRows';
import { OwnFieldRows } from '../form/OwnFieldRows';
import { useOffered } from '../form/useOffered';
import { DealFormPresenter, type DealLists } from './DealFormPresenter';
import { currencyOf, type DealValues, namedChoice, newDealValues, type Phone } from './dealValues';

/** Writes a new deal, or edits a stored one. */
export function CreateNewDeal({ route: { params } }: ScreenProps<'CreateNewDeal'>) {
  const close = useCloseScreen();
  // A list is missing until it has been loaded, which the rows can tell from an empty one.
  const [lists, setLists] = useState<DealLists>({});
  const form = useForm<DealValues>({
    // Only the starting values come from the params here. A stored deal follows later through
    // fill.
    start: () => newDealValues(params),
    checks: {
      dealName: required(strings('deal_name_missing')),
      // Goes by the name and not by the id: a person with an empty name is refused just like none
      // at all.
      assignToContact: (person) => !person?.name && strings('deal_contact_missing'),
      // Holds the save back; its row shows no message.
      dealAmount: (amount) => toAmount(amount) < 0 && 'negative',
      custom_field: checkCustomFields,
    },
  });
  const { values, change } = form;
  // Gets what was typed along with the amount held so far, and its answer is what the form keeps.
  // withOwnPoint is applied only to what is shown, so the held amount stays in the form that
  // toAmount reads.
  const decimalText = useDecimalText();
  const [presenter, work] = usePresenter(
    DealFormPresenter,
    {
      // Merged, because the lists come one by one: with pipelineList held and contactList loaded,
      // both are there afterwards. Replacing the object would empty the rows filled before.
      showLists: (loaded) => setLists((held) => ({ ...held, ...loaded })),
      fill: form.fill,
      change,
      // The caller learns of the save before the screen goes, so it can read its deals again.
      onSaved() {
        params.onDealUpdate(true);
        close();
      },
    },
    (opened) => opened.open(params),
  );
  // Each list has its own key, so a failed one can be loaded again from its row without touching
  // the others.
  const persons = useOffered(lists.contactList, retryOf(presenter, work, 'contactList'));
  const organisations = useOffered(lists.organizationList, retryOf(presenter, work, 'organizationList'));
  // Serves the stage row as well when the stages have no retry of their own, since stages can't be
  // offered without a pipeline.
  const retryPipelines = retryOf(presenter, work, 'pipelines');
  // The id alone tells editing from adding. It is compared with undefined, so an id of 0 would
  // count as editing too.
  const isEdit = params.dealIdToConsider !== undefined;
  // True while the deal to be edited hasn't reached the form. During that time the frame shows the
  // retry for the whole screen; afterwards it is taken out, as the rows offer their own.
  const lacksDeal = isEdit && !values.stored;

  // Code and number change in one step, and storedMobile is cleared with them so that it doesn't
  // remain beside a number typed over it.
  const typePhone = (phone: Phone) => change({ ...phone, storedMobile: undefined });

  const onClickSave = () => {
    // A second tap during a save would send the deal twice, and saving before the stored deal is
    // there would send starting values in its place.
    if (work.loading || work.sending || lacksDeal) return;
    // A name made of spaces, such as "   ", is emptied ahead of the checks, so it counts as
    // missing and the field shows its hint again.
    if (!values.dealName.trim()) change({ dealName: '' });
    // The presenter gets only values that have passed the checks.
    void form.submitTo((checked) => presenter.save(checked));
  };

  // Person, organisation and pipeline are chosen through the presenter, because other fields
  // depend on them. Stage, closing date and amount go straight into the form. A choice that comes
  // back empty is ignored for the first three, but clears the stage. The closing date is kept as
  // toISOString writes it, in UTC, and turned back into a date for display.
  return (
    <ScreenFrame
      title={strings(isEdit ? 'edit_deal' : 'add_deal')}
      work={lacksDeal ? work : { ...work, retry: undefined }}
      inScreenLoader
      rightButtonIconName="done"
      onRightButtonClick={onClickSave}
    >
      <FormScroll form={form}>
        <FormBlock>
          <TextRow {...form.field('dealName')} label={strings('deal_name')} placeholder={strings('deal_name_hint')} testID="dealName" />
          <ContactPickerRow
            label={strings('person')}
            kind="person"
            isContact
            list={persons}
            chosen={values.assignToContact}
            placeholder={strings('select_contact')}
            error={form.errors.assignToContact}
            onChoose={([person]) => person && presenter.onContactSelected({ assignToContact: person }, person)}
            testID="person"
          />
          <Caption text={strings('phone')} shown />
          <ContactView
            countryCode={values.countryCode}
            number={values.mobile}
            delegate={{
              // Choosing the same code again changes nothing. With a number present, the new code
              // counts as typed and goes through typePhone; without one it is only supplemented.
              onCountryCodeSelected(countryCode, mobile) {
                if (countryCode === values.countryCode) return;
                // A code alone is no number yet, so a contact's may still take its place.
                if (mobile) typePhone({ countryCode, mobile });
                else form.supplement(() => ({ countryCode }));
              },
              // The number already held may be reported again. That is no typing, so storedMobile
              // is left alone.
              onMobileNumberEntered: (mobile) => mobile !== values.mobile && typePhone({ countryCode: values.countryCode, mobile }),
            }}
          />
          <TextRow {...form.field('email')} label={strings('email')} placeholder={strings('enter_email_address')} keyboardType="email-address" testID="email" />
          <ContactPickerRow
            label={strings('organization')}
            kind="organization"
            list={organisations}
            chosen={values.organisationContact}
            placeholder={strings(values.organisationContact ? 'select_organisation' : 'select')}
            // Naming the person again takes its message away.
            onChoose={([firm]) => firm && presenter.onContactSelected({ organisationContact: firm, assignToContact: values.assignToContact }, firm)}
            testID="organisation"
          />
        </FormBlock>
        <FormBlock>
          <OwnershipRows users={lists.subOwnerList} retry={retryOf(presenter, work, 'users')} values={values} onChange={change} />
        </FormBlock>
        <FormBlock last>
          <TextRow
            {...form.place('dealAmount')}
            label={strings('deal_value')}
            before={<AppText tone="secondary">{currencyOf(values.stored)}</AppText>}
            value={withOwnPoint(values.dealAmount)}
            onChange={(typed) => change({ dealAmount: decimalText(typed, values.dealAmount, undefined, true) })}
            placeholder={withOwnPoint('0.00')}
            keyboardType="numeric"
            testID="dealAmount"
          />
          <SelectionRow
            label={strings('select_pipeline')}
            sheetLabel={strings('Pipeline')}
            entries={lists.pipelineList?.map(namedChoice)}
            retry={retryPipelines}
            chosen={values.pipeline}
            onChoose={([pipeline]) => pipeline && presenter.setPipeline(pipeline)}
            testID="pipeline"
          />
          <SelectionRow
            label={strings('select_pipeline_stage')}
            sheetLabel={strings('Pipeline Stage')}
            entries={lists.pipelineStageList?.map(namedChoice)}
            retry={retryOf(presenter, work, 'stages') ?? retryPipelines}
            chosen={values.pipelineStage}
            onChoose={([pipelineStage]) => change({ pipelineStage })}
            testID="pipelineStage"
          />
          <CaptionedDateRow
            label={strings('closing_date')}
            value={getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss(values.dueDateServer)}
            icon="date-range"
            iconFirst
            date={stringToDate(values.dueDateServer)}
            onChosen={(date) => change({ dueDateServer: date.toISOString() })}
            testID="closingDate"
          />
          <OwnFieldRows module={CustomFieldModule.DEAL} form={form} isNew={!isEdit} />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
