import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useContext, useEffect, useRef, useState } from 'react'
import { ActivityIndicator, Linking, StyleSheet } from 'react-native'
import { APP_NAME } from '@/core/config'
import type { RouteParams } from '@/core/pages/routes'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { showsSite } from '@/platform/showsSite'
import { WebPage } from '@/platform/WebPage'
import type { WebPageHandle } from '@/platform/WebPage.types'
import { Screen } from '@/ui/Screen'
import { linkTarget } from '@/ui/text/linkParts'
import { colors } from '@/ui/theme'
import { NewTabButton } from './NewTabButton'
import { isForOtherApps, siteAddress } from './siteAddress'

/** A site within the app: where banners and links lead. */
export function WebViewScreen() {
  const { url, title }: Partial<RouteParams['WebViewScreen']> =
    useRoute<RouteProp<RouteParams, 'WebViewScreen'>>().params ?? {}
  const [restarts, setRestarts] = useState(0)
  return (
    <Site
      // A link from elsewhere may come while this page is open.
      key={`${restarts} ${url}`}
      address={siteAddress(url)}
      title={title || APP_NAME}
      onGone={() => setRestarts(restarts + 1)}
    />
  )
}

type SiteProps = { address: string | null; title: string; onGone: () => void }

function Site({ address, title, onGone }: SiteProps) {
  const t = useText('common')
  const navigation = useNavigation()
  const page = useRef<WebPageHandle>(null)
  const [isLoading, setLoading] = useState(true)
  const [{ site, canGoBack }, setPlace] = useState({ site: '', canGoBack: false })

  const isBelowRoom = useContext(ArePagesCovered)
  useEffect(() => {
    // On iPhones its sound takes that of the room away, and its keyboard would lie over it.
    if (isBelowRoom) page.current?.run(rest)
  }, [isBelowRoom])

  return (
    <Screen
      title={title}
      // Whoever made the link chose the title. People judge a page by its site.
      subtitle={site}
      right={address && <NewTabButton address={address} />}
      // The back button leads through the pages read here, the arrow out of them.
      onBack={canGoBack ? () => page.current?.goBack() : undefined}
      onArrow={navigation.goBack}
    >
      {address && (
        <WebPage
          ref={page}
          url={address}
          label={title}
          allows={follow}
          onNavigate={(place, hasPrevious) => setPlace({ site: linkTarget(place).host, canGoBack: hasPrevious })}
          onLoading={setLoading}
          onGone={onGone}
          style={styles.page}
        />
      )}
      {isLoading && (
        <ActivityIndicator
          size="large"
          color={colors.primary}
          accessibilityLabel={t('status.loading')}
          style={styles.cover}
        />
      )}
    </Screen>
  )
}

const rest = `
  document.querySelectorAll('audio, video').forEach((one) => one.muted || one.pause());
  document.activeElement && document.activeElement.blur()`

/** Whether the site may go there by itself. What shows only elsewhere opens there, unless a mere part of the site asks. */
function follow(address: string, isTopFrame: boolean): boolean {
  if (showsSite(address) && !isForOtherApps(address)) return siteAddress(address) !== null
  if (isTopFrame) Linking.openURL(address).catch(() => {})
  return false
}

const styles = StyleSheet.create({
  // Sites count on a white ground.
  page: { flex: 1, backgroundColor: colors.white },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.background },
})
