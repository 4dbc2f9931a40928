import { spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { connect } from 'node:net'

const serverPort = Number(process.env.PORT ?? 4000)

/** `command`: what starts the server. */
export const needServerPort = (command: string) =>
  needPort(serverPort, `\nAnother one will do as well: PORT=${serverPort + 1} ${command}`)

/** Ends when another program answers there, and says which one. */
export async function needPort(port: number, wayOut = ''): Promise<void> {
  const line = connect(port, 'localhost')
  const isTaken = await once(line, 'connect').catch(() => null)
  line.destroy()
  if (!isTaken) return
  const [id = ''] = ask('lsof', '-t', `-iTCP:${port}`, '-sTCP:LISTEN').split('\n')
  const program = id && `${ask('ps', '-o', 'args=', '-p', id)} (process ${id})`
  console.error(`Port ${port} is taken by ${program || `a program that "sudo lsof -i :${port}" names`}.${wayOut}`)
  process.exit(1)
}

/** '' where the system doesn't know the command, or won't tell. */
const ask = (command: string, ...args: string[]) => spawnSync(command, args, { encoding: 'utf8' }).stdout?.trim() ?? ''
