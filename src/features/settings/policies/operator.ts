import { SUPPORT_ADDRESS } from '@/core/config'

/** Who runs the service. The policies name them: fill this in before others get the app. */
export const operator = {
  company: 'YuvoLive Ltd.',
  /** Where the company is registered. Its law and its courts hold. */
  place: 'Istanbul, Türkiye',
  /** For questions about the service and about people's own data. */
  contact: 'hello@yuvolive.example',
  /** For payments and whatever doesn't work. */
  support: SUPPORT_ADDRESS,
}
