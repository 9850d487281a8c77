/** The entry of the game package: brings up all features and makes the main screen ready to run. */

import type { BaseCtrl } from '#core/base/BaseCtrl';
import { SceneConst } from '#core/const/SceneConst';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { dotsIn } from '#core/utils/ui/redDot';
import { SystemConst, type SystemId } from '#data/const/SystemConst';
import { Scroller } from '#engine';
import { battles } from '../../.generated/battles.ts';
import { windows } from '../../.generated/windows.ts';
import { ActivityCtrl } from './ctrl/ActivityCtrl.ts';
import { ArenaCtrl } from './ctrl/ArenaCtrl.ts';
import { BattleCtrl } from './ctrl/BattleCtrl.ts';
import { setBattlePlans } from './ctrl/battle/battlePlans.ts';
import { CarbonCtrl } from './ctrl/CarbonCtrl.ts';
import { ChargeCtrl } from './ctrl/ChargeCtrl.ts';
import { ChatCtrl } from './ctrl/ChatCtrl.ts';
import { CommonCtrl } from './ctrl/CommonCtrl.ts';
import { FeatureCtrl } from './ctrl/FeatureCtrl.ts';
import { GardenCtrl } from './ctrl/GardenCtrl.ts';
import { GuideCtrl } from './ctrl/GuideCtrl.ts';
import { HeroCtrl } from './ctrl/HeroCtrl.ts';
import { HorcruxCtrl } from './ctrl/HorcruxCtrl.ts';
import { HouseCtrl } from './ctrl/HouseCtrl.ts';
import { ItemCtrl } from './ctrl/ItemCtrl.ts';
import { JumpCtrl } from './ctrl/JumpCtrl.ts';
import { MaidCtrl } from './ctrl/MaidCtrl.ts';
import { MiniGameCtrl } from './ctrl/MiniGameCtrl.ts';
import { PlayerCtrl } from './ctrl/PlayerCtrl.ts';
import { RankCtrl } from './ctrl/RankCtrl.ts';
import { RecruitCtrl } from './ctrl/RecruitCtrl.ts';
import { ShopCtrl } from './ctrl/ShopCtrl.ts';
import { TaskCtrl } from './ctrl/TaskCtrl.ts';
import { UnionCtr } from './ctrl/UnionCtr.ts';
import { MainScene } from './scene/MainScene.ts';

const { LOGIN, ...ID } = SystemConst.SYSTEM_ID;

/** In the order in which they come up: on its way, each finds those before it. */
const CTRLS: readonly (readonly [SystemId, new () => BaseCtrl])[] = [
  [ID.PLAYER, PlayerCtrl],
  [ID.CHARGE, ChargeCtrl],
  [ID.COMMON, CommonCtrl],
  [ID.HERO, HeroCtrl],
  [ID.ITEM, ItemCtrl],
  [ID.BATTLE, BattleCtrl],
  [ID.SHOP, ShopCtrl],
  [ID.RANK, RankCtrl],
  [ID.HOUSE, HouseCtrl],
  [ID.CARBON, CarbonCtrl],
  [ID.ARENA, ArenaCtrl],
  [ID.UNION, UnionCtr],
  [ID.ACTIVITY, ActivityCtrl],
  [ID.TASK, TaskCtrl],
  [ID.CHAT, ChatCtrl],
  [ID.RECRUIT, RecruitCtrl],
  [ID.MAID, MaidCtrl],
  [ID.GUIDE, GuideCtrl],
  [ID.JUMP, JumpCtrl],
  [ID.FEATURE, FeatureCtrl],
  [ID.HORCRUX, HorcruxCtrl],
  [ID.MINIGAME, MiniGameCtrl],
  [ID.GARDEN, GardenCtrl],
];

export class MainEntry {
  /** For whom the features came up last. */
  private static login: BaseCtrl | null = null;

  constructor() {
    this.initModel();
    Scroller.markPictures = { shade: 'scroll_shade_png', arrow: 'scroll_arrow_png', newsIn: dotsIn };
    MainScene.windows = windows;
    setBattlePlans(battles);
    GameGlobal.director.register(SceneConst.SCENE_ID.MAIN, MainScene);
  }

  /**
   * A restart has made the earlier controllers deaf. Without one, after a connection lost while the game was loading,
   * they still listen, and new ones beside them would do everything twice.
   */
  initModel(): void {
    const { system } = GameGlobal;
    if (loginCtrl() === MainEntry.login) return;
    MainEntry.login = loginCtrl();
    for (const [id, ctrlClass] of CTRLS) system.register(id, ctrlClass, true);
  }
}
