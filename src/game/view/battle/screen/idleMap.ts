/** Between battles the screen shows the road, with the party in its middle. */
import { carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { BattleUI } from '../BattleUI.ts';
import type { CountryName } from '../road/roadside.ts';

const BEYOND_CAP = 3;
const PLAIN_GROUND = 'bg_battle_1_1_png';
/** Frames a second. */
const CALM_RATE = 30;

export const idleMapScreen = {
  buildIdleMap(this: BattleUI): void {
    const { mapLayer } = this;
    mapLayer.addChild(this.country);
    mapLayer.addChild(this.idleMap);
  },

  /** The restricted edition shows a still picture of another place. */
  buildIdleBackground(this: BattleUI): void {
    const { isPlain, settings } = GameGlobal;
    this.plainGroundImg.source = isPlain ? PLAIN_GROUND : null;
    this.country.visible = !isPlain;
    this.idleMapExtended = carbon().isStageCapLifted();
    if (isPlain) return;
    const name = this.idleMapExtended ? BEYOND_CAP : (player().figureKind as CountryName);
    this.country.show(name, Boolean(settings.simpleMode));
  },

  /** Heroes on their road look as well at half of the frames, which spares the battery. Fights and windows get them all. */
  calmDown(this: BattleUI): void {
    const isCalm = this.screenMode === 'idle' && GameGlobal.viewer.topViewId() === 'BATTLE_UI';
    GameGlobal.stage.calmRate = isCalm ? CALM_RATE : null;
  },

  followCamera(this: BattleUI): void {
    if (this.screenMode !== 'idle' || !this.isShown) return;
    const { focus } = this.idleMap;
    this.mapLayer.x = -focus.x;
    this.mapLayer.y = -focus.y;
    this.country.follow(focus);
    // Nobody walks on the painting that is seen until the ground has come.
    this.idleMap.alpha = this.country.alpha;
  },
};
