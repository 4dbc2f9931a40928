/** What the app tells a room. Whatever comes of it is an event of its own. */
export type ToRoom<Data = unknown> = { data: { roomId: string } & Data; answer: undefined }
