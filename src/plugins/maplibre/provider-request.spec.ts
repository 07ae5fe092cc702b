/*
 * Pins the address that each kind of mapbox address turns into, and that others stay unchanged.
 */
import { resolveProviderAddress } from './provider-request';

describe('resolveProviderAddress', () => {
  const at = 'https://maps.example';

  // The plus in the token has to come out as %2B, since a query may read a bare plus as a space.
  // In the last row the scheme stands inside the address, not at its start, so no token is added.
  it.each([
    ['mapbox://styles/mapbox/streets-v11', `${at}/styles/v1/mapbox/streets-v11?access_token=a%2Bb`],
    [
      'mapbox://sprites/mapbox/streets-v11@2x.json',
      `${at}/styles/v1/mapbox/streets-v11/sprite@2x.json?access_token=a%2Bb`,
    ],
    ['mapbox://sprites/mapbox/streets-v11.png', `${at}/styles/v1/mapbox/streets-v11/sprite.png?access_token=a%2Bb`],
    ['mapbox://fonts/mapbox/Noto Sans/0-255.pbf', `${at}/fonts/v1/mapbox/Noto Sans/0-255.pbf?access_token=a%2Bb`],
    ['mapbox://mapbox.mapbox-streets-v8', `${at}/v4/mapbox.mapbox-streets-v8.json?secure&access_token=a%2Bb`],
    ['https://elsewhere.example/tiles.json', 'https://elsewhere.example/tiles.json'],
    [`${at}.evil.example/mapbox://styles/a/b`, `${at}.evil.example/mapbox://styles/a/b`],
  ])('%s', (address, resolved) => expect(resolveProviderAddress(address, at, 'a+b')).toBe(resolved));
});
