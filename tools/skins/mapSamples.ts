/** A map with people on it, one of whom the player has just tapped. */
import { Component, Group } from '#engine';
import { MapPopup } from '#game/view/common/map/MapPopup';
import { UnitPool } from '#game/view/common/map/UnitPool';
import { WalkingMap } from '#game/view/common/map/WalkingMap';
import { HeroAnim } from '#game/view/hero/HeroAnim';

interface Person {
  readonly name: string;
  readonly figure: number;
  readonly x: number;
  readonly y: number;
}

const PEOPLE: readonly Person[] = [
  { name: '云中君', figure: 52031, x: 300, y: 900 },
  { name: '九霄云外逍遥散仙不归客人', figure: 54002, x: 620, y: 760 },
  { name: '燕赤霞', figure: 55006, x: 520, y: 1080 },
];

/**
 * The interface merges with the class of the same name, so the parts of the skin, such as
 * `figureGrp` and `nameLbl`, are typed on `this` without being declared as fields.
 */
export interface Unit extends Skin<'ShowcaseMapUnit'> {}
export class Unit extends Component {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    // Comes before the next line because `figureGrp` is a part of this skin.
    this.skinName = 'ShowcaseMapUnit';
    this.figureGrp.addChild(this.figure);
  }

  draw({ name, figure, x, y }: Person): void {
    this.x = x;
    this.y = y;
    this.nameLbl.text = name;
    this.figure.playFigure(figure);
  }

  /**
   * Mirrors the figure alone: with -1 on the whole unit the name would be mirrored too.
   */
  setFacing(side: 1 | -1): void {
    this.figure.scaleX = side;
  }
  stopAnimation(): void {
    this.figure.playIdle();
  }
}

export function fillMap(page: Group): void {
  // Returns without a word when the page has no such group, so it may be called for pages of other
  // skins. The cast below rests on this check.
  if (!(page.find('mapGrp') instanceof Group)) return;
  const { mapGrp } = page as Component & Skin<'ShowcaseMap'>;
  const units = new UnitPool(mapGrp.unitGrp, {
    // The name is the key by which `units.get` finds the tapped person below, so names in `PEOPLE`
    // must differ.
    idOf: ({ name }: Person) => name,
    make: () => new Unit(),
    draw: (unit, person) => unit.draw(person),
  });
  units.show(PEOPLE);
  const map = new WalkingMap<Unit>(mapGrp);
  // Made outside the pool, so `units` doesn't know it. Its place is handed to `enter`, hence the
  // zeros in `draw`.
  const own = new Unit();
  own.draw({ name: '我', figure: 52011, x: 0, y: 0 });
  map.enter(own, 400, 700);
  map.walkTo(760, 900);
  const target = units.get('燕赤霞');
  const nothing = (): void => {};
  if (target)
    new MapPopup(mapGrp).open(target, '燕赤霞', [
      { label: '攻击', run: nothing },
      { label: '取消', run: nothing },
    ]);
}
