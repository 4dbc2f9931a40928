import type { RouteParams } from '@/core/pages/routes'
import { about } from './about'
import { faqs } from './faqs'
import { privacy } from './privacy'
import { terms } from './terms'

/** Empty lines part the paragraphs of a `body`. */
export type PolicySection = { title: string; body: string }

type Policy = { title: string; sections: readonly PolicySection[] }

/** English in every language: a translation would be a contract of its own. */
export const policies: Record<RouteParams['Policy']['type'], Policy> = {
  about: { title: 'About YuvoLive', sections: about },
  terms: { title: 'Terms of Use', sections: terms },
  privacy: { title: 'Privacy Policy', sections: privacy },
  faqs: { title: 'FAQs', sections: faqs },
}
