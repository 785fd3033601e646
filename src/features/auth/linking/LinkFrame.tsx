import type { ReactNode } from 'react';
import { strings } from '@/core/localisation/strings';
import { SignInFrame } from '../signIn/SignInFrame';

/** Pages that add a way of signing in to an account. */
export function LinkFrame({ loading, children }: { loading: boolean; children: ReactNode }) {
  const description = `${strings('run_your_business')}\n${strings('email_linking_desc_1')} ${strings('email_linking_desc_2')}`;
  return (
    <SignInFrame title={strings('zelkora')} description={description} loading={loading}>
      {children}
    </SignInFrame>
  );
}
