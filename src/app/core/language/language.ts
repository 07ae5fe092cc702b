/** The languages that the app speaks. What differs between them goes into a `Record<Language, …>`, to forget none. */
export const APP_LANGUAGES = ['de', 'en', 'fr', 'nl'] as const;

export type Language = (typeof APP_LANGUAGES)[number];
