/** Wheels of prizes and the buttons that draw from them. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import type { Children, Elements } from '../elements/elements.ts';
import { space, text } from './theme.ts';

type Part = { id?: string; children?: Children } & Elements['group'];

const CELL = 120;
const STEP = CELL + space.near;

/** Around a rectangle, from its upper left corner to the right. */
function frame(columns: number, rows: number): [column: number, row: number][] {
  const top = Array.from({ length: columns - 1 }, (_, i): [number, number] => [i, 0]);
  const right = Array.from({ length: rows - 1 }, (_, i): [number, number] => [columns - 1, i]);
  const back = [...top, ...right].map(([x, y]): [number, number] => [columns - 1 - x, rows - 1 - y]);
  return [...top, ...right, ...back];
}

/**
 * Prizes around a frame on which a light runs: 5 by 4 of them are 14, and so are 6 by 3. What stands in the middle goes
 * between the tags; `scale` is that of the prizes.
 */
export const LightWheel = ({
  columns = 5,
  rows = 4,
  scale = 1,
  children,
  ...group
}: { columns?: number; rows?: number; scale?: number } & Part) => (
  <group width={(STEP * columns - space.near) * scale} height={(STEP * rows - space.near) * scale} {...group}>
    <group id="cellGrp" left={0} right={0} top={0} bottom={0}>
      {frame(columns, rows).map(([column, row]) => (
        <list
          x={column * STEP * scale}
          y={row * STEP * scale}
          scaleX={scale}
          scaleY={scale}
          width={CELL}
          height={CELL}
        />
      ))}
    </group>
    {children}
  </group>
);

const BOARD = 620;
const RADIUS = 208;
/** Of the cells, so that ten find room. */
const SMALL = 0.8;

/** Ten prizes, or another number, on a round board with a pointer in its middle: part `pointerImg`. */
export const PointerWheel = ({ count = 10, children, ...group }: { count?: number } & Part) => (
  <group width={BOARD} height={BOARD} {...group}>
    <image source="img_wheel_board_png" />
    <group id="cellGrp" left={0} right={0} top={0} bottom={0}>
      {Array.from({ length: count }, (_, i) => {
        const angle = (i * 2 * Math.PI) / count;
        return (
          <list
            x={BOARD / 2 + RADIUS * Math.sin(angle) - (CELL * SMALL) / 2}
            y={BOARD / 2 - 4 - RADIUS * Math.cos(angle) - (CELL * SMALL) / 2}
            scaleX={SMALL}
            scaleY={SMALL}
            width={CELL}
            height={CELL}
          />
        );
      })}
    </group>
    <image id="pointerImg" source="img_wheel_pointer_png" centerX={0} centerY={-4} touchable={false} />
    {children}
  </group>
);

const Draw = ({ id, label, skin }: { id: string; label: string; skin: string }) => (
  <column id={id} gap={space.tight} alignX="center">
    <list id="priceList" layout={{ kind: 'row', gap: space.near }} />
    <label id="freeLbl" {...text.enough} text={activityTexts.FREE_NOW} />
    <button id="drawBtn" skin={skin} label={label} minWidth={220} />
  </column>
);

/** The class `DrawButtons` fills it: parts `oneGrp`, `tenGrp`, `ownedGrp` and `skipBox`. On parchment. */
export const DrawRow = ({
  one = texts.DRAW_ONCE,
  ten = texts.DRAW_TEN,
  ...column
}: { one?: string; ten?: string } & Elements['column']) => (
  <column alignX="center" gap={space.tight} {...column}>
    <row gap={space.section} alignY="end">
      <Draw id="oneGrp" label={one} skin="JadeButton" />
      <Draw id="tenGrp" label={ten} skin="GoldButton" />
    </row>
    <row gap={space.section} alignY="center">
      <row id="ownedGrp" gap={space.tight} alignY="center">
        <label {...text.note} text="持有" />
        <list id="ownedList" />
      </row>
      <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
    </row>
  </column>
);
