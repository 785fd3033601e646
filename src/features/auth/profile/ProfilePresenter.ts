/*
 * Loads the user and the tenants for the account page, deletes the account and changes its
 * picture, reporting to the page through `ProfileView`. Deletion starts at `proveDeletion`, which
 * either goes straight to `deleteAccount` or has the view ask for the password first. A new
 * picture is shown, made smaller if need be, and then uploaded. The shared `TokenManager` tells
 * who is signed in.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { parseHttpError } from '@/core/errors/httpErrors';
import { displayError } from '@/core/errors/showErrors';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { choosePicture } from '@/core/files/pickPicture';
import { Presenter } from '@/core/screen/Presenter';
import type { User } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import type { OrganisationEntry } from '@/features/landing/data/records';
import type { Picture } from '@/platform/pictures';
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
  askForPassword(): void;
}

/** A failure says nothing: the home, which loads the same, has told of it. */
const quietly = { loader: 'never', onError: 'silent' } as const;

export class ProfilePresenter extends Presenter<ProfileView> {
  private readonly dashboard = new DashboardRepository();
  private readonly profile = new ProfileRepository();
  private readonly auth = new AuthRepository();
  private readonly session = TokenManager.shared();

  getUserDetails() {
    // The view's function is handed over without its object, so an implementation shouldn't count
    // on `this`.
    this.load(() => this.dashboard.getUserDetails(), this.view.showUserDetails, { ...quietly, catchesUp: true });
  }

  getUserTenants() {
    // An answer without a list becomes an empty one, so the view always gets an array.
    this.load(
      () => this.dashboard.getUserTenants(),
      (tenants) => this.view.showUserTenants(tenants ?? []),
      { ...quietly, key: 'tenants' },
    );
  }

  async isSocialLoginStatusEnabled() {
    // The setting is stored as text. A missing value or a failed read counts as false.
    const status = await preferences.get(AppConstants.LocalStorageKeys.SocialLoginStatus).catch(() => null);
    return status === 'true';
  }

  /** Accounts of Google and Apple have no password to confirm anything with. */
  async proveDeletion() {
    // The result isn't used directly: the user is read from the session again below, so this call
    // matters for what it leaves there.
    if (!this.session.getIamUser())
      await this.send(async () => (await this.dashboard.getIAMUserDetails()) ?? parseHttpError(), undefined, { onError: 'silent' });
    // A user who is still unknown has no `socialAuth` either and is asked for the password, so a
    // failed lookup never deletes anything by itself.
    if (this.session.getIamUser()?.socialAuth) await this.deleteAccount('', true);
    else this.view.askForPassword();
  }

  deleteAccount(password: string, isSocialLogin: boolean) {
    return this.send(
      () => this.auth.deleteAccount(password, isSocialLogin),
      () => endSession({ accountDeleted: true }),
      { onError: displayError },
    );
  }

  async changePicture() {
    const image = await choosePicture('library');
    if (!image) return;
    // Shown before the picture is compressed and sent, so the user needn't wait for either.
    this.view.showPicture(image.uri);
    const id = this.session.getZelkUser()?.id;
    // Compares with undefined, so an id of 0 would still count. Without an id there is no one to
    // store the picture for.
    if (id === undefined) return;
    // Only a picture above the limit is compressed; one of exactly `FILE_SIZE_1MB` goes out as it
    // is. If compressing fails, `small` is undefined and the view says that the picture can't be
    // read.
    const small = image.fileSize > FILE_SIZE_1MB ? await getCompressedImagePromise(image, FILE_SIZE_1MB).catch(() => undefined) : image;
    if (small) await this.uploadImage(small, String(id));
    else this.view.showPictureUnreadable();
  }

  private uploadImage(image: Picture, userId: string) {
    return this.send(() => this.profile.uploadFile(image, userId, 'PROFILE'), undefined, { key: image.uri, loader: 'never' });
  }
}
