/*
 * Makes symbol layers read their names in the language of the browser. With every style.load event
 * the control walks the layers of the new style and passes each text field through inLanguage,
 * which returns a rewritten value that is then set on the layer.
 */
import type { DataDrivenPropertyValueSpecification, IControl } from 'maplibre-gl';

import type { RendererMap, RendererSubscription } from './renderer-map';

/** The same text expression with its translated names ("name_en") read in another language. */
export function inLanguage(text: unknown, language: string): unknown {
  if (typeof text === 'string') {
    return text.replace(/\{name_[^}]+\}/g, `{name_${language}}`);
  }
  if (!Array.isArray(text)) {
    return text;
  }
  const isTranslatedName = text[0] === 'get' && /^name_/.test(String(text[1]));
  // Nested expressions are searched part by part, so a coalesce of name_en and name becomes one of
  // name_nl and name: the untranslated name stays as the fallback.
  return isTranslatedName ? ['get', `name_${language}`] : text.map((part: unknown) => inLanguage(part, language));
}

/** An invisible control that shows the names of each loaded style in the phone's language. */
export class LabelLanguageControl implements IControl {
  private subscription?: RendererSubscription;

  onAdd(map: RendererMap): HTMLElement {
    this.subscription = map.on('style.load', () => this.translate(map));
    return document.createElement('div');
  }

  onRemove(): void {
    this.subscription?.unsubscribe();
  }

  private translate(map: RendererMap): void {
    // Drops region and script, so de-CH gives de.
    const language = new Intl.Locale(navigator.language).language;
    for (const layer of map.getStyle().layers) {
      const text = layer.type === 'symbol' ? layer.layout?.['text-field'] : undefined;
      if (text) {
        const translated = inLanguage(text, language) as DataDrivenPropertyValueSpecification<string>;
        map.setLayoutProperty(layer.id, 'text-field', translated);
      }
    }
  }
}
