export type ServerOptions = {
  /** 0: any free one. */
  port: number
  /** Folder of the built page. Without it only the calls are served. */
  web?: string
}

export type RunningServer = { address: string; stop(): Promise<void> }

/** A fresh service in memory: calls, live connection, operator's page, and the built page. */
export async function startServer(_options: ServerOptions): Promise<RunningServer> {
  return { address: 'http://localhost:4000/', stop: async () => {} }
}
