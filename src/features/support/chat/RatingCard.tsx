import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { SupportCard } from './SupportCard'

const MAX_COMMENT = 300

type RatingCardProps = {
  /** Without stars they would rather not say. Gives false when the server hasn't heard it. */
  rate: (stars: number | null, comment: string) => Promise<boolean>
}

/** Asks how it was, once a chat is over. */
export function RatingCard({ rate }: RatingCardProps) {
  const t = useText('screens')
  const [stars, setStars] = useState(0)
  const [comment, setComment] = useState('')
  const { run, busy } = useAction({
    send: async (given: number | null) => (await rate(given, comment.trim())) && given !== null,
    done(isRated) {
      if (!isRated) return
      const title = t('supportChat.title')
      dialog.tell({ title, message: t('supportChat.rateThanks'), icon: 'heart-outline', iconColor: colors.primary })
    },
  })

  return (
    <SupportCard>
      <Text style={styles.title}>{t('supportChat.rateTitle')}</Text>
      <View role="radiogroup" aria-label={t('supportChat.rateTitle')} style={styles.stars}>
        {[1, 2, 3, 4, 5].map((star) => (
          <Pressable
            key={star}
            role="radio"
            aria-label={t('supportChat.rateStars', { stars: star })}
            aria-checked={star === stars}
            onPress={() => setStars(star)}
            style={({ pressed }) => [styles.star, pressed && styles.pressed]}
          >
            <Icon name={star <= stars ? 'star' : 'star-outline'} size={30} color={palette.amber.base} />
          </Pressable>
        ))}
      </View>
      {stars > 0 && (
        <FormField
          kind="lines"
          placeholder={t('supportChat.ratePlaceholder')}
          value={comment}
          max={MAX_COMMENT}
          onChange={setComment}
        />
      )}
      <View style={styles.buttons}>
        <View style={styles.half}>
          <Button kind="quiet" label={t('supportChat.rateSkip')} disabled={busy} onPress={() => run(null)} />
        </View>
        <View style={styles.half}>
          <Button label={t('supportChat.rateSend')} disabled={busy || stars === 0} onPress={() => run(stars)} />
        </View>
      </View>
    </SupportCard>
  )
}

const styles = StyleSheet.create({
  title: { ...typography.h3, textAlign: 'center', color: colors.text },
  stars: { flexDirection: 'row', justifyContent: 'center' },
  star: { width: 48, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  buttons: { flexDirection: 'row', gap: spacing.sm },
  half: { flex: 1 },
})
