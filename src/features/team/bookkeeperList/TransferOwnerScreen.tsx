import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { BookKeeperRecord } from '../data/bookKeeperRecords';
import { TransferOwnerPresenter } from './TransferOwnerPresenter';

/** The owner of a firm hands it to an active teammate. */
export function TransferOwnerScreen({ route: { params } }: ScreenProps<'TransferOwnerScreen'>) {
  const close = useCloseScreen();
  const [teammates, showTeammates] = useState<BookKeeperRecord[]>([]);
  const [chosen, setChosen] = useState<BookKeeperRecord>();
  const [isChoosing, setChoosing] = useState(false);

  const leave = () => {
    params?.callback?.();
    close();
  };
  const onTransferred = () => showSingleActionAlertDialog(strings('alert'), strings('transfer_owner_success'), strings('ok'), leave);
  const [presenter, { retry, ...work }] = usePresenter(TransferOwnerPresenter, { showTeammates, onTransferred }, (opened) => opened.getTeammates());

  return (
    <ScreenFrame
      title={strings('transfer_bookkeeper_ownership')}
      onBack={close}
      work={work}
      rightButtonIconName="done"
      onRightButtonClick={() => chosen && presenter.transferOwner(chosen)}
    >
      <FormScroll>
        <FormBlock spaced last>
          <AppText kind="heading">{strings('transfer_ownership_to')}</AppText>
          <SelectTextView
            label={chosen ? (chosen.fullName ?? '') : strings('please_select')}
            iconName="expand-more"
            onClick={retry ?? (() => setChoosing(true))}
            testIdPrefix="owner"
          />
          <AppText kind="detail" tone="secondary" style={styles.details}>
            {strings('transfer_ownership_details')}
          </AppText>
        </FormBlock>
      </FormScroll>
      <BottomActionView
        visibility={isChoosing}
        title={strings('please_select')}
        dataSource={teammates.map((teammate) => ({ name: teammate.fullName ?? '', isSelected: teammate === chosen, teammate }))}
        onItemClicked={({ teammate }) => {
          setChosen(teammate);
          setChoosing(false);
        }}
        onPickerClosed={() => setChoosing(false)}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  details: { marginTop: ThemeConstants.dimension.verticalDefault, lineHeight: 20 },
});
