/** The address of what a `mapbox://` address names, at the map provider; any other address stays as it is. */
export function resolveProviderAddress(url: string, origin: string, accessToken: string): string {
  const [, address] = /^mapbox:\/\/(.+)$/.exec(url) ?? [];
  if (!address) {
    return url;
  }
  const path = address
    .replace(/^sprites\/([^/]+)\/([^/@.]+)/, 'styles/v1/$1/$2/sprite')
    .replace(/^(styles|fonts)\/(?!v1\/)/, '$1/v1/');
  const isTileset = !/^(styles|fonts)\//.test(path);
  return `${origin}/${isTileset ? `v4/${path}.json?secure&` : `${path}?`}access_token=${encodeURIComponent(accessToken)}`;
}
