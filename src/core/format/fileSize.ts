/**
 * Divides a count of bytes until its rounded size is below one step or the last unit is reached:
 * 1,048,576 passes 1024.0 KiB and becomes 1.0 MiB.
 */
const units = {
  decimal: { step: 1000, names: ['kB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'] },
  binary: { step: 1024, names: ['KiB', 'MiB', 'GiB', 'TiB', 'PiB', 'EiB', 'ZiB', 'YiB'] },
};

export function humanFileSize(bytes: number, decimalUnits = false, decimals = 1): string {
  const { step, names } = units[decimalUnits ? 'decimal' : 'binary'];
  // Written as given: the decimals don't apply to plain bytes.
  if (Math.abs(bytes) < step) return `${bytes} B`;
  let size = bytes / step;
  let unit = 0;
  // Rounded first, or 1023.96 KiB would be written as 1024.0.
  while (Math.abs(Number(size.toFixed(decimals))) >= step && unit < names.length - 1) {
    size /= step;
    unit++;
  }
  return `${size.toFixed(decimals)} ${names[unit]}`;
}
