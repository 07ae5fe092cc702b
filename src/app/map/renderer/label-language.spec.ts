/*
 * Checks the rewriting of text expressions alone, then the control on a fake map that emits its
 * style event on demand.
 */
import { FakeRendererMap } from './fake-map-renderer';
import { inLanguage, LabelLanguageControl } from './label-language';

describe('inLanguage', () => {
  it.each([
    [
      ['coalesce', ['get', 'name_en'], ['get', 'name']],
      ['coalesce', ['get', 'name_nl'], ['get', 'name']],
    ],
    ['{name_en} ({ref})', '{name_nl} ({ref})'],
    [
      ['get', 'ref'],
      ['get', 'ref'],
    ],
  ])('%j', (text, translated) => expect(inLanguage(text, 'nl')).toEqual(translated));
});

it('translates each style that the map loads until it is removed', () => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('de-CH');
  const map = new FakeRendererMap({ container: '' });
  const control = new LabelLanguageControl();
  const load = () => {
    // The first call inserts the layer and the second replaces it, so a translation left by the
    // first cannot pass for a new one.
    map.layers.splice(0, 1, { id: 'town', type: 'symbol', source: 'a', layout: { 'text-field': ['get', 'name_fr'] } });
    map.emit('style.load');
    return map.getLayer('town');
  };
  map.addControl(control);
  // Only the language counts, not the region: de-CH reads name_de.
  expect(load()).toMatchObject({ layout: { 'text-field': ['get', 'name_de'] } });
  map.removeControl(control);
  expect(load()).toMatchObject({ layout: { 'text-field': ['get', 'name_fr'] } });
});
