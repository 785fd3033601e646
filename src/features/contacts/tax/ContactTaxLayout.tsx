import { type Ref, useState } from 'react';
import { TaxForm, type TaxFormHandle } from '@/component/TaxForm/TaxForm';
import { TokenManager } from '@/core/session/TokenManager';
import type { Contact, ContactTax } from '../data/Contact';
import { contactTaxLayouts } from './contactTaxLayouts';
import { DefaultTaxInput } from './DefaultTaxInput';

interface ContactTaxLayoutProps {
  ref?: Ref<TaxFormHandle<ContactTax>>;
  /** As it is stored. The section starts from it. */
  contact: Contact;
  /** Told at once when the user chooses India's residency. */
  onDataChanged(changed: { resident: boolean }): void;
}

/** The section of the contact form that the organisation's country decides. */
export function ContactTaxLayout({ ref, contact, onDataChanged }: ContactTaxLayoutProps) {
  const [asked, ask] = useState<string>();
  const code = TokenManager.shared().getTaxComplianceCode();
  if (!code) return null;
  return (
    <TaxForm
      ref={ref}
      layout={contactTaxLayouts[code]}
      record={contact}
      allowEdit
      onChange={({ resident }) => typeof resident === 'boolean' && onDataChanged({ resident })}
      special={{ defaultTax: (input) => <DefaultTaxInput {...input} isAsked={asked === input.field.key} onAsk={() => ask(input.field.key)} /> }}
    />
  );
}
