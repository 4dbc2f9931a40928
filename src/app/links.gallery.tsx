import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { type BannerTarget, openAppLink, openBannerTarget } from '@/core/pages/links'
import { kv } from '@/platform/storage/kv'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { colors, typography } from '@/ui/theme'

const links = [
  'yuvo://weekly-star',
  'yuvo://party-square',
  'yuvo://party-star',
  'YUVO://VIP',
  'yuvo://mall/123',
  'yuvo://recharge',
  'yuvo://reward-center',
  'yuvo://family',
  'yuvo://level',
  'yuvo://profile/abc%20def',
  'yuvo://post/p1/extra?from=feed',
  'yuvo://party',
  'yuvo://party/42',
  ' https://example.com/rules ',
]

const deadLinks = ['yuvo://profile', 'yuvo://mall/50%', 'yuvo://casino', 'mailto:ayse@example.com', '']

const banners: Record<string, BannerTarget> = {
  'A link goes before the target': {
    targetUrl: 'https://example.com',
    title: 'Rules',
    targetScreen: 'post',
    targetId: 'p1',
  },
  'A broken link, so the target': { targetUrl: 'yuvo://mall/50%', targetScreen: 'profile', targetId: ' u1 ' },
  'A post': { targetScreen: 'post', targetId: 'p1' },
  'A target without an id opens nothing': { targetScreen: 'profile', targetId: ' ' },
}

const pendingRoutes = [
  'invitations',
  'support',
  'support_staff',
  'support_staff:s1',
  `party:${JSON.stringify({ type: 'party_started', actionData: '{"partyId":"p1"}' })}`,
  'party:{"type"',
  'from_the_future',
]

/** Whatever leads somewhere from outside the pages. */
export function Gallery() {
  const [result, setResult] = useState('')
  const [stored, setStored] = useState('')

  const store = async (value: string) => {
    await kv.set({ pendingNavRoute: value })
    setStored(value)
  }
  const openLink = (link: string) => (
    <Button
      key={link}
      kind="quiet"
      label={link || 'An empty link'}
      onPress={() => setResult(`${link}: ${openAppLink(link, 'Rules') ? 'opened' : 'nothing'}`)}
    />
  )

  return (
    <>
      <Example name="Links">{links.map(openLink)}</Example>
      <Example name="Links that open nothing">
        {deadLinks.map(openLink)}
        <Text role="status" style={styles.note}>
          {result}
        </Text>
      </Example>
      <Example name="Banners">
        {Object.entries(banners).map(([name, banner]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => openBannerTarget(banner)} />
        ))}
      </Example>
      <Example name="What a tapped push message leaves for the tabs. Store one while signed in, then reload, or leave this browser tab and come back.">
        {pendingRoutes.map((value) => (
          <Button key={value} kind="quiet" label={value} onPress={() => store(value)} />
        ))}
        <Text role="status" style={styles.note}>
          {stored && `Stored: ${stored}`}
        </Text>
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  note: { ...typography.body, color: colors.textSecondary },
})
