/*
 * Loads the US sales tax report once the screen opens and shows a section for each state. The
 * presenter fetches the report and hands it to the state setter of the screen, which draws the
 * sections from it. A section always shows the totals of its state, and a tap unfolds the
 * jurisdictions below them. Totals and jurisdictions have the same figures, so both go through
 * USTaxValuesView to AmountLines.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { accountingStyles, arrowIcon, getArrowIconName } from '@/component/accounting/accountingStyles';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { type StateTax, type TaxFigures, type USTaxReport, USTaxReportApiClient } from '../data/USTaxReportApiClient';
import { AmountLines } from './AmountLines';

class USTaxReportPresenter extends Presenter<{ showReport(report: USTaxReport): void }> {
  loadReport() {
    // The view's function is passed on by itself, without its object, so an implementation must
    // not rely on "this". A state setter meets that.
    this.load(() => new USTaxReportApiClient().getUSTaxReport(), this.view.showReport);
  }
}

/** The sales tax that was collected, state by state. */
export function USTaxReportScreen() {
  // Undefined until the report has arrived; the list of states is simply empty until then.
  const [report, showReport] = useState<USTaxReport>();
  const [, work] = usePresenter(USTaxReportPresenter, { showReport }, (opened) => opened.loadReport());
  return (
    <ScreenFrame title={strings('tax_report')} work={work} inScreenLoader>
      <ScrollView contentContainerStyle={pageColumn}>
        {report?.stateTaxes.map((stateTax) => (
          <USTaxSectionView key={stateTax.stateName} {...stateTax} />
        ))}
      </ScrollView>
    </ScreenFrame>
  );
}

/**
 * Each section keeps its own open or closed state, so several states can be unfolded at once.
 */
function USTaxSectionView({ stateName, taxes, totalTax }: StateTax) {
  const [isExpanded, expand] = useState(false);
  // Name and code of a jurisdiction can be absent and then leave their place blank: the name
  // "Kern" without a code reads "Kern ()". The key joins type, name and code, as it takes all
  // three to tell entries apart when one of them repeats.
  return (
    <>
      <Touchable aria-expanded={isExpanded} onPress={() => expand(!isExpanded)} style={styles.state} testID={`usTaxState_${stateName}`}>
        <View style={styles.title}>
          <AppText kind="heading">{stateName}</AppText>
          <Icon name={getArrowIconName(isExpanded)} {...arrowIcon} />
        </View>
        <USTaxValuesView {...totalTax} />
      </Touchable>
      {isExpanded &&
        taxes.map((entry) => (
          <View key={`${entry.jurisType} ${entry.jurisName} ${entry.jurisCode}`} style={[styles.state, styles.jurisdiction]}>
            <AppText kind="label">{`${entry.jurisName ?? ''} (${entry.jurisCode ?? ''})`}</AppText>
            <USTaxValuesView {...entry} />
          </View>
        ))}
      <View style={accountingStyles.sectionDivider} />
    </>
  );
}

/**
 * Only the collected tax is a total in bold; the gross, exempt and taxable amounts lead up to it
 * as plain lines.
 */
const USTaxValuesView = ({ totalAmount, totalExempt, taxable, taxAmount }: TaxFigures) => (
  <AmountLines
    lines={[
      [strings('gross_amount'), totalAmount],
      [strings('exempt_amount'), totalExempt],
      [strings('taxable_amount'), taxable],
    ]}
    totals={[[strings('tax_collected'), taxAmount]]}
  />
);

const styles = StyleSheet.create({
  state: { padding: dimension.horizontalDefault },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  jurisdiction: { paddingLeft: dimension.horizontalLarge, borderTopWidth: 2, borderTopColor: ApplicationTheme.navigationColor },
});
