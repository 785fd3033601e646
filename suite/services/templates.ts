import { bodyOf, type Service } from '../api';
import { pdfOf } from '../engines/pdf';

/** Which looks a document can be printed in, and the printed document. */
export const templatesService: Service = (api, { organisations }) => {
  const printed = (tenantId: number, ...lines: string[]) =>
    new Response(pdfOf([organisations.get(tenantId).name, ...lines]), { headers: { 'content-type': 'application/pdf' } });

  api.post('/v1/template/template-print-info', (c) => {
    const { documentCode, documentType } = bodyOf<{ documentCode: string; documentType: string }>(c);
    return c.json({
      code: documentCode,
      templates: [{ templates: [{ id: 31, module: documentType, name: 'Letter' }] }],
      documentTemplates: [
        { id: 11, appName: documentType, templateName: 'Modern' },
        { id: 12, appName: documentType, templateName: 'Label 4 x 6', pageFormat: 'four_six' },
      ],
    });
  });

  // The template follows the code after an ampersand, not after a question mark.
  api.get('/v1/template/print-info/print-design-doc-by-uid/*', (c) => {
    const [code = '', template = ''] = decodeURIComponent(c.req.path.split('/').pop() ?? '').split('&');
    return printed(c.var.caller.tenantId, `Document ${code}`, template ? `Template ${template.replace('tid=', '')}` : 'Default template');
  });

  api.post('/v1/template/print', (c) => {
    const { documentCode, documentType, templateId } = bodyOf<Record<string, string>>(c);
    return printed(c.var.caller.tenantId, `${documentType} ${documentCode}`, `Template ${templateId}`);
  });
};
