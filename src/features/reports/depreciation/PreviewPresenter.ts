import type { ComponentType } from 'react';
import { conflict } from '@/core/errors/conflicts';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import { noneIfRefused, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { DepreciationRange } from '../data/fixedAssets/fixedAssets';

export type Days = [from: Date, to: Date];

/** What posting and rolling back differ in. */
export interface PreviewDesign<Answer, Group> {
  title: TextKey;
  ask(repository: FixedAssetRepository, range: DepreciationRange): Promise<Result<Answer>>;
  /** Nothing leaves what was shown. */
  groupsOf(answer: Answer): Group[] | null | undefined;
  /** What the screen shows of a group, a text for each entry. */
  entriesOf(group: Group): string[] | null | undefined;
  send(repository: FixedAssetRepository, range: DepreciationRange): Promise<Result<unknown>>;
  Heading?: ComponentType;
  Group: ComponentType<{ group: Group }>;
}

/** The days belong to the rows, so that what is sent is what was shown. */
export interface Preview<Group> {
  days: Days;
  groups: Group[];
}

export interface PreviewView<Group> {
  showPreview(preview: Preview<Group>): void;
  onSent(): void;
}

export class PreviewPresenter<Answer, Group> extends Presenter<PreviewView<Group>> {
  private readonly repository = new FixedAssetRepository();

  constructor(
    view: PreviewView<Group>,
    private readonly design: PreviewDesign<Answer, Group>,
    private readonly assetIds: number[],
  ) {
    super(view);
  }

  preview(days: Days) {
    const ask = () => this.design.ask(this.repository, this.rangeOf(days));
    const renew = (answer: Answer) => {
      const groups = this.design.groupsOf(answer);
      if (groups) this.view.showPreview({ days, groups });
      return groups;
    };
    // Only the days on view catch up, never those whose preview has failed.
    const show = (answer: Answer) => renew(answer) && this.load(ask, renew, { key: 'shown', loader: 'never', catchesUp: 'only' });
    this.load(ask, show, { key: 'preview', loader: 'always' });
  }

  /** The server works out anew what it does, so it is only asked to while that is what was shown. */
  confirm({ days, groups }: Preview<Group>) {
    const { ask, groupsOf, entriesOf, send } = this.design;
    const shownOf = (some: Group[]) => String(some.flatMap((group) => entriesOf(group) ?? []).sort());
    const range = this.rangeOf(days);
    const request = async () => {
      const newest = noneIfRefused(await ask(this.repository, range), undefined);
      if (!newest.success) return newest;
      const now = newest.data && groupsOf(newest.data);
      if (now && shownOf(now) !== shownOf(groups)) return conflict(strings('depreciation_changed_meanwhile'), strings('changed_meanwhile'));
      return send(this.repository, range);
    };
    if (groups.length && !this.work.get().loading) void this.send<unknown>(request, this.view.onSent);
  }

  private rangeOf([from, to]: Days): DepreciationRange {
    return { assetIds: this.assetIds, startDate: getDateInDDMMYYYYFormat(from), endDate: getDateInDDMMYYYYFormat(to) };
  }
}
