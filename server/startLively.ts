import { type RunningServer, startServer } from './startServer'

/** The server that people try the app with, on PORT. `command`: what they started it by. */
export async function startLively(command: string, web?: string): Promise<RunningServer> {
  const port = Number(process.env.PORT ?? 4000)
  try {
    return await startServer({ port, web, isLively: true })
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    console.error(`Port ${port} is taken. Choose another one: PORT=${port + 1} ${command}`)
    process.exit(1)
  }
}
