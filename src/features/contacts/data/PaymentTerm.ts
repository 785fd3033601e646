/** How many days a customer or a vendor has to pay. */
export interface PaymentTerm {
  id: number;
  termName: string;
  termDays: number;
  /** The server's own terms can't be changed or deleted. */
  systemGenerated?: boolean;
}

/** What is sent to make or change a term. The days may be the digits as typed. */
export interface PaymentTermBody {
  termName: string;
  termDays: number | string;
}

/** What a new contact starts with. Every organisation has it. */
export const defaultPaymentTerm: PaymentTerm = { id: 4, termDays: 30, termName: 'NET 30', systemGenerated: true };
