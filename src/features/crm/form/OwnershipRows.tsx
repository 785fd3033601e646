import { SelectionRow } from '@/component/form/SelectionRow';
import { strings } from '@/core/localisation/strings';
import type { CrmUserEntry } from '../data/records';
import { type Choice, userChoices, visibilityList } from './choices';

export interface Ownership {
  owner?: Choice;
  subOwners: Choice[];
  visibility?: Choice;
}

interface OwnershipRowsProps {
  /** Missing until they have arrived. */
  users?: CrmUserEntry[];
  /** There while they have failed to load. */
  retry?(): void;
  values: Ownership;
  /** Stands in place of the owner's name. */
  ownerText?: string;
  /** "Done" with nobody ticked leaves no sub-owners; without it they stay. */
  clearable?: boolean;
  onChange(patch: Partial<Ownership>): void;
}

/** Whose a deal or a contact is, and who may see it. */
export function OwnershipRows({ users, retry, values, ownerText, clearable, onChange }: OwnershipRowsProps) {
  const offered = { entries: users && userChoices(users), retry };
  return (
    <>
      <SelectionRow label={strings('Owner')} {...offered} chosen={values.owner} text={ownerText} onChoose={([owner]) => onChange({ owner })} testID="owner" />
      <SelectionRow
        label={strings('sub_owner')}
        {...offered}
        chosen={values.subOwners}
        several
        onChoose={(subOwners) => (clearable || subOwners.length > 0) && onChange({ subOwners })}
        testID="subOwners"
      />
      <SelectionRow
        label={strings('Visibility')}
        entries={visibilityList()}
        chosen={values.visibility}
        onChoose={([visibility]) => onChange({ visibility })}
        testID="visibility"
      />
    </>
  );
}
