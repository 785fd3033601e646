/*
 * Shows the fields of one claim and keeps none of their values itself: the entry comes in as a
 * prop, and each edit goes out through change as a patch. The same fields serve a form with one
 * claim and a form with several; single decides how the category is chosen and how pictures are
 * added. Picked pictures are compressed before they join the entry.
 */
import { DateRow } from '@/component/form/DateRow';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { SuggestionField } from '@/component/form/SuggestionField';
import { TextInputView } from '@/component/form/TextInputView';
import { typedRow } from '@/component/form/typedRow';
import { showApiError } from '@/core/errors/showErrors';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { fromDatePickerFormat, getDateInYYYYMMDDFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { pictures } from '@/platform/pictures';
import type { ExpenseCategory, ManualEntryData } from '../data/claims';
import { ClaimPictures } from './ClaimPictures';
import { currencyFault } from './checks';

/**
 * The function form is for a patch that builds on the entry's present value, which may have
 * changed since the last render. Whoever applies it must pass in the latest entry.
 */
export type EntryPatch = Partial<ManualEntryData> | ((latest: ManualEntryData) => Partial<ManualEntryData>);

interface ClaimEntryProps {
  entry: ManualEntryData;
  /**
   * A patch names only the fields that change, and a key set to undefined clears its field. Typing
   * an amount sends currency as undefined, for instance, so the receipt's currency no longer
   * counts; merging must not skip such keys.
   */
  change(patch: EntryPatch): void;
  categories: ExpenseCategory[];
  /** More categories may be on their way, so that none is known yet doesn't mean that there is none. */
  busy: boolean;
  /**
   * Called when either of the category pickers opens.
   */
  renewCategories(): void;
  /**
   * Shown with the amount, and compared with the entry by currencyFault, whose answer becomes the
   * amount's error.
   */
  currency: string;
  /** Its place in the form. */
  index: number;
  /** The form's only entry: its category comes from a sheet, and its pictures have a row. */
  single?: boolean;
}

async function pickReceipt() {
  // A failed pick counts as an empty one: picked is undefined, and nothing is shown.
  const [picked] = await pictures.pick({ from: 'library', size: 640, quality: 0.7 }).catch(() => []);
  // Unlike a failed pick, a picture that can't be compressed brings up a message.
  return picked && getCompressedImagePromise(picked, FILE_SIZE_1MB).catch(() => showApiError('', strings('picture_unreadable')));
}

/** The fields of one claim. */
export function ClaimEntry({ entry, change, categories, busy, renewCategories, currency, index, single }: ClaimEntryProps) {
  // Undefined while the list lacks the chosen id, so the picker shows no name although the entry
  // keeps its categoryId. The sheet marks its choice by comparing objects, which works because
  // this one comes from the same list as its options.
  const category = categories.find(({ id }) => id === entry.categoryId);

  async function addPicture() {
    const picture = await pickReceipt();
    // Picking takes time, so the list is extended from the latest entry. If the entry had picture
    // A when picking began and A was removed meanwhile, adding B gives [B]; the list from this
    // render would bring A back.
    if (picture) change(({ attachmentImageArray }) => ({ attachmentImageArray: [...attachmentImageArray, picture] }));
  }

  // With several claims the strip of pictures is always there, because its tile is their only way
  // to add one. A single claim has a row for that, so its strip appears only with the first
  // picture. In the amount, only a missing value becomes an empty text: 0 shows as "0". Emptying
  // the category's search text also clears the chosen category.
  return (
    <>
      <SelectTextInputView
        {...typedRow}
        wide
        required
        label={strings('merchant')}
        placeHolder={strings('enter_name')}
        value={entry.merchant}
        onChange={(merchant) => change({ merchant })}
        testID={`ClaimMerchant${index}`}
      />
      <DateRow
        label={strings('date')}
        value={getDisplayDate(entry.spendDate)}
        date={fromDatePickerFormat(entry.spendDate)}
        minDate={getDefaultMinDate()}
        maxDate={getDefaultMaxDate()}
        onChosen={(day) => change({ spendDate: getDateInYYYYMMDDFormat(day) })}
        testIdPrefix={`claimDate${index}`}
      />
      {!single && (
        <SuggestionField
          entries={categories.map(({ id, name }) => ({ id, title: name }))}
          value={category?.name}
          onSelect={({ id }) => change({ categoryId: id })}
          onSearch={(text) => !text && change({ categoryId: undefined })}
          onClear={() => change({ categoryId: undefined })}
          onOpen={renewCategories}
          placeholder={strings('select_category')}
          busy={busy}
          empty={strings(busy ? 'loading' : 'no_category_found')}
          noHitsText={strings('no_category_found')}
          testID={`claimCategory${index}`}
        />
      )}
      <SelectTextInputView
        {...typedRow}
        required
        label={strings('total_amount')}
        placeHolder="0"
        enableCurrency
        currencyCode={currency}
        keyboardType="decimal-pad"
        value={String(entry.totalAmount ?? '')}
        onChange={(totalAmount) => change({ totalAmount, currency: undefined })}
        error={currencyFault(entry, currency)}
        testID={`ClaimAmount${index}`}
      />
      {single && (
        <>
          <SheetRow
            label={strings('category')}
            title={strings('select_expense_category')}
            value={category?.name}
            placeholder={strings('select')}
            options={categories}
            empty={strings(busy ? 'loading' : 'no_category_found')}
            onOpen={renewCategories}
            nameOf={({ name }) => name}
            isChosen={(option) => option === category}
            onChosen={({ id }) => change({ categoryId: id })}
            wholeTestID={`claimCategory${index}`}
          />
          <SelectTextView label={strings('image_attachments')} iconName="attachment" onClick={addPicture} wholeTestID="claimAttachments" />
        </>
      )}
      <TextInputView
        placeholder={strings('add_description_for_claim')}
        value={entry.otherDetails}
        onChange={(otherDetails) => change({ otherDetails })}
        {...(single ? { isSingleLine: true, returnKeyType: 'done' } : { numberOfLines: 3 })}
        testID={`ClaimDescription${index}`}
      />
      {(!single || entry.attachmentImageArray.length > 0) && (
        <ClaimPictures
          pictures={entry.attachmentImageArray}
          size={single ? 100 : 72}
          index={index}
          onAdd={addPicture}
          onRemove={(picture) => change(({ attachmentImageArray }) => ({ attachmentImageArray: attachmentImageArray.filter((other) => other !== picture) }))}
        />
      )}
    </>
  );
}
