/*
 * Puts a whole loaded document on one scrolling page, with the lines as list rows and everything
 * else in the header and the footer. The design of the document's type settles the test ID prefix
 * and whether the source and the goods link can show. Taps go straight to the presenter, and the
 * page itself keeps no state but a reference to its list.
 */
import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { CustomFieldShowComponentList } from '@/component/customFields/CustomFieldShowComponentList';
import { useAddedInView } from '@/component/list/useAddedInView';
import { pageColumn } from '@/component/styles/baseStyles';
import { currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { getDocumentViewProvider } from '@/features/documentViewer/data/viewDesigns';
import type { DocumentActionsPresenter } from '../DocumentActionsPresenter';
import type { ShownDocument } from '../ViewerState';
import { ActionCard } from './ActionCard';
import { AmountBreakup } from './AmountBreakup';
import { AddressBox, LinkRow, RemarkBox } from './boxes';
import { InfoBlock } from './InfoBlock';
import { LineRow } from './LineRow';
import { Payments } from './Payments';

/** The whole page is the list of the lines, so that a long document draws only those in view. */
export function DocumentPage({ shown, added, presenter }: { shown: ShownDocument; added: number; presenter: DocumentActionsPresenter }) {
  // All parts come from one load, so the sections can't show different versions of the document.
  const { document, viewData, actionDetails, paymentInfo, linkedDocument } = shown;
  const { documentItems, documentInfo, cessData } = viewData;
  const { testIdPrefix: prefix, goods, source } = getDocumentViewProvider(documentInfo.type);
  const symbol = currencyCodeToSymbol(viewData.currencyCode);
  // Undefined without attachments. The `!!` further down turns 0 into false, because a bare 0
  // outside a text breaks rendering in React Native.
  const files = document.attachments?.length;
  const page = useRef<FlatList>(null);
  // The hook gets the list by reference, along with the count of files added here and the count of
  // all files.
  useAddedInView(page, added, files);

  // An element, not a component made inside the render, which would be a new type each time and
  // mount again. The presenter's methods are passed on bare, here and in the footer, so they must
  // work without being called on the presenter.
  const above = (
    <View style={styles.above}>
      <InfoBlock
        info={documentInfo}
        symbol={symbol}
        prefix={prefix}
        source={source?.shown ? linkedDocument : null}
        onSource={presenter.openSource}
        onAction={presenter.act}
      />
      <ActionCard details={actionDetails} prefix={prefix} onPress={presenter.goOn} />
      {goods && documentInfo.showFrgDetails && (
        <LinkRow icon="local-shipping" label={strings(goods.linkLabel)} onPress={presenter.openGoods} testID={`${prefix}FRGDetails`} />
      )}
    </View>
  );
  // Being an element matters here too: the unfolded tax details keep their state when the page
  // renders again. Each section has its own condition, so a document with no lines, payments or
  // files still gets its address and remark sections.
  const below = (
    <View style={styles.below}>
      {/* An opening invoice has an amount, but no lines to add up. */}
      {documentItems.length > 0 && <AmountBreakup document={document} viewData={viewData} symbol={symbol} prefix={prefix} />}
      {paymentInfo && <Payments info={paymentInfo} prefix={prefix} onPress={presenter.openPayment} />}
      <AddressBox document={document} prefix={prefix} />
      {!!files && (
        <LinkRow icon="attach-file" label={`${strings('attached_docs')} (${files})`} onPress={presenter.openAttachments} testID={`${prefix}Attachments`} />
      )}
      <RemarkBox memo={document.memo} prefix={prefix} />
      {!!document.customField?.length && <CustomFieldShowComponentList inputList={document.customField} />}
    </View>
  );

  // The key joins the ID with the place, as one ID may occur twice: '7 0' and '7 1' stay apart. A
  // window of 5 keeps about two screens of rows drawn on either side of the visible one.
  return (
    <FlatList
      ref={page}
      data={documentItems}
      keyExtractor={({ id }, place) => `${id} ${place}`}
      renderItem={({ item, index }) => <LineRow line={item} place={index} symbol={symbol} cessOnly={!!cessData?.cessOnly} prefix={prefix} />}
      ListHeaderComponent={above}
      ListFooterComponent={below}
      initialNumToRender={8}
      maxToRenderPerBatch={8}
      windowSize={5}
      contentContainerStyle={styles.page}
      testID={`${prefix}ItemList`}
    />
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, paddingBottom: dimension.verticalExtraLarge },
  above: { gap: dimension.verticalDefault, paddingTop: dimension.verticalLarge, paddingBottom: dimension.verticalSmall },
  below: { gap: dimension.verticalDefault, paddingTop: dimension.verticalSmall },
});
