/** A way to make a hero stronger. It leads there with the hero that the player has picked. */

import { common, heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { JumpConst } from '#data/const/JumpConst';
import { RED } from '#data/const/qualities';
import { SystemConst } from '#data/const/SystemConst';
import type { RowOf } from '#data/tables/Tables';
import { type Barrier, warnUnless } from '#game/model/common/Barrier';
import { showBarrier } from '../common/parts/showBarrier.ts';
import { followJump } from './followJump.ts';
import { HelpEntry } from './HelpEntry.ts';
import { HelpGoResourceRender } from './HelpGoResourceRender.ts';

/**
 * Shows one row of the recommendation table as an entry whose header has its own jump button and
 * whose detail part lists further jump ids. The entry stores no hero: `pickedHero` reads the index
 * from the help window at the tap and whenever the barrier is worked out. The barrier can
 * therefore change with the picked hero, and the window refreshes this list after each pick.
 */
export interface HelpStrongItemRender extends Skin<'HelpAdviceSkin'> {}
export class HelpStrongItemRender extends HelpEntry<RowOf<'CULTIVATION_RECOMMENDATION'>> {
  constructor() {
    super('HelpAdviceSkin');
    this.detailGrp.goList.itemRenderer = HelpGoResourceRender;
    UIUtil.onTap(this.headerGrp.goBtn, () => followJump(this.data.jump, pickedHero()));
    // The header would unfold.
    this.headerGrp.goBtn.on('tap', event => event.stopPropagation());
  }

  protected override onData(): void {
    const { description, icon, more = [], title } = this.data;
    const { arrowImg, descLbl, goBtn, iconImg, titleLbl } = this.headerGrp;
    iconImg.source = UIUtil.itemIconPath(icon);
    titleLbl.text = title;
    descLbl.elements = TextUtil.parseRichText(description);
    // Without further ways there is nothing to unfold; a row that lacks `more` counts as an empty
    // list.
    arrowImg.visible = more.length > 0;
    this.detailGrp.goList.items = more;
    showBarrier(goBtn, () => this.barrier);
  }

  /** Not every hero can awaken. */
  private get barrier(): Barrier | undefined {
    const { jump } = this.data;
    if (jump === JumpConst.TYPE.HERO_AWAKEN) {
      // The window counts from 0, this lookup from 1: index 0 asks for place 1. With no hero there
      // the quality counts as 0.
      const { quality = 0 } = heroes().getLineupHeroAt(pickedHero() + 1)?.heroData ?? {};
      const isOpen = common().isSystemOpen(SystemConst.FEATURE_ID.ADAVANCE);
      // Quality is tested first, so its message wins when both conditions fail.
      const barrier =
        warnUnless(quality >= RED, '红色及以上品质的英雄才能通灵') ?? warnUnless(isOpen, '英雄通灵尚未开启');
      if (barrier) return barrier;
    }
    const row = ConfigUtil.getRow('JUMP', jump);
    return row && jumpCtrl().barrierTo(row.type, row.param);
  }
}

/**
 * Without the window, the first place is assumed.
 */
const pickedHero = (): number => GameGlobal.viewer.getView('HELP_WIN')?.getPickedHero().index ?? 0;
