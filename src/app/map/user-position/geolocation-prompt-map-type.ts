/** The map that asks; the value completes the key of the prompt's text. */
export enum GeolocationPromptMapType {
  Area = 'area',
  Charging = 'charging',
  CarParks = 'car-parks',
  Traffic = 'traffic',
}
