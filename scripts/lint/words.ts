// Words that people read lie in src/i18n. npx tsx scripts/lint/words.ts src/features/mall looks at one folder.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type NodePath, traverse } from '@babel/core'
import { parse } from '@babel/parser'
import type * as t from '@babel/types'

/** Only our own people read these, or they are legal texts with a language of their own. */
const isFree = (file: string) =>
  /\.(test|gallery)\.tsx?$|(Examples|\/sample\w+)\.tsx?$|\.d\.ts$|^src\/(i18n|features\/(staff|settings\/policies))\//.test(
    file,
  )

/** Marks and names that are the same in every language. */
const everywhere = /^(VIP|CP|(CP )?Lv\.?\d*|PK|VS|MVP|U?ID:?|EQ|Emoji|Yuvo|YouTube|Bluetooth|\P{L}*Ludo)$/iu

/** What stays as it is in every language, each with its reason. */
const exceptions: Record<string, string[]> = {
  // Only who builds the app meets these.
  'src/app/gallery/GalleryScreen.tsx': ['Gallery'],
  'src/features/auth/SamplePeople.tsx': ['Sample people'],
  'src/platform/signIn/googleSignIn.ts': ['This build of the app has no key for Google sign-in.'],
  'src/platform/signIn/googleSignIn.web.ts': [
    'In a browser, Google sign-in needs the development server.',
    'The browser blocked the window of Google sign-in.',
  ],
  'src/platform/store/paymentSheet.ts': ['Pay later', 'No real money moves.'],
  'src/platform/store/standInStore.ts': [
    'The purchase was cancelled.',
    'Your card was declined.',
    'You already own this item.',
    'The payment is not yet complete.',
  ],
  // Names of pages, which nobody reads.
  'src/app/TabNavigator.tsx': ['Home', 'Feed', 'Games', 'Chat', 'Profile'],
  // These go into the log: people read what their code means.
  'src/features/room/LiveRoom.tsx': ['LiveRoom'],
  'src/features/notifications/pushMessaging.ts': [
    'Firebase not available',
    'Permissions not granted',
    'Could not get FCM token',
    'FCM setup complete',
    'Failed to register FCM token',
  ],
  'src/platform/store/coinStore.ts': ['The payment is not yet complete.'],
  'src/platform/voice/voiceEngine.types.ts': ['Voice connection:'],
  // What the service says, and what it gets to store.
  'src/features/auth/RegisterScreen.tsx': ['Validation failed'],
  'src/features/chat/inbox/chatRows.ts': ['Voice message', 'Video message', 'This message was deleted'],
  'src/features/chat/media/sendMedia.ts': ['Voice message', 'Video message'],
  'src/features/chat/talk/messageList.ts': ['This message was deleted'],
  'src/features/visit/voice/takeAgain.ts': ['Seat is already occupied'],
  'src/features/settings/account/accountRequests.ts': ['I want my data'],
  // Nobody sees the name of such a theme.
  'src/features/room/themes/useThemeChange.ts': ['Custom'],
  'src/features/visit/loadRoom.ts': ['Custom'],
  // It leads to the staff's panel.
  'src/features/room/menu/messagesPanel.room.tsx': ['🫘 Satıcı onayı bekliyor:'],
  // Below texts that are English for everybody.
  'src/ui/RightsFooter.tsx': ['YuvoLive. All rights reserved.'],
  // For dates in English. The others come from the phone.
  'src/core/times.ts': ['January February March April May June July August September October November December'],
  // A colour.
  'src/ui/theme.ts': ['#FFFFFF'],
  // Names of games.
  'src/features/games/menu/builtInGames.ts': [
    'Pin-Up Slot',
    'Football Slot',
    'Rock Climber',
    'Dragon Tiger',
    'Fruit Slots',
    'Pirate King',
  ],
  // How the service masks a name.
  'src/features/people/hiddenNames.ts': ['Hidden User'],
}

/** Fields that end before somebody's eyes. */
const shown =
  /^(aria-label|accessibility(Label|Hint)|(\w*[a-z])?(label|title|message|placeholder|text|hint|caption|heading|note|sub|loading|failed|yes|no|ok)|subtitle|name)$/i
const ownLetter = /[ışğİŞĞçöüÇÖÜ]/
const sentence = /^\P{L}*\p{Lu}(\p{Ll}[^\s:]*)?:?\s+\P{L}*\p{L}/u
const capitalised = /^\P{L}*\p{Lu}\p{L}/u

function faultsIn(file: string): string[] {
  const code = readFileSync(file, 'utf8')
  const faults: string[] = []
  const note = (node: t.Node, text: string) => {
    const words = text.trim().replace(/\s+/g, ' ')
    if (!everywhere.test(words) && !exceptions[file]?.includes(words))
      faults.push(`${file}:${node.loc?.start.line}: "${words}"`)
  }
  const check = (path: NodePath<t.StringLiteral | t.TemplateElement>, text: string) => {
    if (!/\p{L}{2}/u.test(text) || isForProgrammers(path)) return
    if (ownLetter.test(text) || sentence.test(text) || (capitalised.test(text) && isShown(path))) note(path.node, text)
  }
  traverse(parse(code, { sourceType: 'module', plugins: ['typescript', 'jsx'] }), {
    JSXText(path) {
      if (/\p{L}{2}/u.test(path.node.value)) note(path.node, path.node.value)
    },
    StringLiteral: (path) => check(path, path.node.value),
    TemplateElement: (path) => check(path, path.node.value.cooked ?? ''),
  })
  return faults
}

const nameOf = (node: t.Node): string =>
  'name' in node ? String(node.name) : 'value' in node ? String(node.value) : ''

/** The field or attribute that the text is given to, through `?:` and `&&`. */
function isShown(path: NodePath): boolean {
  const field = path.findParent(({ node }) => !/^(Conditional|Logical|Template|JSXExpression|TSAs)/.test(node.type))
  return Boolean(
    (field?.isObjectProperty() && shown.test(nameOf(field.node.key))) ||
      (field?.isJSXAttribute() && shown.test(nameOf(field.node.name))),
  )
}

/** Types, paths, and what goes into the log. */
const isForProgrammers = (path: NodePath): boolean =>
  path.findParent((parent) => {
    if (parent.isTSType() || parent.isImportDeclaration()) return true
    if (parent.isNewExpression()) return /Error$/.test(nameOf(parent.node.callee))
    if (!parent.isCallExpression()) return false
    const { callee } = parent.node
    return callee.type === 'MemberExpression' && /^(console|logger)$/.test(nameOf(callee.object))
  }) !== null

const roots = process.argv.length > 2 ? process.argv.slice(2) : ['src']
const files = roots.flatMap((root) =>
  readdirSync(root, { recursive: true, encoding: 'utf8' }).map((file) => join(root, file)),
)
const faults = files.filter((file) => /\.tsx?$/.test(file) && !isFree(file)).flatMap(faultsIn)
for (const fault of faults) console.error(fault)
if (faults.length > 0) {
  console.error(`${faults.length} texts belong into src/i18n. docs/words.md tells how.`)
  process.exitCode = 1
}
