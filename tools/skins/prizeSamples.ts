/** The shared parts that classes drive, as windows fill them: a bar of points, a podium. */
import { RECRUIT_TICKET } from '#data/const/items';
import { Button, type Component, Group, type List } from '#engine';
import { Podium } from '#game/view/common/parts/Podium';
import { PointBar } from '#game/view/common/parts/PointBar';
import { RankBoard } from '#game/view/common/parts/RankBoard';
import { DrawButtons } from '#game/view/common/prizes/DrawButtons';
import { oddsOf } from '#game/view/common/prizes/Odds';
import { PrizeCell } from '#game/view/common/prizes/PrizeCell';
import { PrizeWheel } from '#game/view/common/prizes/PrizeWheel';
import type { RankRecord } from '#game/view/common/rows/RankRow';
import { RankRows } from './rowSamples.ts';

/**
 * One array serves all five boxes of the point bar.
 */
const REWARDS = [[1001, 50]] as const;

const PRIZES = [
  [1001, 50],
  [200102, 5],
  [200229, 10],
  [340002, 999],
  [210002, 12_345],
  [1002, 123_456_789_012],
];

export function fillBoard(page: Group): void {
  if (!(page.find('boardGrp') instanceof Group)) return;
  const { boardGrp } = page as Component & Skin<'ShowcaseBoard'>;
  // Ranks run from 1 to 6 and levels fall from 300 to 295, so the places are already in order.
  const places = ['九霄云外逍遥散仙不归客人', '云中君', '燕赤霞', '白素贞', '聂小倩', '宁采臣'].map(
    (name, i): RankRecord => ({
      rank: i + 1,
      name,
      note: '凌霄阁',
      value: `${300 - i}级`,
      head: { kind: 1, figureClass: 1 },
    }),
  );
  // Turns a record into the shape with a `role`. The rank can serve as role because it differs for
  // each of the six, and `String` is needed since the value of a record may be a number.
  const board = new RankBoard<RankRecord>(boardGrp, RankRows, ({ rank, name, value }) => ({
    role: rank,
    name,
    value: String(value),
  }));
  // The player's own record stands apart from the places, with rank 0, which none of them has.
  board.show(places, { rank: 0, name: '我', value: '68级', head: { kind: 1, figureClass: 1 }, isOwn: true });
}

export function fillWheels(page: Group): void {
  // Only `lightWheel` is looked for. The cast takes the other two parts for granted, so a skin
  // with this group must have them as well.
  if (!(page.find('lightWheel') instanceof Group)) return;
  const { lightWheel, pointerWheel, drawRow } = page as Component & Skin<'ShowcaseWheels'>;
  // Each wheel is paired with the index, among the children of its `cellGrp`, of the place to
  // highlight.
  for (const [part, place] of [
    [lightWheel, 3],
    [pointerWheel, 2],
  ] as const) {
    const wheel = new PrizeWheel(part, PrizeCell, oddsOf(new Button(), 0));
    // Six prizes fill fourteen places by starting over: place 6 shows the first again, and place
    // 13 shows `PRIZES[1]`.
    wheel.show(Array.from({ length: 14 }, (_, i) => PRIZES[i % PRIZES.length]));
    // The casts check nothing at run time: the child at this index must be a list that has a first
    // cell.
    const cell = (part.cellGrp.children[place] as List).cellAt(0) as unknown as PrizeCell;
    cell.showHighlight();
  }
  pointerWheel.pointerImg.rotation = 72;
  new DrawButtons(drawRow, oddsOf(new Button(), 0), () => {}).show({
    ticket: RECRUIT_TICKET,
    one: [1001, 280],
    ten: [1001, 2800],
    isFree: true,
  });
}

export function fillPrizes(page: Group): void {
  if (!(page.find('podium') instanceof Group)) return;
  const { podium, boxBar } = page as Component & Skin<'ShowcasePrizes'>;
  // With 65 points the boxes at 20, 40 and 60 are reached and those at 80 and 100 are not. Only
  // the first is marked as taken, so the bar shows taken, reached and unreached boxes at once.
  new PointBar(boxBar, () => {}).show(
    65,
    [20, 40, 60, 80, 100].map((points, i) => ({ points, rewards: REWARDS, taken: i === 0 })),
  );
  new Podium(podium).show([
    { role: 1, name: '九霄云外逍遥散仙不归客人', value: '1234.57亿' },
    { role: 2, name: '云中君', value: '98.3万' },
  ]);
}
