import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useDraft } from '@/core/keptForSession'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { ComposerBar, keepsKeyboard } from '@/features/chat/composer/ComposerBar'
import { StartButton } from '@/features/chat/inbox/StartButton'
import { useText } from '@/i18n/useText'
import { expectCorrection } from '@/platform/screen/lateCorrection'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { PaymentContextCard } from './PaymentContextCard'
import { pickSupportPhoto } from './pickSupportPhoto'
import type { SupportChat } from './supportChat'
import { useSuggestions } from './useSuggestions'

const MAX_LENGTH = 1000

type SupportComposerProps = {
  chat: SupportChat
  context?: PaymentSupportContext
  lang: string
  /** Something is on its way: the next waits. */
  isBusy: boolean
  /** Nobody has joined yet, so the assistant may still help. */
  isSuggesting: boolean
  onAsk: (faqId: string) => void
  /** Opens the questions, where the page doesn't show them anyway. */
  onFaq?: () => void
}

/** Writes to support. While people type, it offers what may answer them at once. */
export function SupportComposer(props: SupportComposerProps) {
  const { chat, context, lang, isBusy, isSuggesting, onAsk, onFaq } = props
  const t = useText('screens')
  const [text, setText] = useDraft('support')
  const suggestions = useSuggestions(text, lang, isSuggesting)
  const typed = text.trim()

  const sendPhoto = async () => {
    const photo = await pickSupportPhoto()
    if (photo) chat.thread.sendPhoto(photo)
  }
  const send = () => {
    if (!typed || isBusy) return
    setText('')
    chat.thread.sendText(typed)
  }
  const ask = (faqId: string) => {
    expectCorrection()
    setText('')
    onAsk(faqId)
  }

  return (
    <ComposerBar
      value={text}
      placeholder={t('supportChat.placeholder')}
      maxLength={MAX_LENGTH}
      maxHeight={120}
      above={
        <>
          {suggestions.length > 0 && (
            <View style={styles.suggestions}>
              <Text style={styles.title}>{t('supportChat.suggestTitle')}</Text>
              {suggestions.map(({ _id, question }) => (
                <Pressable
                  key={_id}
                  role="button"
                  disabled={isBusy}
                  onPress={() => ask(_id)}
                  style={({ pressed }) => [styles.suggestion, pressed && styles.pressed]}
                >
                  <Icon name="help-circle-outline" size={18} color={colors.primary} />
                  <Text numberOfLines={2} style={styles.question}>
                    {question}
                  </Text>
                </Pressable>
              ))}
            </View>
          )}
          {context && <PaymentContextCard context={context} onClose={chat.dropContext} />}
        </>
      }
      left={
        <>
          <StartButton
            icon="image-outline"
            label={t('components:chatDetail.sendPhotos')}
            disabled={isBusy}
            onPress={sendPhoto}
            {...keepsKeyboard}
          />
          {onFaq && <StartButton icon="help-circle-outline" label={t('supportFaq.title')} onPress={onFaq} />}
        </>
      }
      busy={isBusy}
      disabled={isBusy || typed === ''}
      onChangeText={setText}
      onSend={send}
    />
  )
}

const styles = StyleSheet.create({
  suggestions: {
    marginHorizontal: spacing.s10,
    marginBottom: spacing.s6,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  title: { ...typography.caption, padding: spacing.s10, paddingBottom: spacing.xs, color: colors.textSecondary },
  suggestion: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.s6,
  },
  pressed: { backgroundColor: colors.primaryFade },
  question: { ...typography.bodySm, flex: 1, color: colors.text },
})
