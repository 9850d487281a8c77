/** The generals in the field, whom all players fight until they fall, and how often the player may still fight. */
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { PARAMETER } from '#data/const/parameters';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { CarbonMonsterItem } from './CarbonMonsterItem.ts';

const FROM = 1000;

export interface MonsterPanel extends Skin<'MonsterPanelSkin'> {}
export class MonsterPanel extends DungeonView {
  constructor() {
    super('MonsterPanelSkin', PlayRuleConst.TYPE.BOSS);
    this.bossList.itemRenderer = CarbonMonsterItem;
    // Both methods are registered, so the attempts line is redrawn along with the list when the
    // model changes.
    keepFresh(this, this.showBosses, this.secondTick);
  }

  override onOpen(): void {
    carbonCtrl().requestBossStatus();
    this.secondTick();
    this.showBosses();
    // Comes after showBosses(), because the rows that slide in have to be in the list first.
    UIUtil.slideIn(this.bossList, { fromX: FROM, first: 0 });
  }

  override tick(): void {
    this.secondTick();
  }

  private showBosses(): void {
    // A copy, so the list holds an array of its own and receives a new one at each refresh.
    this.bossList.items = [...carbon().fieldBossList];
  }

  secondTick(): void {
    const { fieldBossRefreshTime, fieldBossTimesLeft: left } = carbon();
    const most = ConfigUtil.getParam(PARAMETER.FIELD_FIGHTS, 0);
    const wait = Util.remainingMs(fieldBossRefreshTime);
    const times = getText('CARBON_MONSTER_TIMES', left);
    // The wait is added only while attempts are missing and the moment still lies ahead. With 3 of
    // 10 left and a minute to go it is shown; with 10 of 10, or once the time has passed, the
    // count stands alone.
    this.timesLbl.text = left < most && wait > 0 ? `${times}（${Util.formatCountdown(wait)}后恢复）` : times;
  }
}
