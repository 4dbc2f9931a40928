import type { SessionUser } from '@protocol/auth'
import { refuse } from './refuse'

/** A list offers its entries to choose from. */
type Field = string | number | boolean | readonly string[]
type Fields = Record<string, Field>

type ValueOf<F extends Field> = F extends readonly (infer Choice)[]
  ? Choice
  : F extends string
    ? string
    : F extends number
      ? number
      : boolean
type ValuesOf<All extends Fields> = { [Name in keyof All]: ValueOf<All[Name]> }

type Button<All extends Fields> = {
  area: string
  label: string
  /** Inputs of the button, with their present values. */
  fields?: () => All
} & ({ run(values: ValuesOf<All>): unknown } | { runFor(user: SessionUser, values: ValuesOf<All>): unknown })

type Press = { person?: string } & Record<string, string | number | boolean>

/** What the operator can make happen, on the page and in walks. */
export function createControl(find: (name: string) => SessionUser | undefined) {
  const buttons = new Map<string, Button<Fields>>()

  return {
    /** `run` for everybody, `runFor` for the person chosen on the page. */
    add<const All extends Fields = Record<never, never>>(button: Button<All>) {
      if (buttons.has(button.label)) throw new Error(`Two buttons are called "${button.label}".`)
      buttons.set(button.label, button as unknown as Button<Fields>)
    },

    list: () =>
      [...buttons.values()].map((button) => ({
        area: button.area,
        label: button.label,
        forPerson: 'runFor' in button,
        fields: button.fields?.() ?? {},
      })),

    /** Presses a button by its label. Fields left out keep the value shown; `person` is a name like "ayse". */
    async press(label: string, { person = '', ...given }: Press = {}): Promise<void> {
      const button = buttons.get(label) ?? refuse('NO_BUTTON', `There is no button "${label}".`, 404)
      const fields = Object.entries(button.fields?.() ?? {})
      const values = Object.fromEntries(
        fields.map(([name, shown]) => [name, given[name] ?? (Array.isArray(shown) ? shown[0] : shown)]),
      )
      if ('run' in button) await button.run(values as never)
      else
        await button.runFor(find(person) ?? refuse('NO_PERSON', `There is nobody called "${person}".`), values as never)
    },
  }
}

export type Control = ReturnType<typeof createControl>
