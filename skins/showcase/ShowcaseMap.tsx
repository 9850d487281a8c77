/** A map to walk on. `tools/skins/mapSamples.ts` peoples it. */
import { MapLayer, MapUnit } from '../common/map.tsx';

/**
 * Sets up one map unit alone and a whole map layer, both without sample figures of their own.
 */
export const ShowcaseMapUnit = () => (
  <skin width={200} height={200}>
    <MapUnit />
  </skin>
);

/**
 * The skin fills its parent, while the layer keeps 1125 by 1734 whatever the parent's size.
 */
export const ShowcaseMap = () => (
  <skin percentWidth={100} percentHeight={100}>
    <MapLayer id="mapGrp" width={1125} height={1734}>
      <image source="bg_home_png" left={0} right={0} top={0} bottom={0} />
    </MapLayer>
  </skin>
);
