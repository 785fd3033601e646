/*
 * Translates between a deal as the server keeps it and the values that its form edits. A form
 * starts from `newDealValues` or `storedDealValues`, and `dealBody` turns the values back into
 * what is sent. Telephone numbers are split into calling code and national number on the way in
 * and joined again on the way out. The status isn't a form value: it is worked out from the chosen
 * stage, so `dealBody` needs the stages of the deal's pipeline.
 */
import type { CustomFieldInput } from '@/component/customFields/data/records';
import { getCountryInfo } from '@/core/constants/countries';
import { asDay } from '@/core/format/dates';
import { readPhoneNumber } from '@/core/format/phoneNumber';
import { toAmount } from '@/core/format/quantity';
import type { RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import type { CrmContact } from '../data/CrmContact';
import { DealStatus, getDealStatusEnum } from '../data/common';
import type { Deal, DealBody, Named, Stage } from '../data/records';
import { type Choice, typeOfVisibility, userChoice, visibilityOf } from '../form/choices';
import type { Ownership } from '../form/OwnershipRows';

/**
 * `mobile` is the number without its calling code: '+65' and '81234567' are sent as '+6581234567'.
 */
export interface Phone {
  countryCode: string;
  mobile: string;
}

export interface DealValues extends Ownership, Phone {
  /** The deal that is edited, as it was read. */
  stored?: Deal;
  dealName: string;
  assignToContact?: CrmContact | null;
  organisationContact?: CrmContact | null;
  /** Sent until phone, person or organisation is changed: the form can't show a number without a calling code. */
  storedMobile?: string | null;
  email: string;
  /**
   * Text as it stands in the input; `toAmount` converts it when the body is built.
   */
  dealAmount: string;
  /**
   * From a stored deal it comes with an empty title, because the deal holds just the pipeline's
   * id. The presenter fills in the name later.
   */
  pipeline?: Choice;
  pipelineStage?: Choice;
  dueDateServer: string;
  custom_field: CustomFieldInput[];
}

/** A number that is typed without choosing its calling code is one of the organisation's country. */
const noPhone = (): Phone => ({ countryCode: getCountryInfo(TokenManager.shared().getSelectedTenantCountry())?.dial_code ?? '+65', mobile: '' });

/**
 * A number that can't be read ends like a missing one, as an empty `mobile` with the default
 * calling code, and a failing reader doesn't reject the promise.
 */
export async function phoneOf(text?: string | null): Promise<Phone> {
  const none = noPhone();
  const read = await readPhoneNumber(text, none.countryCode).catch(() => undefined);
  return read ? { countryCode: read.countryCode, mobile: read.nationalNumber } : none;
}

export const namedChoice = ({ id, name }: Named): Choice => ({ id, title: name ?? '' });

/** The contact from whose details the form was opened. */
export const openingContact = (params: RouteParams<'CreateNewDeal'>) =>
  params.isTypeOrganizationToConsider ? params.organizationToConsider : params.contactToConsider;

/**
 * The number starts empty even if the contact has one, because `phoneOf` is asynchronous; the
 * presenter fills it in, as it does the owner.
 */
export function newDealValues(params: RouteParams<'CreateNewDeal'>): DealValues {
  const contact = openingContact(params);
  return {
    ...noPhone(),
    dealName: '',
    assignToContact: params.contactToConsider,
    organisationContact: params.organizationToConsider,
    email: (contact?.phone && contact.email) || '',
    subOwners: [],
    visibility: visibilityOf(),
    dealAmount: '',
    pipeline: params.pipelineToConsider,
    pipelineStage: params.pipelineStageToConsider,
    dueDateServer: asDay().toISOString(),
    custom_field: [],
  };
}

/** Without a `phone` it is the stored number that is sent, not what the form shows of it. */
export const storedDealValues = (deal: Deal, phone: Phone = { countryCode: '', mobile: '' }): DealValues => ({
  ...phone,
  stored: deal,
  dealName: deal.name ?? '',
  assignToContact: deal.contact_info,
  organisationContact: deal.organization_info,
  storedMobile: deal.mobile,
  email: deal.email ?? '',
  owner: deal.owner_info ? userChoice(deal.owner_info) : undefined,
  subOwners: (deal.sub_owners_info ?? []).map(userChoice),
  visibility: visibilityOf(deal.visibility_type),
  dealAmount: String(deal.amount ?? ''),
  pipeline: deal.pipeline_id ? { id: deal.pipeline_id, title: '' } : undefined,
  pipelineStage: deal.stage ? namedChoice(deal.stage) : undefined,
  dueDateServer: deal.closing_date || asDay().toISOString(),
  custom_field: deal.custom_field ?? [],
});

/**
 * A stored deal keeps its currency whatever the tenant's is now. An empty code counts as none.
 */
export const currencyOf = (stored?: Deal) => stored?.currency_code || TokenManager.shared().getSelectedTenant()?.currency || undefined;

/** That of the stage, but a stored deal keeps its own while it stays in its stage. Nothing for an open deal. */
function statusOf({ stored, pipelineStage }: DealValues, stages: Stage[]) {
  // Also taken when neither the stored deal nor the form has a stage. A deal won in stage 5 and
  // still there stays won, whatever stage 5 stands for now.
  if (stored && stored.stage?.id === pipelineStage?.id) return getDealStatusEnum(stored.status) || undefined;
  // A stage that is missing from the list gives no outcome, just like one marked 'working'.
  const outcome = stages.find(({ id }) => id === pipelineStage?.id)?.won_lost_status;
  if (outcome === 'won') return DealStatus.WON;
  return outcome === 'lost' ? DealStatus.LOST : undefined;
}

/**
 * Empty texts and ids become undefined. For the number, the stored text comes first, then the
 * typed one with its calling code; a calling code alone is not sent as a number.
 */
export const dealBody = (values: DealValues, stages: Stage[]): DealBody => ({
  id: values.stored?.id,
  name: values.dealName,
  contact_id: values.assignToContact?.id,
  organization_id: values.organisationContact?.id,
  email: values.email || undefined,
  mobile: values.storedMobile || (values.mobile ? values.countryCode + values.mobile : undefined),
  currency_code: currencyOf(values.stored),
  amount: toAmount(values.dealAmount),
  pipeline_id: values.pipeline?.id || undefined,
  closing_date: values.dueDateServer,
  owner_id: values.owner?.id || undefined,
  sub_owner_ids: values.subOwners.map(({ id }) => Number(id)),
  visibility_type: typeOfVisibility(values.visibility),
  stage_id: values.pipelineStage?.id || undefined,
  custom_field: values.custom_field,
  status: statusOf(values, stages),
  contact_name: values.assignToContact?.name ?? undefined,
});
