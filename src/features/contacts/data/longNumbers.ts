// Indonesia's NIK has 16 digits, more than a JavaScript number holds, yet the server speaks it and the NPWP as JSON numbers.
// So they are texts within the app, and gain and lose their quotes in the JSON text itself.

export const quoteLongNumbers = (json: string) => json.replace(/("(?:nik|npwp)Number"\s*:\s*)(\d+)(?=\s*[,}])/g, '$1"$2"');

/** A JSON number has no leading zeros. */
export const unquoteLongNumbers = (json: string) => json.replace(/("(?:nik|npwp)Number":)"0*(\d+)"/g, '$1$2');
