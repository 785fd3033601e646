import type { DocumentType } from '@/core/constants/AppModules';
import { documentDesigns } from '../DocumentDesign';
import type { ApprovalRules } from './ApprovalRule';
import { userEmail } from './rules';

/** The rules of a type, and whether the first of them names the user. Rules that didn't load stay absent: the editor then asks for them itself. */
export function approvalOf(type: DocumentType, all: ApprovalRules) {
  const isOfType = ({ field_type }: { field_type?: string }) => field_type === documentDesigns[type].serverType;
  const approvalConditions = all?.filter(({ fields }) => fields?.some(isOfType));
  const authors = approvalConditions?.[0]?.fields?.find(isOfType)?.approvalFor?.split(',');
  return { approvalConditions, draftFlag: !!authors?.some((author) => author === userEmail()) };
}
