/*
 * Offers the negative stock setting on a screen of its own. Switching on asks for confirmation
 * first, and only a confirmed question reaches the presenter; the screen closes through onAllowed
 * once the save has succeeded.
 */
import { useState } from 'react';
import { FormScroll } from '@/component/form/FormScroll';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { usePresenter } from '@/core/screen/usePresenter';
import { SettingOption } from '../data/settingItems';
import { settingsStyles } from '../settingsStyles';
import { MainSettingPresenter } from './MainSettingPresenter';
import { confirmSwitch, isSwitchedOn } from './settingSwitches';

const setting = SettingOption.NEGATIVE_INVENTORY;

/** Lets stock go below zero, for good. */
export function NegativeInventoryScreen() {
  const close = useCloseScreen();
  // Read once, when the screen opens. A setting that was already on then locks the switch, while
  // one that the user has just moved stays movable, so that after a refusal it can be moved off
  // and on again to repeat the question.
  const [allowed] = useState(() => isSwitchedOn(setting));
  const [on, setOn] = useState(allowed);
  const [presenter, work] = usePresenter(MainSettingPresenter, { onAllowed: close });

  const move = (wanted: boolean) => {
    // The switch moves before the question is answered, and cancelling moves it back. Moving it
    // off only changes this state: nothing is asked or sent.
    setOn(wanted);
    const allow = () => presenter.allowNegativeInventory();
    if (wanted) confirmSwitch(setting, true, allow, () => setOn(false));
  };

  return (
    <ScreenFrame title={strings('negative_inventory')} work={work}>
      <FormScroll style={settingsStyles.form}>
        <SingleTextSwitchView text={strings('enable_negative_inventory')} isSwitched={on} disabled={allowed} onValueChange={move} />
      </FormScroll>
    </ScreenFrame>
  );
}
