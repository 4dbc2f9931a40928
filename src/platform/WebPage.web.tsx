import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { readPageMessage } from './pageMessage'
import type { WebPageProps } from './WebPage.types'

export function WebPage({ html, hasAddress = false, url, ref, label, isQuiet, style, ...events }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const page = url !== undefined || hasAddress ? new URL(url ?? '', window.location.href).href : 'about:srcdoc'

  useImperativeHandle(ref, () => {
    const call = (name: string, ...args: unknown[]) => {
      // Pages of our own come from nowhere, so no address can be asked for.
      const receiver = page === 'about:srcdoc' ? '*' : page
      frame.current?.contentWindow?.postMessage(JSON.stringify({ call: name, args }), receiver)
    }
    // The browser's own way back would also leave the app.
    return { call, goBack: () => call('goBack') }
  }, [page])

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow) return
    const message = readPageMessage(data, origin, page)
    if (!message) return
    // A browser keeps to itself where a frame has gone. Pages that know of the app post `{address}`.
    if (typeof message.address === 'string') events.onNavigate?.(message.address)
    else events.onMessage?.(message)
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  useEffect(() => {
    const inner = frame.current?.contentDocument
    if (!hasAddress || html === undefined || !inner) return
    // What is written into an empty frame has the address of whoever writes it.
    inner.open()
    inner.write(bridge + html)
    inner.close()
  }, [html, hasAddress])

  return (
    <View style={style}>
      <iframe
        // Another page in the same frame would be a step in the browser's history.
        key={html ?? url}
        ref={frame}
        title={label}
        aria-hidden={!label}
        {...contentOf({ html, url, hasAddress })}
        allow={isQuiet ? undefined : 'autoplay *'}
        onLoad={() => events.onLoading?.(false)}
        style={filling}
      />
    </View>
  )
}

function contentOf({ html, url, hasAddress }: Pick<WebPageProps, 'html' | 'url' | 'hasAddress'>) {
  if (url !== undefined) return { src: url }
  // As on phones, a page of our own can't read what the app has stored. And it works on a thread of its own.
  return hasAddress ? {} : { srcDoc: bridge + html, sandbox: 'allow-scripts' }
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
