/** A relic of the player: one that stands by a hero can only be taken away from there. */
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import type { RelicEntry } from '#game/model/hero/companions/relics';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';

/**
 * Turns a relic into the look of a pick cell. A `pos` above 0 means that it stands in the line-up:
 * a third fact then names the hero there, or the number of the place if no hero is found, and the
 * action becomes taking it away. Without a config entry the item id is 0.
 */
export class HeroRelicsSelectRenderer extends PickCell<RelicEntry> {
  protected lookOf({ cfg, data, pos }: RelicEntry): PickLook {
    const hero = heroes().getLineupHeroAt(pos);
    const skill = data.skillEntry();
    return {
      itemId: cfg?.cost[0]?.[0] ?? 0,
      facts: [
        ['等级', data.level],
        ['秘技', data.skillLevel],
        ...(pos > 0 ? ([['守护', hero?.heroData.name ?? `第${pos}位`]] as const) : []),
      ],
      note: TextUtil.parseRichText(skill?.description),
      stars: data.star,
      action: pos > 0 ? '卸下' : '上阵',
    };
  }

  protected override showDetails({ data }: RelicEntry): void {
    GameGlobal.viewer.show('NEW_RELICS_INFO_VIEW', data);
  }
}
