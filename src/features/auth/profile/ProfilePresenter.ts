import { AppConstants } from '@/core/constants/AppConstants';
import type { BaseException } from '@/core/errors/BaseException';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import type { User } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import type { OrganisationEntry } from '@/features/landing/data/records';
import { type Picture, pictures } from '@/platform/pictures';
import { preferences } from '@/platform/preferences';
import { AuthRepository } from '../data/AuthRepository';
import { endSession } from '../data/endSession';
import { ProfileRepository } from './ProfileRepository';

export interface ProfileView {
  showUserDetails(user: User): void;
  showUserTenants(tenants: OrganisationEntry[]): void;
  /** A picture that has just been chosen, on its way to the server. */
  showPicture(uri: string): void;
  showPictureUnreadable(): void;
  showPictureNotSaved(error: BaseException, retry: () => void): void;
  showAccountNotDeleted(error: BaseException): void;
}

export class ProfilePresenter {
  private readonly dashboard = new DashboardRepository();
  private readonly profile = new ProfileRepository();
  private readonly auth = new AuthRepository();
  private readonly session = TokenManager.shared();

  constructor(private readonly view: ProfileView) {}

  /** A failure says nothing: the home, which loads the same, has told of it. */
  async getUserDetails() {
    const { success, data } = await this.dashboard.getUserDetails();
    if (success) this.view.showUserDetails(data);
  }

  async getUserTenants() {
    const { success, data } = await this.dashboard.getUserTenants();
    if (success) this.view.showUserTenants(data ?? []);
  }

  async isSocialLoginStatusEnabled() {
    const status = await preferences.get(AppConstants.LocalStorageKeys.SocialLoginStatus).catch(() => null);
    return status === 'true';
  }

  /** Accounts of Google and Apple have no password to confirm anything with. */
  async isSocialAccount() {
    if (!this.session.getIamUser()) await this.dashboard.getIAMUserDetails();
    return !!this.session.getIamUser()?.socialAuth;
  }

  async deleteAccount(password: string, isSocialLogin: boolean) {
    const { success, error } = await this.auth.deleteAccount(password, isSocialLogin);
    if (success) return endSession({ accountDeleted: true });
    this.view.showAccountNotDeleted(error);
  }

  async changePicture() {
    // A library that can't be opened is like one that was closed again.
    const [image] = await pictures.pick({ from: 'library', size: 640, quality: 0.5 }).catch(() => []);
    if (!image) return;
    this.view.showPicture(image.uri);
    const id = this.session.getZelkUser()?.id;
    if (id === undefined) return;
    const small = image.fileSize > FILE_SIZE_1MB ? await getCompressedImagePromise(image, FILE_SIZE_1MB).catch(() => undefined) : image;
    if (small) await this.uploadImage(small, String(id));
    else this.view.showPictureUnreadable();
  }

  private async uploadImage(image: Picture, userId: string) {
    const { success, error } = await this.profile.uploadFile(image, userId, 'PROFILE');
    if (!success) this.view.showPictureNotSaved(error, () => this.uploadImage(image, userId));
  }
}
