/*
 * Puts the labels and pictures of a form on the page as boxes that can be dragged. Position and
 * selection come in as props, and each gesture goes out to the editor, which holds the form;
 * nothing is kept here. Text and picture share the wiring in `dragProps` and differ in what they
 * draw and how they are stacked.
 */
import { StyleSheet, TextInput, type TextStyle, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { DesignerEditor } from './DesignerEditor';
import { DragContainer } from './DragContainer';
import { FormPicture } from './drawings';
import type { Label, PageElement, PagePicture, Place } from './template';

/**
 * The element and the editor go together, because the editor's methods are told which element they
 * are to act on.
 */
interface ElementProps<Element> {
  element: Element;
  editor: DesignerEditor;
  selected: boolean;
}

const dragProps = ({ element, editor, selected }: ElementProps<PageElement>) => ({
  x: element.x,
  y: element.y,
  selected,
  testID: `designerElement_${element.id}`,
  // In browsers the click that follows calls this, elsewhere the release of the finger, so that
  // one tap presses once.
  onShortPressRelease: () => editor.press(element),
  onDragging: (dragging: boolean) => editor.setDragging(dragging),
  // The box holds the new place and the size as last laid out, which a label doesn't carry itself.
  onDragRelease: (box: Place & { width: number; height: number }) => editor.drop(element, box),
});

/**
 * Names get 200 points where other fields get 120.
 */
const wideFields = ['#Contact Name#', '#Tenant Name#'];

/**
 * While `typing` is above zero, an entry with transparent letters lies over the visible text and
 * supplies the caret. A new `typing` number remounts it, which brings back the focus and takes up
 * the text afresh. It lets touches through, so the box can still be dragged.
 */
export function DraggableText(props: ElementProps<Label> & { text: string; typing: number; onHeight(height: number): void }) {
  const { element, editor, selected, text, typing, onHeight } = props;
  const { systemField, textFontSize, textFontStyle, textFontWeight, textAlignment } = element;
  // Shared by the text and the entry above it: if they differed, the caret would drift away from
  // the letters.
  const font: TextStyle = { fontSize: textFontSize, fontStyle: textFontStyle, fontWeight: textFontWeight, textAlign: textAlignment };
  // A free label is as wide as its text. A field has a fixed width, within which left or right
  // alignment can show.
  const width = systemField ? (wideFields.includes(systemField) ? 200 : 120) : undefined;
  return (
    <DragContainer {...dragProps(props)} onHeight={onHeight} z={selected ? 3 : 2} borderWidth={2} label={text || strings('designer_empty_label')}>
      <View style={styles.label}>
        <AppText allowFontScaling={false} color={element.textFontColor} style={[font, { width }]}>
          {/* An empty last line takes no room. */}
          {!text || text.endsWith('\n') ? `${text} ` : text}
        </AppText>
        {typing > 0 && (
          <TextInput
            key={typing}
            autoFocus
            multiline
            allowFontScaling={false}
            scrollEnabled={false}
            defaultValue={text === 'Text' ? '' : text}
            onChangeText={(typed) => editor.change(element, { text: typed })}
            style={[StyleSheet.absoluteFill, font, styles.entry, caret]}
            testID="designerText"
          />
        )}
      </View>
    </DragContainer>
  );
}

export function DraggableImage(props: ElementProps<PagePicture>) {
  const { width, height, imgOpacity, imagePath, isWaterMark } = props.element;
  // A watermark lies at 0, under the labels and pictures at 2, but rises to 3 while selected, so
  // that others don't cover it.
  const z = props.selected ? 3 : isWaterMark ? 0 : 2;
  return (
    <DragContainer {...dragProps(props)} z={z} borderWidth={3} label={strings(isWaterMark ? 'designer_tab_watermark' : 'designer_tab_image')}>
      <View style={[styles.picture, { width, height, opacity: imgOpacity }]}>
        <FormPicture picture={imagePath} />
      </View>
    </DragContainer>
  );
}

/** Browsers give the caret the colour of the text, which is none. */
const caret = { caretColor: 'black' } as TextStyle;

const styles = StyleSheet.create({
  label: { margin: 5 },
  entry: {
    right: -12,
    padding: 0,
    overflow: 'hidden',
    color: 'transparent',
    textAlignVertical: 'top',
    outlineStyle: 'solid',
    outlineWidth: 0,
    pointerEvents: 'none',
  },
  picture: { pointerEvents: 'none' },
});
