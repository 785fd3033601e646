/*
 * Lays out sections of options as menu rows in a sheet. The caller owns the sections: passing some
 * opens the sheet, and onClose is expected to empty them. Titles serve as keys, so they must
 * differ among the sections, and option titles within a section.
 */
import { StyleSheet, View } from 'react-native';
import { MenuRow } from '@/component/list/MenuRow';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';

export interface OptionsSection {
  title: string;
  options: { title: string; action(): void }[];
}

/** A sheet of options under titles. It shows while there are sections, and closes before an option acts. */
export function SectionsOptionsAlert({ sections, onClose }: { sections: OptionsSection[]; onClose(): void }) {
  return (
    <Sheet visibility={sections.length > 0} onClose={onClose} label={sections[0]?.title}>
      {sections.map(({ title, options }) => (
        <View key={title}>
          <AppText kind="heading" role="heading" style={styles.title}>
            {title}
          </AppText>
          {options.map((option) => (
            <MenuRow
              key={option.title}
              text={option.title}
              end={null}
              onPress={() => {
                // Closing comes first, so an action that opens something else doesn't do so under
                // this sheet. The option is held by this handler and outlives the emptied
                // sections.
                onClose();
                option.action();
              }}
            />
          ))}
        </View>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { padding: dimension.horizontalDefault, paddingBottom: dimension.verticalSmall },
});
