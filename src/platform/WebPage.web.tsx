import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { findStatus } from './findStatus'
import { readPageMessage } from './pageMessage'
import type { WebPageProps } from './WebPage.types'

/** Another page in the same frame would be a step in the browser's history, so each load takes a new one. */
export function WebPage(props: WebPageProps) {
  const [loads, setLoads] = useState(0)
  return <Frame key={`${loads} ${props.html ?? props.url}`} {...props} reload={() => setLoads(loads + 1)} />
}

function Frame({
  html,
  hasAddress = false,
  url,
  data,
  after,
  ref,
  label,
  isQuiet,
  style,
  reload,
  ...events
}: WebPageProps & { reload: () => void }) {
  const frame = useRef<HTMLIFrameElement>(null)
  const page = addressOf({ url, data, hasAddress })

  useImperativeHandle(ref, () => {
    const call = (name: string, ...args: unknown[]) => post(frame.current, page, { call: name, args })
    const run = (script: string) => post(frame.current, page, { script })
    // The browser's own way back would also leave the app.
    return { call, run, goBack: () => call('goBack'), reload }
  }, [page, reload])

  const hear = useEffectEvent(({ source, origin, data: text }: MessageEvent) => {
    if (source !== frame.current?.contentWindow) return
    const message = readPageMessage(text, origin, page)
    if (!message) return
    // A browser keeps to itself where a frame has gone. Pages that know of the app post `{address}`. People judge them
    // by it, so none may name another site.
    if (typeof message.address !== 'string') events.onMessage?.(message)
    else if (message.address.startsWith(`${origin}/`)) events.onNavigate?.(message.address, false)
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  const tellFailure = useEffectEvent((status: number) => events.onFail?.(status))
  const isAsked = events.onFail !== undefined
  useEffect(() => {
    if (!isAsked || url === undefined) return
    const end = new AbortController()
    findStatus(url, end.signal).then((status) => {
      if (status !== null && !end.signal.aborted && (status === 0 || status >= 400)) tellFailure(status)
    })
    return () => end.abort()
  }, [url, isAsked])

  useEffect(() => {
    const inner = frame.current?.contentDocument
    if (!hasAddress || html === undefined || !inner) return
    // What is written into an empty frame has the address of whoever writes it.
    inner.open()
    inner.write(bridge + html)
    inner.close()
  }, [html, hasAddress])

  const finish = () => {
    if (after) post(frame.current, page, { script: after })
    events.onLoading?.(false)
  }

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title={label}
        aria-hidden={!label}
        {...contentOf({ html, url, data, hasAddress })}
        allow={isQuiet ? undefined : 'autoplay *'}
        onLoad={finish}
        style={filling}
      />
    </View>
  )
}

function post(frame: HTMLIFrameElement | null, page: string, message: object): void {
  // Pages from nowhere have no address that could be asked for.
  frame?.contentWindow?.postMessage(JSON.stringify(message), page === NOWHERE ? '*' : page)
}

type Content = Pick<WebPageProps, 'html' | 'url' | 'data' | 'hasAddress'>

/** Where pages without an address are, and those that must not have the app's. */
const NOWHERE = 'about:srcdoc'

/** All that sites need, but for taking the whole tab, where one could look like the app and ask people to log in again. */
const SITE = `allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups
  allow-popups-to-escape-sandbox allow-pointer-lock allow-presentation allow-storage-access-by-user-activation`

const isOurs = (url: string) => new URL(url, window.location.href).origin === window.location.origin

function addressOf({ url, data, hasAddress }: Content): string {
  if (url === undefined) return hasAddress ? window.location.href : NOWHERE
  return data && isOurs(url) ? NOWHERE : new URL(url, window.location.href).href
}

function contentOf({ html, url, data, hasAddress }: Content) {
  if (url !== undefined && data) {
    return {
      src: url,
      // The name stays when the frame goes on to another site. The token, which opens an account, has the address alone.
      name: JSON.stringify(data, (field, value) => (field === 'token' ? undefined : value)),
      // At the app's own address it could read all that the app has stored.
      sandbox: isOurs(url) ? 'allow-scripts' : 'allow-scripts allow-same-origin',
      referrerPolicy: 'no-referrer' as const,
    }
  }
  if (url !== undefined) return { src: url, sandbox: SITE }
  // As on phones, a page of our own can't read what the app has stored. And it works on a thread of its own.
  return hasAddress ? {} : { srcDoc: bridge + html, sandbox: 'allow-scripts' }
}

export const ReadyWebPage = () => null

/** What pages find by themselves on phones. Those with an address of their own have to bring these lines along. */
const bridge = `<!DOCTYPE html><script>
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, '*') }
  addEventListener('message', ({ source, data }) => {
    if (source !== parent) return
    const { call = '', args = [], script = '' } = JSON.parse(data)
    const path = call.split('.')
    const name = path.pop()
    path.reduce((owner, part) => owner?.[part], window)?.[name]?.(...args)
    ;(0, eval)(script)
  })
</script>`

/** A frame whose colours differ from the app's, dark or light, would get a ground of its own. */
const filling = { display: 'block', width: '100%', height: '100%', border: 0, colorScheme: 'normal' } as const
