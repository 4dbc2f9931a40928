import type { FormFile } from './formFile.types'

export const formFile: FormFile = async ({ uri, name, type }) => {
  const content = await (await fetch(uri)).blob()
  return new File([content], name, { type })
}
