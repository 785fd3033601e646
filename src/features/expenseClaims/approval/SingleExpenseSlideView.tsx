/*
 * Shows one expense claim in full as a scrolling page, with a bar beneath it to reject or approve
 * it. ViewClaimsContainer draws the claim's facts, and the bar puts the total between the two
 * buttons. Nothing is decided here: a press hands the claim and the chosen action to the decide
 * callback, and what follows is up to the owner of the slide.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { AppDivider } from '@/component/frame/AppDivider';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { NumberLabel } from '../claim/NumberLabel';
import { ViewClaimsContainer } from '../claim/ViewClaimsContainer';
import { type ExpenseClaim, ExpenseClaimAction, getClaimCurrency } from '../data/claims';

interface SlideProps {
  expense: ExpenseClaim;
  /**
   * Called straight from the press of either button, with the same claim object that is on show.
   * No result is awaited.
   */
  decide(claim: ExpenseClaim, action: ExpenseClaimAction): void;
}

export function SingleExpenseSlideView({ expense, decide }: SlideProps) {
  return (
    <ScrollView contentContainerStyle={pageColumn} showsVerticalScrollIndicator={false}>
      <ViewClaimsContainer item={expense} currency={getClaimCurrency()} />
      <AppDivider color={line} />
      <ExpenseApprovalBar expense={expense} decide={decide} />
      <AppDivider color={line} />
    </ScrollView>
  );
}

function ExpenseApprovalBar({ expense, decide }: SlideProps) {
  return (
    <View style={styles.bar}>
      <IconButton
        name="cancel"
        size={38}
        color={colors.chipRedText}
        label={strings('claim_reject')}
        onPress={() => decide(expense, ExpenseClaimAction.REJECT)}
        testID="cancel"
      />
      <NumberLabel currency={getClaimCurrency()} value={expense.totalAmount} />
      <IconButton
        name="check-circle"
        size={38}
        color={colors.green}
        label={strings('claim_approve')}
        onPress={() => decide(expense, ExpenseClaimAction.APPROVE)}
        testID="check-circle"
      />
    </View>
  );
}

/**
 * Read only while a slide renders, when the module has finished loading, so it may stand below the
 * components that use it.
 */
const line = '#DCDCDC';

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: dimension.horizontalLarge, padding: dimension.horizontalDefault },
});
