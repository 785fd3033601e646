import { strings } from '@/core/localisation/strings';
import { BottomActionView } from './BottomActionView';

export const ImagePickerModules = { Camera: 'Camera', Gallery: 'Gallery' } as const;
export type ImagePickerModules = keyof typeof ImagePickerModules;

interface ImagePickerModuleAlertProps {
  alertVisibility: boolean;
  /** Gets nothing when the user turns back. The owner hides the sheet, and hands the choice to `pickPicture`. */
  hideAlert(source?: ImagePickerModules): void;
}

/** Asks where a new picture comes from. */
export function ImagePickerModuleAlert({ alertVisibility, hideAlert }: ImagePickerModuleAlertProps) {
  const sources = Object.values(ImagePickerModules).map((source) => ({ name: strings(source), source }));
  return (
    <BottomActionView
      visibility={alertVisibility}
      title={strings('image_picker_option')}
      dataSource={[...sources, { name: strings('Cancel'), source: undefined, isCancel: true }]}
      onItemClicked={({ source }) => hideAlert(source)}
      onPickerClosed={() => hideAlert()}
      testID="imagePicker"
    />
  );
}
