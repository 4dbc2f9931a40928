/** Where the site can't be shown inside the app, people bring the link back by hand. */
export const opensSiteInTab: boolean = false
