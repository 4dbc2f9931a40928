import { startServer } from './startServer'

/** The server that people try the app with, on PORT. */
export const startLively = (web?: string) =>
  startServer({ port: Number(process.env.PORT ?? 4000), web, isLively: true })
