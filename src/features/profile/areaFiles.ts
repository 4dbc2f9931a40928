/**
 * Every area's `NAME.profile.tsx` registers what it adds to the pages of people.
 * To add one, drop the file.
 */
const files = require.context('..', true, /\.profile\.tsx?$/)
for (const file of files.keys()) files(file)

export {}
