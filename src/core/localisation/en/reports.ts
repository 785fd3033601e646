/**
 * Labels the tax reports and their amount columns; as_of needs a {date}, and the gstr38 keys carry
 * the texts of GSTR-3B, so search by key and not by title.
 */
export const reports = {
  as_of: 'As of {date}',
  download_workbook: 'Download the workbook',
  gst_summary: 'GST returns',
  gstr1_title: 'GSTR-1',
  gstr1_subtitle: 'Your sales, by kind of supply',
  gstr38_title: 'GSTR-3B',
  gstr38_subtitle: 'Summary of tax due and input tax credit',
  tax_report: 'Sales tax report',
  gross_amount: 'Gross amount',
  exempt_amount: 'Exempt amount',
  taxable_amount: 'Taxable amount',
  tax_collected: 'Tax collected',
} as const;
