/*
 * Fetches a single page of an app's custom fields and hands its rows to the list in display order.
 */
import { CustomFieldRepository } from '@/component/customFields/data/CustomFieldRepository';
import type { CustomFieldApp, CustomFieldDimension } from '@/component/customFields/data/records';
import { ListPresenter } from '@/core/lists/ListPresenter';
import type { Page } from '@/core/lists/PagedList';

const limit = 100;

/**
 * Gives 0 for an active field and 1 for any other, so a difference of two results puts active ones
 * first.
 */
const isInactive = ({ status }: CustomFieldDimension) => Number(status !== 'ACTIVE');
/**
 * Compares code units, not by language: "Z" comes before "a".
 */
const byCharacterCodes = (one: string, other: string) => Number(one > other) - Number(one < other);

/** The first hundred fields of an app: the active ones, then the others, each by their names. */
export class CustomFieldDimensionListPresenter extends ListPresenter<CustomFieldDimension, { appName: CustomFieldApp }> {
  private readonly repository = new CustomFieldRepository();
  protected readonly options = { limit, fixedLimit: true };

  getPage({ appName }: { appName: CustomFieldApp }) {
    return this.repository.getDimensionList(0, limit, appName);
  }

  protected read({ content }: Page<CustomFieldDimension>) {
    // Sorts a copy, as sort would reorder the page's own array. The label decides only between
    // fields of equal standing.
    return { rows: [...(content ?? [])].sort((one, other) => isInactive(one) - isInactive(other) || byCharacterCodes(one.label, other.label)), last: true };
  }
}
