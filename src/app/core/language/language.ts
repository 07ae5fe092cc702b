/** The languages that the app speaks. Whatever differs between them stands in a `Record<Language, …>`, so that none is forgotten. */
export const APP_LANGUAGES = ['de', 'en', 'fr', 'nl'] as const;

export type Language = (typeof APP_LANGUAGES)[number];
