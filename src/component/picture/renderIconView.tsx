import { Icon, type IconName } from './Icon';

const marks = new Map<string, [icon: IconName, colour: string]>([
  ['cold lead', ['ac-unit', 'deepskyblue']],
  ['warm lead', ['brightness-low', 'orange']],
  ['hot lead', ['whatshot', 'red']],
  ['customer', ['person', 'lightgreen']],
  ['private', ['lock', 'lightgreen']],
  ['team', ['group', 'orange']],
  ['everyone', ['public', 'rgb(46, 121, 247)']],
]);

/** The icon of a CRM label or of who may see a record, and a dot in the given colour for any other name. */
export function renderIconView(name: string, color: string, size: number) {
  const known = name.toLowerCase();
  if (known === 'no label' || ['All', 'Person', 'Organization', 'Organisation'].includes(name)) return null;
  const [icon, ownColor] = marks.get(known) ?? (['fiber-manual-record', color] as const);
  return <Icon name={icon} color={ownColor} size={size} />;
}
