/** Both wheels with their buttons. `tools/skins/prizeSamples.ts` lets them stop on a prize. */
import { space } from '../common/theme.ts';
import { DrawRow, LightWheel, PointerWheel } from '../common/wheels.tsx';
import { Frame } from '../common/windows.tsx';

/**
 * Centres both wheels and the row of buttons one below the other in a single tall frame. Each has
 * its own id, through which it can be reached and driven from outside.
 */
export const ShowcaseWheels = () => (
  <skin width={750} height={1624}>
    <rect color={0x0b1413} left={0} right={0} top={0} bottom={0} />
    <Frame title="幸运转盘" height={1500}>
      <column left={0} right={0} gap={space.section} alignX="center">
        <LightWheel id="lightWheel" />
        <PointerWheel id="pointerWheel" />
        <DrawRow id="drawRow" />
      </column>
    </Frame>
  </skin>
);
