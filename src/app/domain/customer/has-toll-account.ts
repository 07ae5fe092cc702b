import type { Profile } from './profile';

/** The back office writes "0" for customers without a toll account. */
export const hasTollAccount = (profile: Profile | null): boolean => !!profile?.idZimet && profile.idZimet !== '0';
