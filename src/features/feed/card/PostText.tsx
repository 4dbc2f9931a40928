import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { sideOf } from '@/ui/text/sideOf'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { cutTags, isLong } from './postWords'

const FOLDED_LINES = 6

/** The words of a post. Its hashtags lead to others with the same; a long text unfolds. */
export function PostText({ content, tags = [] }: { content: string; tags?: readonly string[] }) {
  const t = useText('common')
  const [isWhole, setWhole] = useState(!isLong(content))
  return (
    <>
      <Text numberOfLines={isWhole ? undefined : FOLDED_LINES} style={[styles.content, sideOf(content)]}>
        {cutTags(content, tags).map(({ text, tag }, i) =>
          tag === undefined ? (
            text
          ) : (
            <Text key={i} role="link" suppressHighlighting onPress={() => openTag(tag)} style={styles.tag}>
              {text}
            </Text>
          ),
        )}
      </Text>
      {!isWhole && (
        <Pressable role="button" hitSlop={spacing.sm} onPress={() => setWhole(true)} style={styles.more}>
          <Text style={styles.tag}>{t('buttons.showMore')}</Text>
        </Pressable>
      )}
    </>
  )
}

export const openTag = (tag: string): void => go('Search', { query: tag, type: 'hashtags' })

const styles = StyleSheet.create({
  content: { ...typography.bodyLg, ...paragraph, color: colors.text },
  tag: { color: colors.primary },
  more: { alignSelf: 'flex-start' },
})
