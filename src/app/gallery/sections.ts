import type { ComponentType } from 'react'

/**
 * Every NAME.gallery.tsx is a section called NAME. It lies beside the widgets it shows
 * and exports `Gallery`, which draws them in all their states.
 */
const files = require.context('../..', true, /\.gallery\.tsx$/)

const nameOf = (file: string) => file.replace(/^.*\/(.+)\.gallery\.tsx$/, '$1')

const fileOf = new Map(files.keys().map((file) => [nameOf(file), file]))

export const sectionNames = [...fileOf.keys()].sort()

/** Read when it is first shown: one faulty section leaves the others alone. */
export function sectionNamed(name: string): ComponentType | null {
  const file = fileOf.get(name)
  return file ? files<{ Gallery: ComponentType }>(file).Gallery : null
}
