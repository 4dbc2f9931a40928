// npm run words -- export tr > words.tsv    a text a line: namespace, key, English, Turkish
// npm run words -- open de > words.tsv      what German lacks or has in English: namespace, key, English, Turkish, German
// npm run words -- import de words.tsv      puts the last column into src/i18n/de; "import en" takes the English from the third
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'

type Group = { [key: string]: string | Group }

const namespaces = ['common', 'auth', 'screens', 'liveRoom', 'components', 'permissions']

const file = (language: string, namespace: string) => `src/i18n/${language}/${namespace}.json`

function read(language: string, namespace: string): Map<string, string> {
  const path = file(language, namespace)
  return new Map(existsSync(path) ? flat(JSON.parse(readFileSync(path, 'utf8'))) : [])
}

const flat = (group: Group, path = ''): [string, string][] =>
  Object.entries(group).flatMap(([key, entry]): [string, string][] =>
    typeof entry === 'string' ? [[path + key, entry]] : flat(entry, `${path}${key}.`),
  )

const write = (...columns: string[]) => console.log(columns.map((text) => text.replaceAll('\n', '\\n')).join('\t'))

function exportWords(language: string) {
  for (const namespace of namespaces) {
    const own = read(language, namespace)
    for (const [key, english] of read('en', namespace)) write(namespace, key, english, own.get(key) ?? '')
  }
}

function openWords(language: string) {
  for (const namespace of namespaces) {
    const [own, turkish] = [read(language, namespace), read('tr', namespace)]
    for (const [key, english] of read('en', namespace)) {
      const text = own.get(key) ?? ''
      const isWord = /\p{L}{2}/u.test(english.replace(/\{\{\w+\}\}/g, ''))
      if (!text || (text === english && isWord)) write(namespace, key, english, turkish.get(key) ?? '', text)
    }
  }
}

/** What the lines don't name stays. Other languages have the keys of English, in its order. */
function importWords(language: string, path: string) {
  const lists = new Map<string, Map<string, string>>()
  for (const line of readFileSync(path, 'utf8').split('\n')) {
    const [namespace = '', key = '', ...texts] = line.split('\t')
    const text = language === 'en' ? texts[0] : texts.at(-1)
    if (!text?.trim()) continue
    const list = lists.get(namespace) ?? read(language, namespace)
    lists.set(namespace, list.set(key, text.replaceAll('\\n', '\n')))
  }
  mkdirSync(`src/i18n/${language}`, { recursive: true })
  for (const [namespace, texts] of lists) {
    const group: Group = {}
    for (const key of (language === 'en' ? texts : read('en', namespace)).keys()) {
      const text = texts.get(key)
      if (text) put(group, key.split('.'), text)
    }
    writeFileSync(file(language, namespace), `${JSON.stringify(group, null, 2)}\n`)
  }
}

function put(group: Group, [key = '', ...rest]: string[], text: string) {
  if (rest.length === 0) {
    group[key] = text
    return
  }
  const inner = (group[key] ?? {}) as Group
  group[key] = inner
  put(inner, rest, text)
}

const [job, language = '', path = ''] = process.argv.slice(2)
if (job === 'export' && language) exportWords(language)
else if (job === 'open' && language) openWords(language)
else if (job === 'import' && language && path) importWords(language, path)
else console.error('npm run words -- export LANGUAGE, open LANGUAGE, or import LANGUAGE FILE')
