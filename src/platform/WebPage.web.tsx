import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { readPageMessage } from './pageMessage'
import type { WebPageProps } from './WebPage.types'

export function WebPage({ html, url, ref, label, onMessage, style }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const page = url === undefined ? 'about:srcdoc' : new URL(url, window.location.href).href

  useImperativeHandle(
    ref,
    () => ({
      call(name, ...args) {
        // Pages of our own come from nowhere, so no address can be asked for.
        const receiver = url === undefined ? '*' : page
        frame.current?.contentWindow?.postMessage(JSON.stringify({ call: name, args }), receiver)
      },
    }),
    [url, page],
  )

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow) return
    const message = readPageMessage(data, origin, page)
    if (message) onMessage?.(message)
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  return (
    <View style={style}>
      <iframe
        // Another page in the same frame would be a step in the browser's history.
        key={html ?? url}
        ref={frame}
        title={label}
        aria-hidden={!label}
        // As on phones, a page of our own can't read what the app has stored. And it works on a thread of its own.
        {...(url === undefined ? { srcDoc: bridge + html, sandbox: 'allow-scripts' } : { src: url })}
        allow="autoplay *"
        style={filling}
      />
    </View>
  )
}

export const ReadyWebPage = () => null

/** What pages find by themselves on phones. Those with an address of their own have to bring these lines along. */
const bridge = `<!DOCTYPE html><script>
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, '*') }
  addEventListener('message', ({ source, data }) => {
    if (source !== parent) return
    const { call, args } = JSON.parse(data)
    window[call]?.(...args)
  })
</script>`

/** A frame whose colours differ from the app's, dark or light, would get a ground of its own. */
const filling = { display: 'block', width: '100%', height: '100%', border: 0, colorScheme: 'normal' } as const
