/**
 * Every area's `NAME.room.ts` or `NAME.room.tsx` registers what it adds to the room: state, events, layers.
 * To add one, drop the file.
 */
const files = require.context('..', true, /\.room\.tsx?$/)
for (const file of files.keys()) files(file)

export {}
