/*
 * Shows the menu of the three kinds of stock work, with titles taken from listDesigns so that menu
 * and list agree. On a phone each row opens StockManagementList with its moduleName. On a tablet a
 * row with a web address opens WebScreen instead.
 */
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { MenuRow } from '@/component/list/MenuRow';
import type { IconName } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { BOOKS_WEB_URL } from '@/features/landing/data/webRoutes';
import { device } from '@/platform/device';
import type { StockKind } from '../data/stockTypes';
import { listDesigns } from './listDesigns';

/**
 * The order here is the order on the screen. The audit has no onTablet, so it opens the app's own
 * list on tablets too.
 */
const entries: { moduleName: StockKind; icon: IconName; onTablet?: string }[] = [
  { moduleName: 'STOCK_TRANSFER', icon: 'local-shipping', onTablet: BOOKS_WEB_URL.STOCK_TRANSFER },
  { moduleName: 'STOCK_ADJUSTMENT', icon: 'compare-arrows', onTablet: BOOKS_WEB_URL.STOCK_ADJUSTMENT },
  { moduleName: 'INVENTORY_AUDIT', icon: 'autorenew' },
];

/** The entry to stock work. Tablets transfer and adjust in the suite's web pages. */
export function StockManagementScreen({ navigation }: ScreenProps<'StockManagementScreen'>) {
  return (
    <ScreenFrame title={strings('Stock Management')}>
      {entries.map(({ moduleName, icon, onTablet }) => (
        <MenuRow
          key={moduleName}
          icon={{ name: icon }}
          text={strings(listDesigns[moduleName].title)}
          onPress={() =>
            device.tablet && onTablet ? navigation.push('WebScreen', { appType: onTablet }) : navigation.navigate('StockManagementList', { moduleName })
          }
        />
      ))}
    </ScreenFrame>
  );
}
