/**
 * The languages that the app speaks. In a `Record<Language, …>` of what differs between them, none can be forgotten.
 */
export const APP_LANGUAGES = ['de', 'en', 'fr', 'nl'] as const;

export type Language = (typeof APP_LANGUAGES)[number];
