/*
 * Draws the card of one pouch, from the offer to open it to what came of it. `card.step` picks the
 * content: `Outcome` shows a result for `won`, `stamped` and `late`, and the question otherwise.
 * The card keeps no state of its own: its open button calls `grabPouch`, and a new step arrives
 * through the `card` prop. Closing it sets `pouchCard` in the room store to null.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { EventCard } from '@/features/visit/EventCard'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { springIn } from '@/ui/springIn'
import { colors, gradients, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { BreatheButton, ClosedButton } from './BreatheButton'
import { bagPicture, coinText, pouchPicture } from './pouchLooks'
import { grabPouch } from './pouchRequests'
import type { PouchCard } from './pouchState'

/**
 * Clears only the card. The list of pouches stays as it is.
 */
const closeCard = () => useRoom.setState({ pouchCard: null })

/** One pouch: what it waits for, and what we got of it. */
export function LuckyPouchCard({ card }: { card: PouchCard }) {
  const t = useText('common')
  const { width } = useWindowDimensions()
  // Leaves 30 on each side, up to a width of 340: a window of 360 gives 300, one of 430 gives 340
  // and not 370. The head picture keeps its proportions, so at 300 it is about 196 high.
  const cardWidth = Math.min(width - 60, 340)
  // For the cross and the OK buttons; `EventCard` gets the bare `closeCard`. The shield is called
  // before the card goes, so that a quick second tap doesn't reach what lies beneath.
  const close = () => {
    shieldPresses()
    closeCard()
  }
  // The body is a polite live region, so a screen reader announces the result when it replaces the
  // question.
  return (
    <EventCard isAsked onClose={closeCard}>
      <Animated.View style={[styles.card, { width: cardWidth }, arrive]}>
        <FrescoImage
          source={pouchPicture('card_top.webp')}
          style={{ width: cardWidth, height: (cardWidth * 295) / 452 }}
        />
        <View aria-live="polite" style={styles.body}>
          <Outcome card={card} onClose={close} />
        </View>
        <Pressable role="button" aria-label={t('buttons.close')} hitSlop={6} onPress={close} style={styles.close}>
          <FrescoImage source={pouchPicture('close.png')} resizeMode="contain" style={styles.cross} />
        </Pressable>
      </Animated.View>
    </EventCard>
  )
}

/**
 * `amount` is read only under `won` and `mainName` only under `stamped`; the other steps needn't
 * carry them.
 */
function Outcome({ card, onClose }: { card: PouchCard; onClose: () => void }) {
  const t = useText('liveRoom')
  switch (card.step) {
    case 'won':
      return (
        <Result picture="coin_large.webp" onClose={onClose}>
          <Text style={styles.amount}>x{coinText(card.amount)}</Text>
          <Text style={styles.title}>{t('pouch.congratulations')}</Text>
          <Text style={styles.text}>{t('pouch.won', { coins: coinText(card.amount) })}</Text>
        </Result>
      )
    case 'stamped':
      return <Stamped mainName={card.mainName} onClose={onClose} />
    case 'late':
      return (
        <Result picture="unlucky.webp" onClose={onClose}>
          <Text style={styles.title}>{t('pouch.late')}</Text>
        </Result>
      )
    // Takes in `opening` too, so the question stays in view with a busy button until the answer
    // changes the step.
    default:
      return <Question card={card} />
  }
}

function Question({ card: { pouch, step } }: { card: PouchCard }) {
  const t = useText('liveRoom')
  const hidden = useRoom((room) => room.hidden)
  const { tier, senderName, status, activeAt } = pouch
  // Follows the status of the pouch, not the countdown: when the time is up, the closed button
  // stays until the status in the card is no longer `gathering`.
  const isClosed = status === 'gathering'
  // An element, not a string, so `t.parts` can set it into the sentence wherever the language
  // wants it and it keeps its own style. A name that is empty after masking is replaced by the
  // word for somebody.
  const name = (
    <Text key="name" style={styles.name}>
      {isolate(maskHero({ name: senderName }, hidden).name || t('pouch.somebody'), t('pouch.sent'))}
    </Text>
  )
  return (
    <>
      <FrescoImage source={bagPicture(tier)} resizeMode="contain" style={styles.picture} />
      <Text numberOfLines={2} style={styles.text}>
        {t.parts(tier === 'super' ? 'pouch.sentSuper' : 'pouch.sent', { name })}
      </Text>
      {isClosed ? (
        <ClosedButton activeAt={activeAt} />
      ) : (
        <BreatheButton busy={step === 'opening'} onPress={grabPouch} />
      )}
      <Text style={styles.hint}>{t(isClosed ? 'pouch.soon' : 'pouch.stay')}</Text>
    </>
  )
}

/**
 * An empty `mainName` picks the message without a name. The hint follows either way.
 */
function Stamped({ mainName: name, onClose }: { mainName: string; onClose: () => void }) {
  const t = useText('liveRoom')
  return (
    <Result picture="unlucky.webp" onClose={onClose}>
      <Text style={styles.title}>{t('pouchStamp.title')}</Text>
      <Text style={styles.text}>{name ? t('pouchStamp.messageWithMain', { name }) : t('pouchStamp.message')}</Text>
      <Text style={styles.hint}>{t('pouchStamp.hint')}</Text>
    </Result>
  )
}

type ResultProps = { picture: string; onClose: () => void; children: ReactNode }

/**
 * The common frame of the results: the picture, then the lines of the case as children, then the
 * button that closes the card.
 */
function Result({ picture, onClose, children }: ResultProps) {
  const t = useText('common')
  return (
    <>
      <FrescoImage source={pouchPicture(picture)} resizeMode="contain" style={styles.picture} />
      {children}
      <View style={styles.ok}>
        <Button label={t('buttons.ok')} colors={gradients.gold} onPress={onClose} />
      </View>
    </>
  )
}

/**
 * Stands below the component that uses it. That works because it is read at render time, when the
 * whole module has run.
 */
const arrive = springIn(0.8, 14, 240)

/**
 * The body moves up by 100 over the head picture; on a card 300 wide about 96 of its 196 stay
 * clear. `overflow` cuts the picture to the rounded corners. The cross is positioned absolutely
 * and drawn after the body, so it stays on top and can be pressed.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    overflow: 'hidden',
    borderWidth: 1.5,
    borderColor: palette.gold.deep,
    borderRadius: radius.xxl,
    backgroundColor: palette.bg700,
    ...shadows.glowGold,
  },
  body: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: spacing.sm,
    // The art of the head ends softly.
    marginTop: -100,
    paddingHorizontal: spacing.lg,
    paddingBottom: spacing.xl,
  },
  close: { position: 'absolute', top: spacing.sm, right: spacing.sm },
  cross: { width: 30, height: 30 },
  picture: { width: 112, height: 112 },
  name: { fontWeight: typography.weight.bold, color: colors.goldLight },
  amount: { ...typography.display1, color: colors.goldLight },
  title: { ...typography.h2, textAlign: 'center', color: colors.text },
  text: { ...typography.bodyLg, textAlign: 'center', color: colors.text },
  hint: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
  ok: { alignSelf: 'stretch', marginTop: spacing.sm },
})
