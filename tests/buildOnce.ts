import { buildWeb } from '../scripts/buildWeb'

/** Before the first walk: each of them would build the page for itself. */
export default () => {
  buildWeb()
}
