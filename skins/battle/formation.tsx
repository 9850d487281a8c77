/** The editor of the battle formation: three places in front, three behind them. */
import { Ground } from '../common/panels.tsx';
import { FreePlace, HeroStand } from '../common/stands.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * The ground and the layer of slots share this size and position, so the places in `ROWS` and
 * `COLUMNS` hold for both.
 */
const WIDTH = 642;
const HEIGHT = 690;
/**
 * At full size. The small formation scales the whole slot instead of changing these numbers.
 */
const SLOT = { width: 196, height: 300 };
/** Where the feet of both rows stand. */
const ROWS = [286, 606];
/**
 * The middles of the three columns, 207 apart around 321, the middle of `WIDTH`. The outer slots
 * thus keep 16 free at both edges: 114 - 98 = 16.
 */
const COLUMNS = [114, 321, 528];
/**
 * How far below the top of a slot the feet stand. The rows begin at 286 - 230 = 56 and 606 - 230 =
 * 376, and the second ends at 676, still within the 690 of the ground.
 */
const FEET = 230;

/**
 * Slots are numbered row by row: 0 to 2 in front, 3 to 5 behind, so the last in front is 3 * 0 +
 * 2. Their layer lies beside the clipped ground and not in it; inside, a figure dragged past the
 * edge would be cut off.
 */
export const BattleFormationSkin = () => (
  <Window title="布阵" height={904}>
    <group width={WIDTH} height={HEIGHT} centerX={0} top={4} clipped clipRadius={14}>
      <image source="bg_battle_1_1_png" centerX={0} centerY={-330} />
      <label {...text.sceneValue} text="前排" left={14} top={12} />
      <label {...text.sceneValue} text="后排" left={14} top={356} />
    </group>
    <group id="slotLayer" width={WIDTH} height={HEIGHT} centerX={0} top={4} touchable={false}>
      {ROWS.map((feet, row) =>
        COLUMNS.map((middle, column) => (
          <component
            id={`slot${3 * row + column}`}
            skin="FormationSlotSkin"
            x={middle - SLOT.width / 2}
            y={feet - FEET}
          />
        )),
      )}
    </group>
    <label {...text.note} text="前排先受攻击，守护与治疗宜在前排" left={4} bottom={64} />
    <label {...text.note} text="拖动英雄可调换位置" left={4} bottom={16} />
    <button id="shareBtn" skin="JadeButton" label="分享阵容" right={0} bottom={0} />
  </Window>
);

/** A place of the formation. The figure follows the finger, the rest stays. */
export const FormationSlotSkin = () => (
  <skin states={['empty', 'hero']} {...SLOT}>
    <HeroStand feet={FEET} />
    <FreePlace id="freeLbl" size={28} top={FEET + 26} />
    <row
      centerX={0}
      top={FEET + 20}
      height={42}
      minWidth={130}
      paddingX={space.near}
      alignX="center"
      alignY="center"
      touchable={false}
      only="hero"
    >
      <Ground />
      <richLabel id="nameLbl" {...text.value} size={24} wrap={false} />
    </row>
    <group id="figureGrp" x={SLOT.width / 2} y={FEET} width={0} height={0} touchable={false} />
  </skin>
);

/** For windows with more than a formation. */
export const SMALL_FIELD = { width: WIDTH, height: 500 };
/**
 * Shrinks a slot to about 141 by 216. The offsets to its middle and its feet must be scaled as
 * well, or the figures would slip off their places.
 */
const SCALE = 0.72;
/**
 * The feet again, for the height of 500. The slots reach from 206 - 165.6 = 40.4 to 256.4 and from
 * 266.4 to 482.4, so the rows do not overlap. The columns keep their middles from the large field.
 */
const SMALL_ROWS = [206, 432];

/** Parts `slot0` to `slot5`, each for a `FormationItem`. */
export const SmallFormation = ({ id }: { id: string }) => (
  <group id={id} {...SMALL_FIELD} touchable={false}>
    {SMALL_ROWS.flatMap((feet, row) =>
      COLUMNS.map((middle, column) => (
        <component
          id={`slot${3 * row + column}`}
          skin="FormationSlotSkin"
          scaleX={SCALE}
          scaleY={SCALE}
          x={middle - (SCALE * SLOT.width) / 2}
          y={feet - SCALE * FEET}
        />
      )),
    )}
  </group>
);
