/*
 * Lets the user pick one teammate from a sheet and confirm with the button at the top right. The
 * presenter fills the list when the screen opens, and the choice lives in this component until it
 * is sent. After a transfer a message is shown, and the screen is left through it.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SheetRow } from '@/component/form/SheetRow';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { BookKeeperRecord } from '../data/bookKeeperRecords';
import { TransferOwnerPresenter } from './TransferOwnerPresenter';

/** The owner of a firm hands it to an active teammate. */
export function TransferOwnerScreen({ route: { params } }: ScreenProps<'TransferOwnerScreen'>) {
  const close = useCloseScreen();
  // The state setter doubles as the view method of the same name, so the presenter's answer goes
  // straight into the state.
  const [teammates, showTeammates] = useState<BookKeeperRecord[]>([]);
  const [chosen, setChosen] = useState<BookKeeperRecord>();
  // From the first choice on, leaving counts as losing something unsaved.
  useUnsaved(() => !!chosen);

  // The opener's callback runs before the screen closes. Both it and the params may be absent.
  const leave = () => {
    params?.callback?.();
    close();
  };
  const onTransferred = () => showMessage(strings('transfer_owner_success'), leave);
  // Retry is kept apart from the rest because the sheet uses it to reload its options, while the
  // frame gets what remains. Pressing the button with nobody chosen sends nothing.
  const [presenter, { retry, ...work }] = usePresenter(TransferOwnerPresenter, { showTeammates, onTransferred }, (opened) => opened.getTeammates());

  return (
    <ScreenFrame
      title={strings('transfer_bookkeeper_ownership')}
      work={work}
      rightButtonIconName="done"
      onRightButtonClick={() => chosen && presenter.transferOwner(chosen)}
    >
      <FormScroll>
        <FormBlock spaced last>
          <AppText kind="heading">{strings('transfer_ownership_to')}</AppText>
          <SheetRow
            label={chosen ? (chosen.fullName ?? '') : strings('please_select')}
            title={strings('please_select')}
            options={teammates}
            nameOf={({ fullName }) => fullName ?? ''}
            isChosen={(teammate) => teammate === chosen}
            onChosen={setChosen}
            reload={retry}
            testIdPrefix="owner"
          />
          <AppText kind="detail" tone="secondary" style={styles.details}>
            {strings('transfer_ownership_details')}
          </AppText>
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  details: { marginTop: dimension.verticalDefault, lineHeight: 20 },
});
