/*
 * Turns a single address field into a whole page: the caller gives the texts, the way back and the
 * request, and `send` runs only with an address that `validateEmail` has let through.
 */
import { useForm } from '@/component/form/useForm';
import { validateEmail } from '../data/validators';
import { FormPage } from './FormPage';
import { InputRow } from './InputRow';

interface EmailPageProps {
  title: string;
  message: string;
  submitText: string;
  onBack(): void;
  send(email: string): Promise<unknown>;
}

/** Asks for an e-mail address that the server will write to. */
export function EmailPage({ send, ...page }: EmailPageProps) {
  const form = useForm({ droppable: true, start: { email: '' }, checks: { email: validateEmail }, send: ({ email }) => send(email) });
  return (
    <FormPage {...page} form={form}>
      <InputRow kind="email" {...form.input('email')} />
    </FormPage>
  );
}
