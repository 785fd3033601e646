import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { CRMRepository } from '../data/CRMRepository';
import type { Pipeline } from '../data/records';

interface PipelineView {
  showPipelines?(pipelines: Pipeline[]): void;
  showPipeline(pipeline: Pipeline): void;
}

const options = { key: 'pipelines', onError: displayError, catchesUp: true } as const;

/** Of the board and of a stage's list. */
export class PipelinePresenter extends Presenter<PipelineView> {
  private readonly repository = new CRMRepository();

  /** Only the opening takes the cached copy: later it may be older than what is shown. */
  loadNewData({ opening = false } = {}) {
    this.load<Pipeline[]>(
      (showCached) => this.repository.getPipeline(opening ? showCached : undefined),
      (pipelines) => this.view.showPipelines?.(pipelines),
      options,
    );
  }

  loadPipelineData(id: number) {
    this.load(() => this.repository.getPipelineById(id), this.view.showPipeline, options);
  }

  /** Its deals were handed over. */
  keepPipeline(id: number) {
    this.load(() => this.repository.getPipelineById(id), this.view.showPipeline, { ...options, catchesUp: 'only' });
  }
}
