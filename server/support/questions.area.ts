/*
 * Offers the questions over two GET routes: all of them by topic, or those that fit a text.
 */
import type { Area } from '../core/service'
import { categories, suggest } from './questions'

/** What the assistant knows. */
export const area: Area = ({ route }) => {
  route('GET /support/faq', ({ params }) => ({ categories: categories(params.lang) }))
  route('GET /support/faq/suggest', ({ params }) => ({ items: suggest(params.q, params.lang) }))
}
