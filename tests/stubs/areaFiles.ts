/** Only the bundler finds files by their ending: unit tests import what they test. */
export {}
