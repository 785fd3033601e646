import { ChangePasswordApiClient } from './ChangePasswordApiClient';

export class ChangePasswordRepo {
  private readonly client = new ChangePasswordApiClient();

  changePassword(oldPassword: string, newPassword: string) {
    return this.client.changePassword(oldPassword, newPassword);
  }
}
