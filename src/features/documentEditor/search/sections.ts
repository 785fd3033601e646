/** The rows group by group, in the order in which the groups first occur. Exactly two names in `sortPriority` put those groups first. */
export function inSections<Row extends { group?: string }>(rows: Row[], sortPriority?: string[] | null): Row[] {
  const sections = new Map<string, Row[]>();
  for (const row of rows) {
    const section = sections.get(row.group ?? '');
    if (section) section.push(row);
    else sections.set(row.group ?? '', [row]);
  }
  const first = sortPriority?.length === 2 ? sortPriority.map((title) => title.toLowerCase()) : [];
  const rank = (title: string) => (first.includes(title.toLowerCase()) ? first.indexOf(title.toLowerCase()) : first.length);
  return [...sections].sort(([one], [other]) => rank(one) - rank(other)).flatMap(([, section]) => section);
}
