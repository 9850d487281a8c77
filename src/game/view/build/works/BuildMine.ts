/** The eight mines of the home base: what they bring together, and each of them to let it grow. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { heroes, house } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { MINERS_TITLE, MINES, mineIncome } from '#rules/baseBuildings';
import { sumCosts } from '#rules/growth/growthCosts';
import { BuildMineItemRender } from './BuildMineItemRender.ts';

/**
 * Shows the hourly income of all mines in one line above the list of the mines themselves. refresh
 * does all the work, on opening and through keepFresh: it collects the mines, adds up their income
 * and hands the same mines to the list. Closing sends out two messages, so that other parts can
 * react.
 */
const INCOME = { textColor: 0xff7e00, bold: true };
const BONUS = { textColor: 0x32e1ec, size: 19 };

export interface BuildMine extends Skin<'BuildMineSkin'> {}
export class BuildMine extends BaseView {
  constructor() {
    super();
    this.skinName = 'BuildMineSkin';
    this.mineList.itemRenderer = BuildMineItemRender;
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(PlayRuleConst.TYPE.MINI));
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  override onExit(): void {
    tell(MessageConst.CLOSE_BUILD_MINE);
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'MAIN_BOTTOM_UI');
  }

  private refresh(): void {
    // A kind for which no building is found adds nothing, so the list holds just the mines that
    // exist.
    const mines = MINES.flatMap(kind => house().findBuildingByType(kind) ?? []);
    const hasTitle = heroes().hasLook(MINERS_TITLE, 1);
    const gathering = house().levelOf(BuildConst.BUILD_KIND.TECHNOLOGY);
    const total = sumCosts(
      mines.flatMap(({ level, state, type }) =>
        state > 0 ? mineIncome(ConfigUtil.getRow, { type, level, gathering, hasTitle }) : [],
      ),
    );
    this.infoLabel.elements = [
      { text: '每时产出　' },
      {
        text: total
          .map(([item, anHour]) => `${ConfigUtil.getItem(item)?.name}${Math.floor(anHour)}`)
          .join('　'),
        style: INCOME,
      },
      ...(hasTitle ? [{ text: '　称号加成20%', style: BONUS }] : []),
    ];
    this.mineList.items = mines;
  }
}
