export const goodsForm = {
  fulfill_date: 'Fulfilment date',
  receipt_date: 'Receipt date',
} as const;
