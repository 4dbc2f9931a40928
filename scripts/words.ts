// npm run words -- export tr > words.tsv     a text a line: namespace, key, English, Turkish
// npm run words -- import tr words.tsv       writes src/i18n/tr from the last column; "import en" the English from the third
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

/** The English keys, and those of the language alone where they stand in its own file. */
function inOrder(english: string[], own: string[]): string[] {
  const keys = [...english]
  own.forEach((key, i) => {
    if (!keys.includes(key)) keys.splice(keys.indexOf(own[i - 1] ?? '') + 1, 0, key)
  })
  return keys
}

function exportWords(language: string) {
  for (const namespace of namespaces) {
    const english = read('en', namespace)
    const own = read(language, namespace)
    for (const key of inOrder([...english.keys()], [...own.keys()])) {
      const texts = [english.get(key) ?? '', own.get(key) ?? ''].map((text) => text.replaceAll('\n', '\\n'))
      console.log([namespace, key, ...texts].join('\t'))
    }
  }
}

/** Writes only the namespaces that the lines name. */
function importWords(language: string, path: string) {
  const written: Group = {}
  for (const line of readFileSync(path, 'utf8').split('\n').filter(Boolean)) {
    const [namespace = '', key = '', english = '', translated = ''] = line.split('\t')
    const text = language === 'en' ? english : translated
    if (text) put(written, [namespace, ...key.split('.')], text.replaceAll('\\n', '\n'))
  }
  mkdirSync(`src/i18n/${language}`, { recursive: true })
  for (const [namespace, group] of Object.entries(written)) {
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
else if (job === 'import' && language && path) importWords(language, path)
else console.error('npm run words -- export LANGUAGE, or import LANGUAGE FILE')
