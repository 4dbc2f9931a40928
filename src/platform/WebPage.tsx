import { useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { WebView } from 'react-native-webview'
import { readPageMessage } from './pageMessage'
import type { WebPageProps } from './WebPage.types'

/** A web page within the app. Transparent where the page is; its sound needs no touch. */
export function WebPage({
  html,
  base,
  hasAddress = false,
  url,
  data,
  before,
  after,
  ref,
  label,
  allows,
  isQuiet = false,
  style,
  ...events
}: WebPageProps) {
  const { onMessage, onNavigate, onLoading, onFail, onGone } = events
  const view = useRef<WebView>(null)
  const page = url ?? base ?? 'about:blank'
  const start =
    data || before ? onceIn(page, `Object.assign(window, ${JSON.stringify(data ?? {})}); ${before ?? ''}`) : ''

  useImperativeHandle(
    ref,
    () => ({
      call: (name, ...args) => view.current?.injectJavaScript(`${callOf(name, args)}; true`),
      run: (script) => view.current?.injectJavaScript(`${script}; true`),
      goBack: () => view.current?.goBack(),
      reload(isFresh) {
        // iPhones have no such command, and ask the server by themselves.
        if (isFresh) view.current?.clearCache?.(true)
        view.current?.reload()
      },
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
      onShouldStartLoadWithRequest={({ url: address, isTopFrame }) =>
        address === page || address.startsWith('about:') || Boolean(allows?.(address, isTopFrame))
      }
      onMessage={({ nativeEvent }) => {
        const message = readPageMessage(nativeEvent.data, nativeEvent.url, page)
        if (message) onMessage?.(message)
      }}
      onNavigationStateChange={({ url: address, canGoBack }) => onNavigate?.(address, canGoBack)}
      // Also comes when a page has only changed its address.
      onLoadStart={({ nativeEvent }) => nativeEvent.loading && onLoading?.(true)}
      onLoadEnd={() => onLoading?.(false)}
      injectedJavaScriptBeforeContentLoaded={start}
      // Android may bring the first one only after scripts of the page.
      injectedJavaScript={`${start};\n${after ?? ''};\ntrue`}
      onError={() => onFail?.(0)}
      // Empty: the library's own would lie over the page and say "Error Code: -2".
      renderError={() => <View />}
      onHttpError={({ nativeEvent }) => nativeEvent.statusCode >= 400 && onFail?.(nativeEvent.statusCode)}
      onRenderProcessGone={onGone}
      onContentProcessDidTerminate={onGone}
      // iPhones would ask people, who expect that question in a room. On Android the library is patched.
      mediaCapturePermissionGrantType="deny"
      mediaPlaybackRequiresUserAction={isQuiet}
      allowsInlineMediaPlayback
      // Only sites are longer than their box. On iPhones, games and films would follow the finger all the same.
      bounces={url !== undefined && !data}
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

/** Nothing of it reaches another site, wherever the page has been sent. */
const onceIn = (page: string, script: string) =>
  `if (location.origin === ${JSON.stringify(new URL(page).origin)} && !window.hasBegun) { window.hasBegun = true; ${script} } true`

/** Only if it is there, and in words that a phone's oldest browser knows: it would skip a script with "?.". */
function callOf(name: string, args: unknown[]): string {
  const steps = name.split('.').map((_, i, parts) => ['window', ...parts.slice(0, i + 1)].join('.'))
  return `${steps.join(' && ')} && ${steps.at(-1)}(...${JSON.stringify(args)})`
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
