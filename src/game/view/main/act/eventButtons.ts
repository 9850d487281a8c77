/** The great events, each there while it is on. */

import type { ViewId } from '#core/const/ViewConst';
import { carbon, jumpCtrl, player, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { keepMoving } from '#core/utils/ui/keepMoving';
import { ArtConst } from '#data/const/ArtConst';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import { type Button, tween } from '#engine';
import { call } from '#game/ctrl/jump/windowCalls';
import { MainScene } from '#game/scene/MainScene';
import type { ActButtons, Strip } from './ActButton.ts';
import { isFree, isOpen } from './conditions.ts';
import { isEventOn } from './eventHours.ts';

const { ALIEN_CROSS, DEVIL_COMES, DEVILPALACE } = SystemConst.FEATURE_ID;

/**
 * The outer call runs while the table is built, the inner one at the tap, so the controller is not
 * asked for before it is needed.
 */
const jump = (type: JumpType) => () => jumpCtrl().jumpToSystem(type);

/** Nothing changes while the page is still to come. */
function showPage(id: ViewId): boolean {
  const { viewer } = GameGlobal;
  viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow(id);
  // The result tells the caller whether it may go on to open something on top of the page.
  if (!viewer.getView(id)) return false;
  MainScene.setBackground(0);
  return true;
}

/** Milliseconds for each picture of the banner, and until it waves again. */
const WAVE = 100;
/**
 * One round takes 3 × 100 + 10,000 = 10,300 ms.
 */
const REST = 10_000;

function wave(isShown: boolean, { iconImg }: Button): void {
  if (!iconImg) return;
  keepMoving(iconImg, isShown, () => {
    const motion = tween(iconImg, { loop: true });
    // Picture 1 comes last because the last one set stays during the long rest.
    for (const frame of [2, 3, 1]) {
      motion.set({ source: `${ArtConst.ACTIVITY}guild_battle_${frame}${ArtConst.IMAGE}` }).wait(WAVE);
    }
    motion.wait(REST);
  });
}

export const eventButtons: ActButtons<Strip['upperGrp']['eventGrp']> = {
  alienBtn: {
    shows: () => isOpen(ALIEN_CROSS) && isEventOn('CROSS_INVADE_FIG'),
    onTap: jump(JumpConst.TYPE.ALIEN_INVASION),
  },
  devilComesBtn: {
    shows: () => isOpen(DEVIL_COMES) && isEventOn('XUKONG_BOSS_FIG'),
    onTap: jump(JumpConst.TYPE.DEVIL_COMES),
  },
  devilPalaceBtn: {
    shows: () => isOpen(DEVILPALACE) && isEventOn('PUB_ZOM_BASE_FIG'),
    onTap: jump(JumpConst.TYPE.DEVIL_PALACE),
  },
  bossBtn: {
    // Unlike the three events above, this one goes by the campaign's own flag and not by the
    // schedule tables.
    shows: () => isFree() && carbon().isBossEventActive(),
    onTap() {
      if (showPage('CARBON_WIN')) GameGlobal.viewer.open('BOSS_VIEW');
    },
  },
  guildBattleBtn: {
    shows: () => isFree() && union().battleData.battleActive,
    // While the battle is on, the red dot stays, whatever the player has done there.
    waits: () => true,
    after: wave,
    // An id of 0 or less means no guild, so the tap ends at the guild page. Members go on to the
    // battle view, but only once their page is there to take the call.
    onTap() {
      if (player().unionId <= 0) showPage('UNION_WIN');
      else if (showPage('UNION_NEW_VIEW')) call('UNION_NEW_VIEW', 'openBattleView');
    },
  },
};
