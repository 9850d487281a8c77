/** Gems: the player looks at one of four sockets, and raises its gem or all of them. */

import { heroCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroConst } from '#data/const/HeroConst';
import type { Button, Group } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { capText } from '#game/model/hero/worn/capText';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { GrowthPanel, type GrowthPart } from '#game/view/common/parts/GrowthPanel';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { GemChooseItem, type GemPart } from './GemChooseItem.ts';
import { type PieceHost, PiecePage } from './PiecePage.ts';

type GemsPart = Group &
  Record<'gem1' | 'gem2' | 'gem3' | 'gem4', GemPart> & {
    readonly growthGrp: GrowthPart;
  };

const { ALL, ONE } = HeroConst.EQUIP_STEPS.GEM;

export class GemPage extends PiecePage {
  readonly parts: readonly Group[];
  private readonly sockets: readonly GemChooseItem[];
  private readonly panel: GrowthPanel;
  /** The socket that the page is about, from 1. It stays when another piece is chosen. */
  position = 1;

  constructor(host: PieceHost, part: GemsPart) {
    super(host);
    this.parts = [part];
    // Sockets count from 1 but this array from 0, so i + 1 goes to choose, to init and, in draw,
    // to the questions about each gem.
    this.sockets = [part.gem1, part.gem2, part.gem3, part.gem4].map((gem, i) => {
      UIUtil.onTap(gem, () => this.choose(i + 1));
      return new GemChooseItem(gem).init(i + 1);
    });
    const { growthGrp } = part;
    // One callback serves the buttons of the panel; comparing the tapped one with manyBtn decides
    // between raising a single gem and raising all.
    this.panel = new GrowthPanel(growthGrp, (_, button) =>
      this.grow(button, button === growthGrp.buttonsGrp.manyBtn),
    );
  }

  waits(piece: HeroEquipData): boolean {
    return piece.canUpgradeGem();
  }

  private choose(position: number): void {
    this.position = position;
    this.redraw();
  }

  protected draw(piece: HeroEquipData): void {
    const { position } = this;
    for (const [i, socket] of this.sockets.entries()) {
      socket.setSelected(i + 1 === position);
      socket.showLevel(
        piece.growingGem(i + 1).from,
        this.host.hasRedDots && piece.canUpgradeGem(false, i + 1),
      );
    }
    const { cap, costOf, from } = piece.growingGem(position);
    // Each position reads its own column of the row for a level. A position without a column tells
    // no attributes instead of failing.
    const column = HeroConst.GEM_COLUMN[position];
    const step = (level: number) => ({
      name: `${level}级`,
      attrs: column ? toldAttrs(ConfigUtil.getRow('EQUIP_GEM_FIG', level)?.[column]) : [],
    });
    // Attributes, price and barrier are those of the chosen socket, while reach covers all four,
    // as the button for all does.
    this.panel.show(
      {
        told: { at: step },
        price: { from, costOf },
        barrier: at => unless(at < cap, capText('gem')),
        reach: this.sockets.map((_, i) => piece.growingGem(i + 1)),
      },
      this.host.hasRedDots,
    );
  }

  private grow(button: Button, isAll: boolean): void {
    const { piece, position } = this;
    // The total of the piece is the measure for both buttons, since with ALL the growth may lie
    // outside the chosen socket. The piece is held from the tap on, so a later selection does not
    // change what is measured.
    this.work(
      () => heroCtrl().sendEquipSlotAction(isAll ? ALL : ONE, position, [piece.propInfo.uid]),
      () => piece.propInfo.gemTotal(),
      button,
    );
  }
}
