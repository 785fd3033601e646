/*
 * Shows the controls under the page while a form is being designed. What appears follows from the
 * editor's state: options for the selected element, a strip of banners or system fields when a
 * popup is open, and the tab bar unless the user is typing. The controls keep no state of their
 * own. A press calls the editor, and the state that comes back decides what is drawn next, here
 * and on the page alike.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { labelLines, strings, type TextKey } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type DesignerEditor, type DesignerState, palette } from './DesignerEditor';
import { Banner, banners } from './drawings';
import type { PageElement } from './template';

/**
 * The first four of these differ in kind from the last two only in where they lead: image, text,
 * signature and watermark act on the form at once, while banner and system fields pass no element
 * to `select` and name a popup to open instead. The id serves as React key and test id and isn't
 * translated, so it can stay the same when captions change.
 */
const tabs: [id: string, caption: TextKey, icon: IconName, action: (editor: DesignerEditor) => void][] = [
  ['Image', 'designer_tab_image', 'image', (editor) => editor.addPicture(false)],
  ['Text', 'designer_tab_text', 'text-fields', (editor) => editor.addLabel('Text')],
  ['Signature', 'designer_tab_signature', 'gesture', (editor) => editor.switchSignature()],
  ['Watermark', 'designer_tab_watermark', 'branding-watermark', (editor) => editor.addPicture(true)],
  ['Banner', 'designer_tab_banner', 'panorama', (editor) => editor.select(undefined, 'banner')],
  ['Sys-Fields', 'designer_tab_fields', 'tag', (editor) => editor.select(undefined, 'systemFields')],
];

/** Below the page: the options of what is selected, over the tab bar. */
export function DesignerTools({ editor, state, systemFields }: { editor: DesignerEditor; state: DesignerState; systemFields: string[] }) {
  // `popup` has two outcomes here: "banner" shows the banners, and any other value that isn't
  // empty shows the system fields. A third kind of popup would need its own branch.
  const { template, currentId, popup, typing } = state;
  // Nothing is found when nothing is selected or when the id no longer belongs to an element, and
  // the options then disappear without further handling.
  const current = template.elements.find(({ id }) => id === currentId);
  // The popup's name is the key of its scroll view, so going from banners to fields mounts a new
  // one that starts at its beginning. Banners are stored by index from 0 but announced from 1:
  // index 2 is read out as number 3. The tokens offered already carry the name of the document
  // type, which is the spelling the page looks them up by.
  return (
    <View style={styles.tools}>
      {current && <Options element={current} editor={editor} />}
      {popup && (
        <View style={styles.row}>
          <ScrollView horizontal key={popup} contentContainerStyle={styles.choices}>
            {popup === 'banner'
              ? [...banners.keys()].map((index) => (
                  <Touchable
                    key={index}
                    aria-label={strings('designer_banner', { number: index + 1 })}
                    onPress={() => editor.setBanner(index)}
                    style={[styles.choice, index === template.banner && styles.chosen]}
                  >
                    <Banner index={index} style={styles.thumbnail} />
                  </Touchable>
                ))
              : systemFields.map((token) => (
                  <Touchable key={token} onPress={() => editor.addLabel(token, token)} style={styles.token} testID={`designerField_${token}`}>
                    <AppText kind="detail">{token}</AppText>
                  </Touchable>
                ))}
          </ScrollView>
          <Touchable onPress={() => editor.select()} style={styles.close}>
            <AppText kind="label" tone="error">
              {strings('icon_close')}
            </AppText>
          </Touchable>
        </View>
      )}
      {/* The keyboard needs its room. */}
      {!typing && (
        <View style={[styles.row, styles.tabBar]}>
          {tabs.map(([id, caption, icon, action]) => (
            <Touchable key={id} onPress={() => action(editor)} style={styles.tab} testID={`designerTab_${id}`}>
              <Icon name={icon} size={26} color={colors.purple} />
              <AppText kind="tiny" numberOfLines={labelLines()} style={styles.caption}>
                {strings(caption)}
              </AppText>
            </Touchable>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Size and deletion apply to both kinds of element. A label adds bold, italic, typing and a row of
 * colours; a picture gets a button to choose another one. Each press hands over the element as it
 * was last rendered, together with just the properties to change.
 */
function Options({ element, editor }: { element: PageElement; editor: DesignerEditor }) {
  // `isOn` is given only for options that can be on or off; left out, the button is never marked.
  // The test id comes from the icon, so two options with the same icon couldn't be told apart.
  const option = (name: IconName, label: string, onPress: () => void, isOn?: boolean) => (
    <IconButton
      name={name}
      label={label}
      onPress={onPress}
      color={colors.purple}
      style={[styles.choice, isOn && styles.chosen]}
      testID={`designerOption_${name}`}
    />
  );
  // Only labels have text styles, so the kind is checked before the style is read. The result both
  // marks the button and picks the opposite value for the next press: a bold label is sent
  // "normal".
  const isBold = element.kind === 'label' && element.textFontWeight === 'bold';
  const isItalic = element.kind === 'label' && element.textFontStyle === 'italic';
  // The colour itself is the key, so the palette must not hold the same one twice. A swatch is
  // marked when its text equals the label's colour exactly; a label in a colour outside the
  // palette leaves them all unmarked.
  return (
    <>
      <View style={styles.row}>
        {option('remove', strings('designer_smaller'), () => editor.resize(element, -1))}
        {option('add', strings('designer_larger'), () => editor.resize(element, 1))}
        {element.kind === 'label' ? (
          <>
            {option('format-bold', strings('designer_bold'), () => editor.change(element, { textFontWeight: isBold ? 'normal' : 'bold' }), isBold)}
            {option('format-italic', strings('designer_italic'), () => editor.change(element, { textFontStyle: isItalic ? 'normal' : 'italic' }), isItalic)}
            {option('keyboard', strings('designer_type'), () => editor.type(element))}
          </>
        ) : (
          option('photo-library', strings('designer_choose_picture'), () => editor.pickPicture(element))
        )}
        {option('delete-outline', strings('delete'), () => editor.remove(element))}
      </View>
      {element.kind === 'label' && (
        <View style={styles.row}>
          {palette.map((color, index) => (
            <Touchable
              key={color}
              aria-label={index ? color : 'red'}
              onPress={() => editor.change(element, { textFontColor: color })}
              style={[styles.choice, color === element.textFontColor && styles.chosen]}
            >
              <View style={[styles.swatch, { backgroundColor: color }]} />
            </Touchable>
          ))}
        </View>
      )}
    </>
  );
}

/**
 * `choice` has a transparent border of the same width as the visible one in `chosen`, so marking a
 * choice doesn't shift its neighbours. Tabs share the width between 44 and 100 each; at the least
 * width the six need 264.
 */
const styles = StyleSheet.create({
  tools: { borderTopWidth: 1, borderColor: colors.grey4, backgroundColor: colors.background },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', minHeight: 52 },
  choices: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', gap: 6, paddingHorizontal: dimension.horizontalSmall },
  choice: {
    minWidth: 44,
    minHeight: 44,
    padding: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: dimension.border.normal,
  },
  chosen: { borderColor: colors.blue, backgroundColor: colors.lightblue },
  thumbnail: { width: 40, height: 30, borderWidth: 1, borderColor: colors.grey4 },
  swatch: { width: 30, height: 30, borderRadius: 15 },
  token: { justifyContent: 'center', minHeight: 40, paddingHorizontal: 12, borderRadius: 20, backgroundColor: colors.white },
  close: { justifyContent: 'center', minHeight: 44, paddingHorizontal: dimension.horizontalDefault },
  tabBar: { height: 80, backgroundColor: colors.white },
  tab: { flexGrow: 1, flexShrink: 1, minWidth: 44, maxWidth: 100, height: 60, alignItems: 'center', justifyContent: 'center', gap: 4 },
  caption: { textAlign: 'center' },
});
