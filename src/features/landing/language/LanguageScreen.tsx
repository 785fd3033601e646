/*
 * Lists the languages as radio rows and marks the one in force by its index in `languages`. The
 * stored code is looked up once, after the first drawing. A press on another row stores its code,
 * switches the locale, moves the mark and restarts the app, in that order.
 */
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Flag } from '@/component/picture/Flag';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { languages } from '@/core/constants/languages';
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { displayError } from '@/core/errors/showErrors';
import { getCurrentAppLanguageCode, setLocal, strings } from '@/core/localisation/strings';
import { getTestProps } from '@/core/screen/testProps';
import { PreferenceKeys } from '@/core/session/storedSession';
import { dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { preferences } from '@/platform/preferences';

/** The language of the app's texts. Choosing another one starts the app anew, so that every text is in it. */
export function LanguageScreen() {
  // An index into `languages`, not a code. Until the stored code has been read, the first language
  // is marked.
  const [selected, select] = useState(0);

  // A code that isn't offered gives -1, which `Math.max` turns into 0: for a stored 'ar' the first
  // row is marked, and pressing that row then changes nothing.
  useEffect(() => {
    getCurrentAppLanguageCode((stored) =>
      select(
        Math.max(
          languages.findIndex(({ code }) => code === stored),
          0,
        ),
      ),
    );
  }, []);

  async function selectedItem(index: number) {
    const code = languages[index]?.code;
    // Pressing the marked row must not restart the app. The check of `code` covers an index
    // outside the list.
    if (index === selected || !code) return;
    try {
      await preferences.set(PreferenceKeys.LANGUAGE_CODE, code);
    } catch {
      // Nothing has changed yet when storing fails: locale and mark stay as they were, and the app
      // isn't restarted only to come up in the old language.
      return displayError(getFallbackErrorMessageByCode(-1));
    }
    await setLocal(code);
    select(index);
    // Comes last, since what runs after a restart can't be relied on.
    device.restart();
  }

  return (
    <ScreenFrame title={strings('language')}>
      <FlatList
        data={languages}
        extraData={selected}
        keyExtractor={({ code }) => code}
        initialNumToRender={languages.length}
        contentContainerStyle={styles.list}
        renderItem={({ item: { code, name, englishName, country }, index }) => (
          <ListRow role="radio" aria-checked={index === selected} onPress={() => selectedItem(index)} {...getTestProps(`languageItem_${code}`)}>
            <Flag country={country} size={28} />
            <View style={styles.names}>
              <AppText kind="choice">{name}</AppText>
              <AppText kind="detail" tone="secondary" style={styles.englishName}>
                {englishName}
              </AppText>
            </View>
            <ChoiceMark shape="radio" chosen={index === selected} />
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  list: { ...pageColumn, paddingVertical: dimension.verticalSmall },
  names: { flex: 1 },
  englishName: { marginTop: 2 },
});
