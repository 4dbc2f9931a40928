import { getUserId } from '@protocol/rules/roomRoles'
import { StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { msOf, saidAgo, timeAgo } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { spacing, typography } from '@/ui/theme'
import type { ShownComment } from '../commentList'
import { SmallButton } from '../SmallButton'
import { useCommentPage } from './CommentPage'
import { changeDraft } from './commentDrafts'

type CommentHeaderProps = {
  comment: ShownComment
  isReply: boolean
  /** Its words are being changed. */
  isEdited: boolean
  remove: { run: () => unknown; busy: boolean }
}

/** Whose comment it is, how old, and what its author can do with it. */
export function CommentHeader({ comment, isReply, ...state }: CommentHeaderProps) {
  const t = useText('common')
  const { words, ink } = useCommentPage()
  const { author, lastEditedAt } = comment
  const isOwn = useSessionUser((user) => user !== null && getUserId(user) === author._id)

  return (
    <View style={styles.header}>
      <View style={styles.facts}>
        <View style={styles.author}>
          <Text numberOfLines={1} style={[styles.name, { color: ink.text }]}>
            {author.username || t('user')}
          </Text>
          {author.isVerified && <Icon name="checkmark-circle" size={isReply ? 12 : 14} color={ink.success} />}
        </View>
        <Text style={[styles.small, { color: ink.textMuted }]}>{useAge(comment)}</Text>
        {lastEditedAt && <Text style={[styles.small, { color: ink.textMuted }]}>{words.edited}</Text>}
      </View>
      {isOwn && <OwnButtons comment={comment} size={isReply ? 14 : 16} {...state} />}
    </View>
  )
}

/** As the service says it. Those that came by themselves bring no such words. */
function useAge({ timeAgo: told, createdAt }: ShownComment): string {
  const t = useText('common')
  const now = useNow(LOOK_EVERY_MS, told === undefined)
  return told === undefined ? timeAgo(createdAt, now) : saidAgo(told, t)
}

const EDITABLE_MS = 15 * 60_000
const LOOK_EVERY_MS = 10_000

type OwnButtonsProps = Omit<CommentHeaderProps, 'isReply'> & { size: number }

function OwnButtons({ comment: { _id, content, createdAt }, size, isEdited, remove }: OwnButtonsProps) {
  const t = useText('common')
  const { postId, ink } = useCommentPage()
  const isFresh = useNow(LOOK_EVERY_MS) - msOf(createdAt) <= EDITABLE_MS
  const edit = () => changeDraft(postId, { edited: { id: _id, text: content ?? '' } })
  return (
    <View style={styles.buttons}>
      {isFresh && !isEdited && !remove.busy && (
        <SmallButton
          icon="create-outline"
          label={t('buttons.edit')}
          size={size}
          color={ink.textSecondary}
          onPress={edit}
        />
      )}
      <SmallButton
        icon={remove.busy ? 'hourglass-outline' : 'trash-outline'}
        label={t('buttons.delete')}
        size={size}
        color={ink.textSecondary}
        busy={remove.busy}
        onPress={remove.run}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-start' },
  facts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.s6 },
  author: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  name: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.bold },
  small: typography.sm,
  // As large as a finger, and no higher than the line they stand in.
  buttons: { flexDirection: 'row', marginVertical: -10, marginRight: -spacing.sm },
})
