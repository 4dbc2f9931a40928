import { useRoute } from '@react-navigation/native'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { toPerson } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { FoundPost } from './FoundPost'
import { type SearchFilter, useSearch } from './useSearch'

/** Finds people by their name, and posts by their hashtags. */
export function SearchScreen() {
  const params = useRoute().params as RouteParams['Search']
  const t = useText('screens')
  const [query, setQuery] = useState('')
  const [filter, setFilter] = useState<SearchFilter>('all')
  const found = useSearch()

  const start = useEffectEvent((wish: RouteParams['Search']) => {
    if (!wish?.query || found.phase !== 'none') return
    const { type = 'all' } = wish
    setQuery(wish.query)
    setFilter(type)
    found.search(wish.query, type)
  })
  useEffect(() => start(params), [params])

  function change(text: string): void {
    setQuery(text)
    if (text === '') found.clear()
  }

  function search(): void {
    Keyboard.dismiss()
    found.search(query, filter)
  }

  const isSearching = found.phase === 'searching'
  return (
    <Screen title={t('search.title')}>
      <View style={styles.bar}>
        <View style={styles.field}>
          <FormField
            kind="search"
            placeholder={t('search.placeholder')}
            value={query}
            onChange={change}
            onSubmit={() => found.search(query, filter)}
          />
        </View>
        <Button label={t(isSearching ? 'search.searching' : 'search.search')} onPress={search} />
      </View>
      <View>
        <Tabs
          look="chips"
          items={[
            { key: 'all', label: t('notification.filterAll') },
            { key: 'users', label: t('search.tabUsers') },
            { key: 'hashtags', label: t('search.tabHashtags') },
          ]}
          value={filter}
          onChange={setFilter}
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.results}>
        <Results found={found} filter={filter} />
      </ScrollView>
    </Screen>
  )
}

function Results({ found, filter }: { found: ReturnType<typeof useSearch>; filter: SearchFilter }) {
  const t = useText('screens')
  const { phase, users, posts } = found
  if (phase === 'searching') return null
  if (phase === 'none') return <Hint title={t('search.searchPrompt')} text={t('search.discoverContent')} />
  if (users.length + posts.length === 0) {
    return <Hint title={t('search.noResults')} text={t('search.tryDifferentKeywords')} />
  }
  return (
    <>
      {filter !== 'hashtags' && users.length > 0 && (
        <Section title={`${t('search.tabUsers')} (${users.length})`}>
          {users.map((user) => (
            <UserRow
              key={user._id}
              person={toPerson(user, { byName: true })}
              tag={user.isVerified && <Icon name="checkmark-circle" size={16} color={colors.primary} />}
              right={<Icon name="chevron-forward" size={18} color={colors.textMuted} />}
              onPress={() => go('UserProfile', { userId: user._id })}
            />
          ))}
        </Section>
      )}
      {filter !== 'users' && posts.length > 0 && (
        <Section title={`${t('search.posts')} (${posts.length})`}>
          {posts.map((post) => (
            <FoundPost key={post._id} post={post} />
          ))}
        </Section>
      )}
    </>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      {children}
    </View>
  )
}

function Hint({ title, text }: { title: string; text: string }) {
  return (
    <View style={styles.hint}>
      <View style={styles.glass}>
        <Icon name="search" size={40} color={colors.primary} />
      </View>
      <Text style={styles.hintTitle}>{title}</Text>
      <Text style={styles.hintText}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.md, paddingBottom: spacing.sm },
  field: { flex: 1 },
  results: { flexGrow: 1, paddingVertical: spacing.md },
  heading: {
    ...typography.bodyLg,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    fontWeight: '700',
    color: colors.text,
  },
  hint: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm, padding: spacing.xxxl },
  glass: {
    width: 88,
    height: 88,
    marginBottom: spacing.sm,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 44,
    backgroundColor: colors.primaryFade,
  },
  hintTitle: { ...typography.h2, color: colors.text, textAlign: 'center' },
  hintText: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
})
