/*
 * Opens the form for the chosen type of document, and later either stores the changed template or
 * puts the finished page out. Opening decides which of the two applies: a selection with an output
 * brings a document and an option along, one without is for designing. Printing and sharing work
 * from a picture of the page on screen, so the page has to be mounted first.
 */
import type { View } from 'react-native';
import { ShareUtils } from '@/core/files/ShareUtils';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { device } from '@/platform/device';
import { files } from '@/platform/files';
import { pdf } from '@/platform/pdf';
import { pictures } from '@/platform/pictures';
import { snapshot } from '@/platform/snapshot';
import { DocTemplateManager, getTenantInfo, type PageData } from './DocTemplateManager';
import { type DesignerOption, takeDesignerSelection } from './selection';
import { readTemplate, storeTemplate, type Template } from './template';

export interface OpenedForm {
  manager: DocTemplateManager;
  template: Template;
  /** Both are absent while designing. */
  option?: DesignerOption;
  data?: PageData;
}

export class DocumentDesignerPresenter extends Presenter<{ showForm(form: OpenedForm): void; onSaved(): void }> {
  /**
   * Without a selected organisation this is an empty object, and templates are then read and
   * stored with an undefined tenant id.
   */
  private readonly tenant = TokenManager.shared().getSelectedTenant() ?? {};

  open(width: number) {
    this.load(async () => {
      const { designerType, output } = await takeDesignerSelection();
      const manager = new DocTemplateManager(designerType);
      const saved = await readTemplate({ tenantId: this.tenant.id, designerType });
      // The default fields are laid out for this width only when nothing has been stored; a stored
      // template is used as it is.
      const template = saved ?? { banner: 0, elements: manager.getDefaultTemplateFields(width) };
      return answered<OpenedForm>({ manager, template, option: output?.option, data: output && { record: output.record, tenant: getTenantInfo(this.tenant) } });
    }, this.view.showForm);
  }

  save(designerType: string, template: Template) {
    return this.logged(() => storeTemplate({ tenantId: this.tenant.id, designerType }, template).then(this.view.onSaved));
  }

  /** iPhones print from their share sheet. */
  putOut(page: View, option: DesignerOption) {
    return this.logged(async () => {
      const picture = await snapshot(page, { format: 'jpg', quality: 0.9 });
      const sharing = new ShareUtils();
      // The PDF is given the picture's own size, so the picture has to be measured first.
      if (option === 'SHARE' || device.system === 'ios') return sharing.sharePdf(await pdf.fromPicture(picture, await pictures.size(picture)), 'Pdf');
      return sharing.printDocument(`<div><img src="data:image/jpeg;base64,${await files.base64(picture)}" style="width: 100%"></div>`);
    });
  }

  private logged(work: () => Promise<unknown>) {
    // A failure is written to the console and turned into an empty answer, so `send` doesn't see
    // it. After a failed store `onSaved` isn't called, as it hangs on the store's success.
    return this.send(async () => answered(await work().catch(console.warn)));
  }
}
