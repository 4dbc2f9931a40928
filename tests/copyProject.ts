import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { onTestFinished } from 'vitest'

/** What native projects are written from, in a folder of its own: an operator may have changed theirs. */
export function copyProject(): string {
  const folder = mkdtempSync(join(tmpdir(), 'yuvolive-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  for (const part of ['package.json', 'app.json', 'app.config.cjs', 'assets', 'src/i18n']) {
    cpSync(part, join(folder, part), { recursive: true })
  }
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
  return folder
}
