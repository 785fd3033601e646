import type { ComponentType } from 'react';
import { conflict } from '@/core/errors/conflicts';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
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
    const show = (answer: Answer) => {
      const groups = this.design.groupsOf(answer);
      if (groups) this.view.showPreview({ days, groups });
    };
    this.load(() => this.design.ask(this.repository, this.rangeOf(days)), show, { key: 'preview', loader: 'always', catchesUp: true });
  }

  /** The server works out anew what it does, so it is only asked to while that is what was shown. */
  confirm({ days, groups }: Preview<Group>) {
    const { ask, groupsOf, send } = this.design;
    const range = this.rangeOf(days);
    const request = async () => {
      const newest = await ask(this.repository, range);
      if (!newest.success) return newest;
      if (!isSameInput(groupsOf(newest.data) ?? groups, groups)) return conflict(strings('depreciation_changed_meanwhile'), strings('changed_meanwhile'));
      return send(this.repository, range);
    };
    if (groups.length && !this.work.get().loading) void this.send<unknown>(request, this.view.onSent);
  }

  private rangeOf([from, to]: Days): DepreciationRange {
    return { assetIds: this.assetIds, startDate: getDateInDDMMYYYYFormat(from), endDate: getDateInDDMMYYYYFormat(to) };
  }
}
