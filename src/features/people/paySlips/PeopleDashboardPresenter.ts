/*
 * Loads the signed-in employee's pay stubs and opens one as a document. The first part is a chain:
 * the employee's answer gives the tenant id, and the tenant's answer starts the request for the
 * summary that the view shows. Ids and names kept from those answers are used again when a pay
 * slip is opened, so `getCurrentEmployee` has to run first.
 */
import { COUNTRY_CODE_SG } from '@/core/constants/gridItems';
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { fileNameFor } from '@/core/files/fileNames';
import { OpenFileManager } from '@/core/files/OpenFileManager';
import { failed } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { PeopleId, PeopleTenant, PeopleUser } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { PayrollRepository } from '../data/PayrollRepository';
import type { PaystubPrintInfo, Paystubs } from '../data/peopleRecords';
import { confirmPeopleTenant } from '../data/peopleTenant';

export class PeopleDashboardPresenter extends Presenter<{ showUserPaystubSummary(answer: Paystubs): void }> {
  private readonly repository = new PayrollRepository();
  private employeeId: PeopleId = '';
  private user?: Pick<PeopleUser, 'firstName' | 'lastName'>;
  private tenantInfo?: PeopleTenant;

  getCurrentEmployee() {
    const showUserSummary = (user?: PeopleUser) => {
      if (!user) return;
      this.user = user;
      // Set before the tenant is requested, because the requests that follow the tenant's answer
      // read this field.
      this.employeeId = user.userId ?? '';
      this.getTenantInfo(user.tenantId);
    };
    this.load(() => this.repository.getCurrentEmployee(), showUserSummary, { key: 'employee' });
  }

  openPayslip(paystubId: string) {
    const getPrintInfo = async () => {
      const employer = await confirmPeopleTenant();
      if (!employer.success) return employer;
      // Confirming can succeed while the session still holds no tenant id. That case becomes a
      // failure with the fallback text for 404, and no print request is made.
      if (!TokenManager.shared().getPeopleTenant()?.tenantId) return failed(getFallbackErrorMessageByCode(404));
      return this.repository.getUserPayStubList(this.employeeId, paystubId, this.tenantInfo?.tenantId);
    };
    return this.send(getPrintInfo, (print) => this.getPeoplePrintTemplate(print));
  }

  private getTenantInfo(tenantId?: PeopleId) {
    const retrieveTenantInfo = ({ tenant }: { tenant?: PeopleTenant | null }) => {
      if (!tenant) return;
      this.tenantInfo = tenant;
      // Runs beside the summary, which doesn't wait for it. It just refreshes the names used in
      // the file name.
      if (tenant.countryCode === COUNTRY_CODE_SG) this.getUserInfo();
      this.load((showCached) => this.repository.getPaystubSummaryByEmployee(this.employeeId, showCached), this.view.showUserPaystubSummary);
    };
    this.load(() => this.repository.getTenantInfo(tenantId), retrieveTenantInfo, { key: 'tenant' });
  }

  private getUserInfo() {
    this.load(
      () => this.repository.getUserInfo(this.employeeId),
      ({ user }) => {
        // An answer without a user keeps the names from the employee's answer.
        this.user = user ?? this.user;
      },
      { key: 'user', loader: 'never' },
    );
  }

  private async getPeoplePrintTemplate({ code, defaultTemplateMapping }: PaystubPrintInfo) {
    const fileName = fileNameFor(`Payslip_${this.user?.firstName ?? ''}_${this.user?.lastName ?? ''}`);
    const saved = await this.repository.getPeoplePrintTemplate(code, defaultTemplateMapping?.templateId, fileName);
    // The document may arrive after the screen has closed; then it is saved but not opened.
    if (saved.success && this.isOpen) new OpenFileManager().openFile(saved.data);
    return saved;
  }
}
