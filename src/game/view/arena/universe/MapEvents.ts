/** What the great events put on a world map: the devil who has come, and the gate through which others invade. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArenaConst } from '#data/const/ArenaConst';
import { ArtConst } from '#data/const/ArtConst';
import { GameConst } from '#data/const/GameConst';
import { SystemConst } from '#data/const/SystemConst';
import { type DisplayNode, FrameClip, type Group, type Image, type Label, stopTweens, tween } from '#engine';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { figureOf } from '../devils/devils.ts';

/**
 * Keeps two signs on a world map in step with the events behind them. The window that owns the map
 * calls begin, which asks the server; the answers come back as messages, and these show or hide
 * the devil and the gate from what the arena model then holds. A tap on the devil opens a window
 * that suits the state of the event, and a tap on the gate asks for a change of map. When the
 * window is removed, the animations are given back.
 */
const { ALIEN_CROSS, DEVIL_COMES } = SystemConst.FEATURE_ID;
const { PLANES } = GameConst.REALM;
const { ENTER } = ArenaConst.MAP_SWITCH;
const { CLOSED } = ArenaConst.DEVIL_STATE;
const DEVIL_SCALE = 0.65;
const [BLINK_TIME, FLOAT_TIME] = [1000, 500];
const NOT_NOW = '异界之门尚未开启';

type BossPart = Group & { readonly figureGrp: Group; readonly levelLbl: Label };
type GatePart = Group & { readonly ringImg: Image; readonly clipGrp: Group };

export class MapEvents {
  private readonly boss: BossPart;
  private readonly gate: GatePart;
  private readonly devil = new HeroAnim();
  private clip: FrameClip | null = null;

  constructor(window: DisplayNode, boss: BossPart, gate: GatePart) {
    this.boss = boss;
    this.gate = gate;
    boss.figureGrp.addChild(this.devil);
    // Both stay hidden until a message says that their event is on.
    boss.visible = gate.visible = false;
    UIUtil.onTap(boss, event => {
      // Without this the same tap would go on to the nodes around the sign.
      event.stopPropagation();
      openDevils();
    });
    UIUtil.onTap(gate, event => {
      event.stopPropagation();
      this.enterGate();
    });
    // The window owns the subscription, while the handlers run on this object, as the last
    // argument says.
    listen(
      window,
      {
        [MessageConst.DEVIL_COMES_INFO]: this.showDevil,
        [MessageConst.ALIEN_CROSS_INFO]: this.showGate,
      },
      this,
    );
    window.on('removed', this.end, this);
  }

  /** Asks the server what is on. */
  begin(): void {
    // Each event is asked about only if its feature is open to the player; otherwise its sign
    // simply stays hidden.
    if (common().isSystemOpen(DEVIL_COMES)) arenaCtrl().requestDevilComesInfo();
    if (common().isSystemOpen(ALIEN_CROSS)) arenaCtrl().requestInvasionInfo();
  }

  placeAt(x: number, y: number): void {
    const { boss, gate } = this;
    // On both sides of the player, who comes in there.
    boss.x = x - boss.width;
    // Each sign is moved by its own width: for x = 500, a devil 120 wide goes to 380 and a gate
    // 100 wide to 600.
    gate.x = x + gate.width;
    boss.y = gate.y = y;
  }

  private showDevil(): void {
    const { devilComesInfo } = arena();
    // Null means that no answer has come yet, and it counts like a closed event.
    const isOn = devilComesInfo !== null && devilComesInfo.state !== CLOSED;
    this.boss.visible = isOn;
    if (!isOn) return;
    this.boss.levelLbl.text = `天魔 ${devilComesInfo.level}级`;
    this.devil.scaleX = this.devil.scaleY = DEVIL_SCALE;
    this.devil.playFigure(figureOf(devilComesInfo.bossId, devilComesInfo.level));
  }

  private showGate(): void {
    const { gate } = this;
    const { isInvasionOn } = arena();
    gate.visible = isInvasionOn;
    // Done before the check, so the ring stops when the gate closes, and a repeated message does
    // not put a second loop on top of the first.
    stopTweens(gate.ringImg);
    if (!isInvasionOn) return;
    // Half a turn while fading out, the other half while coming back: one round takes 2 seconds.
    tween(gate.ringImg, { loop: true })
      .to({ rotation: 180, alpha: 0 }, BLINK_TIME)
      .to({ rotation: 360, alpha: 1 }, BLINK_TIME);
    // The clip and its floating are set up once; as long as the clip is there, further messages
    // start only the ring anew.
    if (this.clip) return;
    const clip = gate.clipGrp.addChild(new FrameClip());
    this.clip = clip;
    // Both targets are worked out now, before anything moves: from y = 200 the group rises to 190
    // and returns to 200.
    tween(gate.clipGrp, { loop: true })
      .to({ y: gate.clipGrp.y - 10 }, FLOAT_TIME)
      .to({ y: gate.clipGrp.y }, FLOAT_TIME);
    // Playing waits for the callback, as the clip has no frames before they are loaded.
    Util.loadMovieClip(this, clip, `${ArtConst.UNIVERSE_CLIP}4`, () => clip.play(ArtConst.ACTION.PLAY, -1));
  }

  /** To the cores that the centre holds: those at home defend them, invaders go on as they have come. */
  private enterGate(): void {
    // Asked again at the tap, because the invasion may have ended since the gate was drawn.
    if (!arena().isInvasionOn) GameGlobal.tips.refuse(NOT_NOW);
    else if (arena().ownMapUnit?.side === ArenaConst.ORIGIN.LOCAL)
      arenaCtrl().requestMapSwitch(PLANES, ENTER);
    else arenaCtrl().requestInvasionMapSwitch(PLANES, ENTER);
  }

  private end(): void {
    this.devil.release();
    this.clip = Util.removeMovieClip(this.clip);
  }
}

/** The map of the fight, the choice of a side before it, or what the event is about. */
export function openDevils(): void {
  const { devilComesInfo } = arena();
  // Needs the server's answer as well as the open feature; without either, no window opens.
  if (!common().isSystemOpen(DEVIL_COMES, true) || !devilComesInfo) return;
  const { viewer } = GameGlobal;
  // The closed state is checked first, so a side chosen earlier no longer leads to the map once
  // the event is over. While it is on, a side above 0 goes straight to the map, and 0 leads to the
  // choice.
  if (devilComesInfo.state === CLOSED) viewer.show('DEVIL_COMES_ACT_VIEW');
  else if (devilComesInfo.side > 0) tell(MessageConst.CHANGE_MODULE, 'DEVIL_COMES_MAIN');
  else viewer.show('DEVIL_COMES_FIRST');
}
