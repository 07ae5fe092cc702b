/** The languages that the app speaks. What differs between them stands in a `Record<Language, …>`: none is forgotten. */
export const APP_LANGUAGES = ['de', 'en', 'fr', 'nl'] as const;

export type Language = (typeof APP_LANGUAGES)[number];
