import type { Language } from './languages'
import { inLatinDigits, latinDigits } from './latinDigits'

/** Browsers know no Kurdish, and write Azerbaijani months as numbers; some phones do too. */
const missing: Partial<Record<Language, Record<'long' | 'short' | 'days', string>>> = {
  ku: {
    long: 'rêbendan sibat adar nîsan gulan hezîran tîrmeh tebax îlon cotmeh mijdar berfanbar',
    short: 'rbn sbt adr nsn gln hzr trm tbx îln cot mjd brf',
    days: 'yşm dşm sşm çşm pşm înî şem',
  },
  az: {
    long: 'yanvar fevral mart aprel may iyun iyul avqust sentyabr oktyabr noyabr dekabr',
    short: 'yan fev mar apr may iyn iyl avq sen okt noy dek',
    days: 'B. B.E. Ç.A. Ç. C.A. C. Ş.',
  },
}

const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ')
const days = 'Sun Mon Tue Wed Thu Fri Sat'.split(' ')

type Format = (date: Date | number) => string

const made = new Map<string, Format>()

/** Writes dates as the language, or a place such as "en-GB", does, in Latin digits. */
export function dateFormat(language: string, options: Intl.DateTimeFormatOptions): Format {
  const name = language + JSON.stringify(options)
  // Making one takes longer than writing a hundred dates with it.
  const format = made.get(name) ?? make(language, options)
  made.set(name, format)
  return format
}

function make(language: string, options: Intl.DateTimeFormatOptions): Format {
  const own = missing[language as Language]
  // Other languages that the phone doesn't know get English names.
  const { format } = new Intl.DateTimeFormat([own ? 'en-GB' : language, 'en'].map(latinDigits), options)
  if (!own) return (date) => inLatinDigits(format(date))

  const monthNames = own[options.month === 'long' ? 'long' : 'short'].split(' ')
  const dayNames = own.days.split(' ')
  const translated = (word: string) => {
    const name = word.slice(0, 3)
    return monthNames[months.indexOf(name)] ?? dayNames[days.indexOf(name)] ?? word
  }
  return (date) => format(date).replace(/[A-Z][a-z]+/g, translated)
}
