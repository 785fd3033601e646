import type { BaseException } from '@/core/errors/BaseException';
import { showApiError } from '@/core/errors/showErrors';
import { validateEmail } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';
import { useForm } from './useForm';

interface EmailPageProps {
  title: string;
  message: string;
  submitText: string;
  onBack(): void;
  send(email: string, done: () => void, failed: (error: BaseException) => void): void;
  onSent(email: string): void;
}

/** Asks for an e-mail address that the server will write to. */
export function EmailPage({ send, onSent, ...page }: EmailPageProps) {
  const form = useForm({
    checks: { email: validateEmail },
    send({ email }, end) {
      const done = () => {
        end();
        onSent(email);
      };
      send(email, done, ({ title, message }) => {
        end();
        showApiError(title, message);
      });
    },
  });
  return (
    <FormPage {...page} form={form}>
      <InputRow kind="email" {...form.field('email')} />
    </FormPage>
  );
}
