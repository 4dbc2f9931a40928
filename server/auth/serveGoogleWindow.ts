/*
 * Serves a page that offers sample Google accounts and several ways to fail. The page is put
 * together once, when the module loads, ID tokens included, so requests all get the same text.
 * Each button carries its complete answer in its value; a click decodes it, posts it to the window
 * that opened this one and closes the page.
 */
import { GOOGLE_WINDOW, type GoogleAnswer } from '@protocol/standIns'
import type { FastifyInstance } from 'fastify'
import { googleAccounts } from './googleAccounts'
import { writeIdToken } from './idTokens'

/**
 * The label on the button, and the answer the app gets for it.
 */
const problems: [string, GoogleAnswer][] = [
  ['Closed', { problem: 'cancelled' }],
  ['No token', { problem: 'noToken' }],
  ['Services missing', { problem: 'servicesMissing' }],
  ['Already running', { problem: 'inProgress' }],
]

/** Base64 of the answer needs no escaping in markup, whatever it holds. */
const button = (answer: GoogleAnswer, content: string) =>
  `<button type="button" value="${Buffer.from(JSON.stringify(answer)).toString('base64')}">${content}</button>`

/**
 * The tokens are written here and not on a click, so choosing an account twice sends the same
 * token until the server restarts.
 */
const accounts = googleAccounts.map(({ account, claims }) =>
  button(
    { idToken: writeIdToken(claims) },
    `<img src="${claims.picture}" alt=""><span><b>${claims.name}</b>${claims.email}</span><small>${account}</small>`,
  ),
)

/**
 * The script reaches the paragraph through the global its id creates, so the id "hint" has to
 * stay. The asker is the origin of the referring page, without its path; with no opener or no
 * referrer the hint changes and clicks do nothing. atob yields one character per byte, so the
 * answers must stay plain ASCII to arrive unchanged.
 */
const page = `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>Sample Google accounts</title>
  <link rel="icon" href="data:,">
  <style>
    body { margin: 0; padding: 24px 20px; background: #f5f7fb; color: #1d2430; font: 14px/1.4 Inter, system-ui, sans-serif }
    h1 { margin: 0; font-size: 20px }
    p { margin: 4px 0 18px; color: #5b6577 }
    button { border: 1px solid #dbe1ec; border-radius: 12px; background: #fff; color: inherit; font: inherit; cursor: pointer }
    button:hover { border-color: #4285f4 }
    button:focus-visible { outline: 2px solid #4285f4; outline-offset: 2px }
    #accounts button { display: flex; box-sizing: border-box; align-items: center; gap: 12px; width: 100%; margin-bottom: 8px; padding: 10px 12px; text-align: left }
    img { width: 40px; height: 40px; border-radius: 50% }
    span { flex: 1; min-width: 0; overflow: hidden; text-overflow: ellipsis; color: #5b6577 }
    b { display: block; color: #1d2430 }
    small { max-width: 92px; color: #5b6577; text-align: right }
    h2 { margin: 20px 0 8px; font-size: 13px; color: #5b6577 }
    #problems { display: flex; flex-wrap: wrap; gap: 8px }
    #problems button { padding: 7px 12px }
  </style>
  <h1>Choose an account</h1>
  <p id="hint">Samples of the development server. Google knows nothing of them.</p>
  <div id="accounts">${accounts.join('')}</div>
  <h2>Or let it fail</h2>
  <div id="problems">${problems.map(([label, answer]) => button(answer, label)).join('')}</div>
  <script>
    // Only the page that opened this window may hear who was chosen.
    const asker = window.opener && document.referrer && new URL(document.referrer).origin
    if (!asker) hint.textContent = 'This window answers the app. Open it with the Google button there.'
    document.addEventListener('click', ({ target }) => {
      const chosen = target.closest('button')
      if (!chosen || !asker) return
      opener.postMessage(JSON.parse(atob(chosen.value)), asker)
      close()
    })
  </script>
</html>`

/** What browsers open in place of Google's own window. */
export async function serveGoogleWindow(app: FastifyInstance) {
  // The star lets a script from another origin read the response; opening the window would work
  // without it.
  app.get(GOOGLE_WINDOW, (_request, reply) =>
    // The app asks from its own origin whether there is such a window.
    reply.header('access-control-allow-origin', '*').type('text/html; charset=utf-8').send(page),
  )
}
