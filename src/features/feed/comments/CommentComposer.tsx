import type { RefObject } from 'react'
import { Pressable, StyleSheet, Text, type TextInput, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { ComposerBar, keepsKeyboard, useSending } from '@/features/chat/composer/ComposerBar'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { spacing, typography } from '@/ui/theme'
import { useCommentPage } from './CommentPage'
import { changeDraft, MAX_LENGTH, sendComment, useCommentDraft } from './commentDrafts'

/** Where comments and replies are written. */
export function CommentComposer({ field }: { field: RefObject<TextInput | null> }) {
  const { postId, words, ink, fail } = useCommentPage()
  const { text, replyTo, isSending } = useCommentDraft(postId, (draft) => draft)
  const me = useSessionUser((user) => user)

  const send = () => sendComment(postId).catch((error) => fail(error, words.sendFailed))

  return (
    <View style={[styles.composer, { borderColor: ink.border, backgroundColor: ink.surface }]}>
      <ComposerBar
        value={text}
        placeholder={replyTo ? words.writeReply : words.placeholder}
        maxLength={MAX_LENGTH}
        maxHeight={100}
        inputRef={field}
        ink={ink}
        above={replyTo && <ReplyBanner username={replyTo.author.username} />}
        left={
          <View style={styles.face}>
            <Avatar uri={me?.profilePicture} name={me?.username} size={32} />
          </View>
        }
        instead={<SendArrow isSending={isSending} isEmpty={!text.trim()} field={field} onSend={send} />}
        onChangeText={(next) => changeDraft(postId, { text: next })}
        onSend={send}
      />
    </View>
  )
}

function ReplyBanner({ username }: { username?: string }) {
  const t = useText('common')
  const { postId, words, ink } = useCommentPage()
  return (
    <View style={[styles.banner, { borderColor: ink.border }]}>
      <Text numberOfLines={1} style={[styles.target, { color: ink.textSecondary }]}>
        {words.replyingTo(username ?? t('user'))}
      </Text>
      <Pressable
        role="button"
        aria-label={t('buttons.cancel')}
        onPress={() => changeDraft(postId, { replyTo: null })}
        style={styles.button}
        {...keepsKeyboard}
      >
        <Icon name="close" size={18} color={ink.textSecondary} />
      </Pressable>
    </View>
  )
}

type SendArrowProps = {
  isSending: boolean
  isEmpty: boolean
  field: RefObject<TextInput | null>
  onSend: () => void
}

function SendArrow({ isSending, isEmpty, field, onSend }: SendArrowProps) {
  const t = useText('common')
  const sending = useSending(field, onSend)
  const { ink } = useCommentPage()
  const isResting = isSending || isEmpty
  return (
    <Pressable
      role="button"
      aria-label={t('buttons.send')}
      aria-busy={isSending}
      disabled={isResting}
      style={styles.button}
      {...sending}
    >
      <Icon name={isSending ? 'hourglass-outline' : 'send'} size={22} color={isResting ? ink.textMuted : ink.success} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  composer: { width: '100%', maxWidth: 600, alignSelf: 'center', borderTopWidth: 1 },
  face: { paddingBottom: 3 },
  banner: { flexDirection: 'row', alignItems: 'center', paddingLeft: spacing.md, borderBottomWidth: 1 },
  target: { ...typography.bodySm, flex: 1 },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
