import { Secret, TOTP } from 'otpauth';
import { settings } from '@/core/settings';
import { networkTime } from '@/platform/networkTime';

const period = 30;

export interface OneTimeCode {
  code: string;
  /** For how many seconds each code holds. */
  period: number;
  /** Seconds until the next one. */
  remaining: number;
}

/** The code that belongs to a base32 secret at a time in milliseconds; none if the secret is no such text. */
export function otpGenerate(secret: string, time: number): OneTimeCode | undefined {
  try {
    const key = Secret.fromBase32(secret);
    if (!key.bytes.length) return;
    const code = new TOTP({ secret: key, algorithm: 'SHA1', digits: 8, period }).generate({ timestamp: time });
    return { code, period, remaining: period - (Math.floor(time / 1000) % period) };
  } catch {} // not base32
}

/** Hands over the code of this moment, by the network's clock. */
export async function otpGenerator(secret: string, callback: (code?: string) => void) {
  callback(otpGenerate(secret, await networkTime.now(settings.NETWORK_TIME_URL))?.code);
}
