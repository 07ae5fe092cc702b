/** A logo of white lines on a coloured ground. */
const logo = (ground: string, line: string): string => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40" width="40" height="40">
  <rect width="40" height="40" rx="8" fill="${ground}"/>
  <path fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-linejoin="round" d="${line}"/>
</svg>`;

/** The networks of charging stations, by the names of their files. */
export const brandLogos: Readonly<Record<string, string>> = {
  EasyCharge: logo('#2f6f8f', 'M12 20h16M20 12v16'),
  Freshmile: logo('#2c8a6b', 'M12 25c6 0 10-4 12-12M15 28c7-1 12-6 13-13'),
  Ionity: logo('#6a4fa3', 'M20 11v18M13 15v10M27 15v10'),
  'Shell Recharge': logo('#c98a2b', 'M11 26a9 9 0 0 1 18 0M20 11v5'),
  TotalEnergies: logo('#b3322b', 'M14 14h12v12H14z'),
  Tesla: logo('#5f6d7e', 'M12 14h16M20 14v13'),
  VauclusElec: logo('#7a8f2b', 'M12 14l8 13 8-13'),
  Smoys: logo(
    '#0b6e6e',
    'M26.5 15c-1.5-2-4-3-6.5-3-4 0-6.5 1.7-6.5 4 0 5.5 13 2.5 13 8 0 2.5-2.5 4-6.5 4-3 0-5.5-1-7-3',
  ),
};
