import { IntroductionScreenApiClient } from './IntroductionScreenApiClient';

export class IntroductionScreenRepository {
  private readonly client = new IntroductionScreenApiClient();

  getMobileFirstTime() {
    return this.client.getMobileFirstTime();
  }
}
