/*
 * Describes the form for each role somebody can apply for. A form is written as lists of fields,
 * one list for each step, and steps flattens them into one array in which a field carries its
 * step, from 1, and its place within that step, from 0. Moving a field to another list is
 * therefore enough to renumber it. The record's type demands a form for every wanted role, so a
 * new role doesn't compile without one. Each call builds new objects and copies the two shared
 * fields, so changing one result leaves the next untouched.
 */
import type { RoleField, RoleForm, WantedRole } from '@protocol/creator'

/**
 * The value is made from the label: 'Up to 100,000' becomes up_to_100_000. Rewording a label
 * therefore changes its value too, and the sample applications spell out up_to_a_million by hand.
 * Only ASCII letters, digits and underscores survive, so labels that differ in nothing else would
 * share a value.
 */
const choices = (...labels: string[]) =>
  labels.map((label) => ({ value: label.toLowerCase().replace(/\W+/g, '_'), label }))

/** In their order, step by step. */
const steps = (...fields: RoleField[][]): Pick<RoleForm, 'totalSteps' | 'fields'> => ({
  totalSteps: fields.length,
  fields: fields.flatMap((list, place) => list.map((field, order) => ({ ...field, step: place + 1, order }))),
})

/**
 * Used in two forms: step 1, order 3 for broadcasters, and step 2, order 1 for coin dealers. That
 * is why it names no step itself.
 */
const idPhoto: RoleField = {
  name: 'idPhoto',
  label: 'Photo of your ID',
  type: 'file',
  required: true,
  helpText: 'Only our team sees it, to check your name and age.',
}
/**
 * Also in two forms, second in its step both times: step 2 for broadcasters, step 1 for coin
 * dealers.
 */
const phone: RoleField = {
  name: 'phone',
  label: 'Phone number',
  type: 'tel',
  placeholder: '+90 5xx xxx xx xx',
  required: true,
}

/** The broadcaster's has every type of field. */
export const sampleForms = (): Record<WantedRole, RoleForm> => ({
  broadcaster: {
    formTitle: 'Become a broadcaster',
    formDescription: 'Tell us who you are and when you go live. It takes about three minutes.',
    ...steps(
      [
        { name: 'realName', label: 'Full name', type: 'text', placeholder: 'As on your ID', required: true },
        { name: 'birthDate', label: 'Date of birth', type: 'date', required: true },
        { name: 'country', label: 'Country', type: 'dropdown', required: true },
        idPhoto,
      ],
      [
        { name: 'email', label: 'E-mail', type: 'email', placeholder: 'you@example.com', required: true },
        phone,
        { name: 'channel', label: 'Your channel elsewhere', type: 'url', placeholder: 'https://' },
        {
          ...{ name: 'codeWord', label: 'Code word', type: 'password', validation: { maxLength: 20 } },
          helpText: 'When you call us, we ask for it.',
        },
      ],
      [
        {
          ...{ name: 'time', label: 'When do you go live?', type: 'dropdown', required: true },
          options: choices('Mornings', 'Afternoons', 'Evenings', 'Nights'),
        },
        { name: 'hours', label: 'Hours a week', type: 'number', placeholder: '10' },
        {
          ...{ name: 'experience', label: 'Have you done this before?', type: 'radio', required: true },
          options: choices('Never', 'For some months', 'For years'),
        },
        {
          ...{ name: 'topics', label: 'What are your evenings about?', type: 'checkbox', required: true },
          options: choices('Music', 'Talk', 'Games', 'Poetry'),
        },
        {
          ...{ name: 'about', label: 'About you', type: 'textarea', required: true },
          placeholder: 'Why will people stay?',
          validation: { minLength: 10, maxLength: 300 },
        },
        // Filled by the staff.
        { name: 'rating', label: 'Rating', type: 'number', required: true, isVisible: false },
      ],
    ),
  },
  coindealer: {
    formTitle: 'Sell coins',
    formDescription: 'Dealers buy coins in bulk and sell them to others.',
    ...steps(
      [
        { name: 'company', label: 'Name or company', type: 'text', required: true },
        phone,
        { name: 'country', label: 'Country', type: 'text', required: true },
      ],
      [
        {
          ...{ name: 'volume', label: 'Coins a month', type: 'dropdown', required: true },
          options: choices('Up to 100,000', 'Up to a million', 'More'),
        },
        idPhoto,
      ],
    ),
  },
  agency_owner: {
    formTitle: 'Found an agency',
    formDescription: 'You look after broadcasters, and earn with them.',
    ...steps([
      {
        ...{ name: 'agencyName', label: 'Name of the agency', type: 'text', required: true },
        validation: { minLength: 3, maxLength: 40 },
      },
      {
        ...{ name: 'description', label: 'What is it like?', type: 'textarea', required: true },
        validation: { minLength: 10, maxLength: 500 },
      },
      { name: 'logo', label: 'Logo', type: 'file' },
    ]),
  },
})
