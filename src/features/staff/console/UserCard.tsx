/*
 * Shows in a scrolling card who is asking, their coin purchases, and the note and rating from the
 * end of the chat. The purchases hang on user.wallet and not on the list itself: without a wallet
 * even their title is missing, and with a wallet but no purchases the title is followed by 'Yok'.
 */
import type { SupportSession, SupportUserCard } from '@protocol/support'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { InfoRows } from '@/ui/lists/InfoRows'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { endingRows, purchaseLines, userRows } from './consoleTexts'

/** Who asks, and what the service knows of them. */
export const UserCard = ({ user, session }: { user: SupportUserCard; session: SupportSession }) => (
  <ScrollView style={styles.card} contentContainerStyle={styles.content}>
    <InfoRows rows={userRows(user)} />
    {user.wallet && (
      <>
        <Text style={styles.title}>Son coin alımları</Text>
        {purchaseLines(user).map((line, i) => (
          <Text key={i} style={styles.purchase}>
            {line}
          </Text>
        ))}
      </>
    )}
    <InfoRows rows={endingRows(session)} />
  </ScrollView>
)

/**
 * flexGrow 0 is needed because a ScrollView otherwise takes the free space. This way the card is
 * as high as its content, up to 45% of its parent, and scrolls beyond that.
 */
const styles = StyleSheet.create({
  // The chat itself stays in view.
  card: {
    flexGrow: 0,
    maxHeight: '45%',
    marginHorizontal: spacing.md,
    marginBottom: spacing.sm,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  content: { gap: spacing.s6, padding: spacing.md },
  title: { ...typography.bodySm, marginTop: spacing.xs, fontWeight: typography.weight.semibold, color: colors.text },
  purchase: { ...typography.sm, color: colors.textSecondary },
})
