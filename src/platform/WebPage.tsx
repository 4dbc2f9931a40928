import { useImperativeHandle, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'
import { readPageMessage } from './pageMessage'
import type { WebPageProps } from './WebPage.types'

/** A web page within the app. Transparent where the page is; its sound needs no touch. */
export function WebPage({
  html,
  base,
  hasAddress = false,
  url,
  ref,
  label,
  allows,
  isQuiet = false,
  style,
  ...events
}: WebPageProps) {
  const { onMessage, onNavigate, onLoading } = events
  const view = useRef<WebView>(null)
  const page = url ?? base ?? 'about:blank'

  useImperativeHandle(
    ref,
    () => ({
      call: (name, ...args) =>
        view.current?.injectJavaScript(`window[${JSON.stringify(name)}]?.(...${JSON.stringify(args)}); true`),
      goBack: () => view.current?.goBack(),
    }),
    [],
  )

  return (
    <WebView
      ref={view}
      source={url === undefined ? { html, baseUrl: base } : { uri: url }}
      accessibilityLabel={label}
      // The library hands whatever isn't on this list to other apps. Here nothing may leave by itself.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url: address }) =>
        address === page || address.startsWith('about:') || Boolean(allows?.(address))
      }
      onMessage={({ nativeEvent }) => {
        const message = readPageMessage(nativeEvent.data, nativeEvent.url, page)
        if (message) onMessage?.(message)
      }}
      onNavigationStateChange={({ url: address }) => onNavigate?.(address)}
      onLoadStart={() => onLoading?.(true)}
      onLoadEnd={() => onLoading?.(false)}
      mediaPlaybackRequiresUserAction={isQuiet}
      allowsInlineMediaPlayback
      // Sites remember what people have agreed to.
      sharedCookiesEnabled={hasAddress || url !== undefined}
      thirdPartyCookiesEnabled
      androidLayerType={hasAddress ? 'hardware' : 'none'}
      setSupportMultipleWindows={false}
      containerStyle={[styles.box, style]}
      style={styles.clear}
    />
  )
}

/** The first page takes a moment to start, others follow quickly while it is there. */
export function ReadyWebPage() {
  return <WebView source={{ html: '' }} containerStyle={styles.speck} style={styles.clear} />
}

const styles = StyleSheet.create({
  clear: { backgroundColor: 'transparent' },
  // The library's own box would grow over any height it is given.
  box: { flex: 0 },
  speck: { position: 'absolute', width: 1, height: 1, pointerEvents: 'none' },
})
