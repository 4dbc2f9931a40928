import type { Post } from '@protocol/feed'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { Person } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useEditPost } from './useEditPost'

type PostAuthorProps = { post: Post; author: Person; isOwn: boolean; openMenu: () => void }

/** Who has written a post, and what the reader can do with it. */
export function PostAuthor({ post, author, isOwn, openMenu }: PostAuthorProps) {
  const t = useText('screens')
  const dots = { label: t('userList.options'), color: colors.textSecondary, onPress: openMenu }
  return (
    <View style={[styles.row, !isOwn && styles.withDots]}>
      <UserRow
        person={author}
        size={38}
        tag={post.author?.isVerified && <Icon name="checkmark-circle" size={16} color={colors.success} />}
        right={isOwn ? <EditButton post={post} /> : <IconButton isPlain icon="ellipsis-vertical" {...dots} />}
        onPress={() => go('UserProfile', { userId: author.id })}
      />
    </View>
  )
}

function EditButton({ post }: { post: Post }) {
  const t = useText('screens')
  const { run } = useEditPost(post, {
    title: t('feed.editPost'),
    placeholder: t('feed.editPlaceholder'),
    cancel: t('common:buttons.cancel'),
    save: t('common:buttons.save'),
    done: t('common:alerts.postUpdatedSuccessfully'),
    failed: t('common:alerts.failedToUpdatePost'),
  })
  return (
    <Pressable role="button" onPress={() => run()} style={({ pressed }) => [styles.edit, pressed && styles.pressed]}>
      <Icon name="pencil" size={14} color={colors.primary} />
      <Text style={styles.editLabel}>{t('common:buttons.edit')}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The row of a person keeps its distance from the edge by itself.
  row: { marginHorizontal: -spacing.lg, marginVertical: -spacing.s6 },
  // The dots themselves end where the pictures do, not the room around them.
  withDots: { marginRight: -spacing.lg - spacing.s14 },
  edit: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.md,
    borderRadius: radius.full,
    backgroundColor: palette.glass.base,
  },
  pressed: { backgroundColor: colors.primaryFade },
  editLabel: { ...typography.caption, color: colors.primary },
})
