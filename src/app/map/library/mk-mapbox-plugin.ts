import type { MapRenderer, RendererMapOptions } from '@map/renderer/renderer-map';

import { mkLogger, type MkLoggerImplementation } from './mk-logger';
import { MkLoggerConsole } from './mk-logger-console';
import { MkLoggerLevel } from './mk-logger-level';
import { MkMap } from './mk-map';

const DEFAULT_STYLE = 'mapbox://styles/mapbox/streets-v11';

export interface MkMapboxPluginOptions {
  renderer: MapRenderer;
  accessToken?: string;
  logger?: MkLoggerImplementation;
  loggerLevel?: MkLoggerLevel;
}

/** The way into the map library: started once, then it makes maps. */
export class MkMapboxPlugin {
  static readonly logger = mkLogger;
  /** The maps that are on a page. */
  static readonly maps: MkMap[] = [];

  private static renderer: MapRenderer;
  private static accessToken?: string;

  static init({ renderer, accessToken, logger, loggerLevel }: MkMapboxPluginOptions): void {
    mkLogger.loggerImpl = logger ?? new MkLoggerConsole();
    mkLogger.loggerLevel = loggerLevel ?? MkLoggerLevel.Verbose;
    this.renderer = renderer;
    this.accessToken = accessToken;
    if (!accessToken) {
      mkLogger.error('Cannot init MkMapboxPlugin without mapbox access token !');
    }
    mkLogger.log('init MkMapbox plugin');
  }

  /** Works only once the renderer has been loaded. */
  static createMap(given: RendererMapOptions): MkMap {
    const options = { ...given, style: given.style ?? DEFAULT_STYLE };
    const mapInstance = this.renderer.createMap({ accessToken: this.accessToken, ...options });
    const map = new MkMap(options.container, mapInstance, options, this.renderer);
    this.maps.push(map);
    mapInstance.on('remove', () => this.maps.splice(this.maps.indexOf(map), 1));
    // the console keeps logged objects alive, and an element keeps the whole page
    mkLogger.log('creating new map', { ...options, container: undefined });
    return map;
  }
}
