export const logo: number | string = require('../../assets/logo.png')
