/*
 * Lays out a request on a gradient card: an optional lead with the words beside it, and below them
 * two buttons of equal width, refusal first. It keeps no state, so what follows an answer is up to
 * the handlers passed in. Without a lead the words move to the middle.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { GradientBox } from '@/ui/GradientBox'
import { palette, radius, spacing, typography } from '@/ui/theme'
import { CP, cpFont } from './cpArt'

/**
 * The label and its handler travel together, so the same card can serve different kinds of
 * request.
 */
type Answer = { label: string; onPress: () => void }

type ProposalProps = {
  /** Who asks, where the page doesn't show them anyway. */
  lead?: ReactNode
  title: string
  sub?: string
  accept: Answer
  refuse: Answer
  /**
   * Covers both answers at once, whichever was pressed: refuse is disabled and accept gets it as
   * its own busy state.
   */
  busy: boolean
}

/** What somebody would like to be to the viewer, with both answers in reach. */
export const Proposal = ({ lead, title, sub, accept, refuse, busy }: ProposalProps) => (
  <GradientBox colors={blush} style={styles.card}>
    <View style={styles.subject}>
      {lead}
      <View style={[styles.words, !lead && styles.centred]}>
        <Text role="heading" style={[styles.title, !lead && styles.middle]}>
          {title}
        </Text>
        {sub && <Text style={styles.sub}>{sub}</Text>}
      </View>
    </View>
    <View style={styles.answers}>
      <View style={styles.half}>
        <Button kind="quiet" label={refuse.label} disabled={busy} onPress={refuse.onPress} />
      </View>
      <View style={styles.half}>
        <Button colors={pink} label={accept.label} busy={busy} onPress={accept.onPress} />
      </View>
    </View>
  </GradientBox>
)

/**
 * Declared below the component that uses it, which works because Proposal reads it only when it
 * renders, after the module has loaded.
 */
const blush = ['#5c1c45', '#2b1230'] as const
const pink = [palette.magenta.deep, palette.magenta.base] as const

/**
 * `words` takes the width that a lead leaves free, and all of it without one, which is why
 * centring within it centres on the card.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.lg,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: CP.pinkEdge,
    borderRadius: radius.xl,
  },
  subject: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  words: { flex: 1, gap: spacing.s2 },
  centred: { alignItems: 'center' },
  title: { ...typography.bodyLg, fontWeight: cpFont.bold, color: CP.white },
  middle: { textAlign: 'center' },
  sub: { ...typography.bodySm, color: CP.white80 },
  answers: { flexDirection: 'row', gap: spacing.sm },
  half: { flex: 1 },
})
