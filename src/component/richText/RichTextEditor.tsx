/*
 * Keeps an editor and its owner's `content` in step without letting one echo the other. Outside
 * HTML goes through asDocument and enters as the default value or by setValue. The user's edits
 * come out through onChangeHtml, are noted in `held` and handed to onChange, so the same text
 * coming back as `content` is recognised and left alone. Toolbar buttons act on the editor through
 * its ref, and its state reports light them up. A link takes a detour through a popup, which
 * relies on the last reported selection.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { EnrichedTextInput, type EnrichedTextInputInstance, type OnChangeStateEvent } from 'react-native-enriched-html';
import { IconButton } from '@/component/button/IconButton';
import { getLoader } from '@/component/feedback/getLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { asDocument } from '@/component/html/cleanHtml';
import { htmlFont } from '@/component/html/htmlFont';
import { TextInputPopup } from '@/component/sheet/TextInputPopup';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { mayOpen } from '@/platform/linkSchemes';

/**
 * Each `format` is also a key of the editor's state report and the tail of a string key, as in
 * editor_bold, while `toggle` names a method on the editor's ref. The link has none, because it
 * needs an address first.
 */
const tools = [
  { format: 'bold', icon: 'format-bold', toggle: 'toggleBold' },
  { format: 'italic', icon: 'format-italic', toggle: 'toggleItalic' },
  { format: 'underline', icon: 'format-underlined', toggle: 'toggleUnderline' },
  { format: 'unorderedList', icon: 'format-list-bulleted', toggle: 'toggleUnorderedList' },
  { format: 'orderedList', icon: 'format-list-numbered', toggle: 'toggleOrderedList' },
  { format: 'link', icon: 'link', toggle: undefined },
] as const;

const defaultEditorStyle = { ...htmlFont, backgroundColor: ApplicationTheme.primary, color: ApplicationTheme.textPrimary, fontSize: 14, padding: 12 };
const htmlStyle = { a: { color: ApplicationTheme.highlighted } };
/**
 * Made once out here, so that every drawing passes the same array.
 */
const noMentions: string[] = [];

interface RichTextEditorProps {
  /** HTML from anybody: the editor gets it cleaned. */
  content?: string;
  placeholder?: string;
  /** Gets the whole HTML after each of the user's changes. */
  onChange(html: string): void;
}

/** A box for formatted text, under its toolbar. */
export function RichTextEditor({ content = '', placeholder, onChange }: RichTextEditorProps) {
  const { height } = useWindowDimensions();
  const editor = useRef<EnrichedTextInputInstance>(null);
  // The HTML last given to the editor or reported by it, in the form in which the owner knows it.
  const held = useRef(content);
  /** The editor also reports its own rewriting of what it was given, which is no change of the user's. */
  const touched = useRef(false);
  // A ref, so that moving the cursor draws nothing anew.
  const selection = useRef({ start: 0, end: 0, text: '' });
  // Worked out for the first drawing only; later values of `content` reach the editor through
  // setValue.
  const [first] = useState(() => (content ? asDocument(content) : undefined));
  const [ready, setReady] = useState(false);
  const [active, setActive] = useState<OnChangeStateEvent>();
  const [linking, setLinking] = useState(false);

  // In browsers the editor breaks if it is drawn along with a screen that has just been loaded.
  useEffect(() => setReady(true), []);
  // Giving back what it has just reported would move the cursor at every key.
  useEffect(() => {
    // If the user's typing was reported as X, `held` is X, and X coming back as `content` stops
    // here; an owner that clears the text passes an empty string, which differs and is set. A
    // change that arrives before the editor is drawn is caught up when `ready` turns true.
    if (!ready || content === held.current) return;
    held.current = content;
    editor.current?.setValue(asDocument(content));
  }, [content, ready]);

  const apply = (toggle: (typeof tools)[number]['toggle']) => {
    // A button can be pressed before the editor has ever had focus, and onChangeHtml would then
    // drop the change.
    touched.current = true;
    if (toggle) editor.current?.[toggle]();
    else setLinking(true);
  };
  const addLink = (typed: string) => {
    const address = typed.trim();
    // With the cursor at 3 and nothing selected, start and end are both 3 and the typed address
    // becomes the link's text; with 3 to 8 selected, the selected text stays. An address that
    // mayOpen turns down gets https in front.
    const { start, end, text } = selection.current;
    setLinking(false);
    editor.current?.setLink(start, end, start === end ? address : text, mayOpen(address) ? address : `https://${address}`);
  };

  return (
    <View style={styles.box}>
      <View style={styles.toolbar}>
        {ready &&
          tools.map(({ format, icon, toggle }) => (
            <IconButton
              key={format}
              name={icon}
              size={22}
              color={ApplicationTheme.secondary}
              label={strings(`editor_${format}`)}
              onPress={() => apply(toggle)}
              style={active?.[format].isActive && styles.active}
            />
          ))}
      </View>
      <AppDivider color={ApplicationTheme.secondary} />
      <View style={{ height: height * 0.3 }} testID="richTextEditor">
        {ready && (
          <EnrichedTextInput
            ref={editor}
            defaultValue={first}
            useHtmlNormalizer
            mentionIndicators={noMentions}
            placeholder={placeholder}
            placeholderTextColor={ApplicationTheme.hint}
            style={{ ...defaultEditorStyle, height: height * 0.3 }}
            htmlStyle={htmlStyle}
            onFocus={() => {
              touched.current = true;
            }}
            onChangeState={({ nativeEvent }) => setActive(nativeEvent)}
            onChangeSelection={({ nativeEvent }) => {
              selection.current = nativeEvent;
            }}
            onChangeHtml={({ nativeEvent }) => {
              // Reports from before the first focus or toolbar press end here.
              if (!touched.current) return;
              // Takes the html wrapper off both ends, with the white space inside it; the g flag
              // is what lets one call remove both. `held` is set before onChange, so that the
              // effect above already finds the two equal when the owner passes the text back.
              held.current = nativeEvent.value.replace(/^<html>\s*|\s*<\/html>$/g, '');
              onChange(held.current);
            }}
          />
        )}
      </View>
      {!ready && getLoader()}
      <TextInputPopup
        visibility={linking}
        title={strings('editor_link')}
        placeholder={strings('editor_link_address')}
        keyboardType="url"
        isSingleLine
        positiveButtonText={strings('add')}
        emptyErrorMessage={strings('editor_enter_link_address')}
        onNegativeBtnClicked={() => setLinking(false)}
        onPositiveBtnClicked={addLink}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingVertical: 4,
    overflow: 'hidden',
    borderWidth: 0.5,
    borderColor: ApplicationTheme.secondary,
    borderRadius: dimension.border.normal,
    backgroundColor: ApplicationTheme.primary,
  },
  toolbar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', minHeight: dimension.avatar, marginBottom: 4 },
  active: { borderRadius: dimension.border.normal, backgroundColor: colors.grey8 },
});
