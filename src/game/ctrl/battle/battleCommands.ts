/** What developers can do with battles in the console, by command. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { TIP_RED } from '#core/tips/meanings';
import { LogUtil } from '#core/utils/LogUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { BattleConst } from '#data/const/BattleConst';
import type { BattleCtrl } from '../BattleCtrl.ts';

/**
 * Each command takes the battle controller and a number typed with it, and works mainly by
 * changing the controller's model. `flag` and `speed` build the commands that need no more than a
 * new model value and a red tip. The others are written out, because they join several switches,
 * ask the controller for a battle or send news. Both commands that change `autoChallenge` also
 * dispatch FIGHT_AUTO_CHANGE, after the new value is in the model.
 */
type Command = (ctrl: BattleCtrl, value: number) => void;

const tellAutoChallenge = () => GameGlobal.messager.dispatch(MessageConst.FIGHT_AUTO_CHANGE);
const tellSwitch = (label: string, isOn: boolean) =>
  GameGlobal.tips.say(`${isOn ? '已开启' : '已关闭'}${label}`, TIP_RED);

/** Switches a flag of the model over, and says so. */
const flag =
  (name: 'autoChallenge' | 'stopped' | 'instantMode' | 'simulationEnabled', label: string): Command =>
  ({ model }) => {
    model[name] = !model[name];
    tellSwitch(label, model[name]);
  };

/**
 * The model gets `factor(value)`, while the tip shows the number as typed: `slow` with 4 sets
 * `debugSpeed` to 0.25 and says 4.
 */
const speed =
  (factor: (value: number) => number, label: string): Command =>
  ({ model }, value) => {
    // Written as a negation so that NaN is turned away along with 0 and negative numbers; 0 would
    // also make `slow` divide by zero.
    if (!(value > 0)) return;
    model.debugSpeed = factor(value);
    GameGlobal.tips.say(`${label}：${value}`, TIP_RED);
  };

const switchAuto = flag('autoChallenge', '自动挑战首领');
const switchInstant = flag('instantMode', '瞬间战斗');

export const battleCommands: Readonly<Record<string, Command>> = {
  auto(ctrl, value) {
    switchAuto(ctrl, value);
    tellAutoChallenge();
  },
  speed: speed(value => value, '战斗加速'),
  slow: speed(value => 1 / value, '战斗减速'),
  record() {
    LogUtil.recording = !LogUtil.recording;
    tellSwitch('战斗记录', LogUtil.recording);
  },
  pause: flag('stopped', '暂停'),
  instant: switchInstant,
  run: flag('simulationEnabled', '战斗模拟'),
  /** Off means that the heroes meet nobody. */
  idle(ctrl) {
    const { model } = ctrl;
    model.idleHalted = !model.idleHalted;
    // The flag means halted, so it is negated for the tip: `idleHalted` true reads as switched
    // off.
    tellSwitch('游历战斗', !model.idleHalted);
    if (!model.idleHalted) ctrl.requestNextIdleBattle();
  },
  challenge(ctrl, value) {
    switchInstant(ctrl, value);
    // Copied rather than flipped, so both flags end up equal: instant off and auto on become on
    // and on.
    ctrl.model.autoChallenge = ctrl.model.instantMode;
    tellAutoChallenge();
  },
  /** Fights the boss of a stage at once. */
  test(ctrl, stage) {
    ctrl.sendStart({ type: BattleConst.BATTLE_TYPE.Campaign, id: stage, bossFlag: 1, autoFlag: 1 });
    ctrl.model.instantMode = true;
  },
  pair(ctrl, value) {
    switchInstant(ctrl, value);
    ToolUtil.togglePairTest();
  },
};
