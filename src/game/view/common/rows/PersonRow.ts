/** Another player in a list, and what can be done with them: friends, members, who asks to join, who can be robbed. */

import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import { HeadCircleItem } from '../parts/HeadCircleItem.ts';
import { showBarrier } from '../parts/showBarrier.ts';
import { type HeadLook, showHead } from './people.ts';

/** The first one is the main one. */
export interface PersonAction {
  readonly label: string;
  readonly run: () => void;
  readonly redDot?: boolean;
  /** The label says so, and a tap does nothing more. */
  readonly isDone?: boolean;
  /** Its button makes no sound. */
  readonly isSilent?: boolean;
  /** What it waits for. */
  readonly barrier?: Barrier | undefined;
}

export interface PersonRecord {
  readonly name: string;
  /** Beside the head: the number, or what such a level is called. */
  readonly level: string;
  readonly head: HeadLook;
  /** Power, position, guild. */
  readonly note?: string;
  /** `在线`, or since when not. */
  readonly presence?: string;
  readonly isOnline?: boolean;
  /** Up to two. */
  readonly actions?: readonly PersonAction[];
}

const ONLINE = 0x2d6907;
const AWAY = 0x4a4339;

export interface PersonRow<Data> extends Skin<'PersonRowSkin'>, ItemRenderer<Data> {}
export abstract class PersonRow<Data> extends ItemRenderer<Data> {
  private readonly head: HeadCircleItem;
  private actions: readonly PersonAction[] = [];

  constructor() {
    super();
    this.skinName = 'PersonRowSkin';
    this.head = new HeadCircleItem(this.headGrp, () => this.choose?.(this.data));
    this.buttons.forEach((button, i) => {
      button.on('tap', () => this.actions[i]?.isSilent || GameGlobal.sound.playEffect());
      UIUtil.onTap(button, () => this.actions[i]?.run(), this, null);
    });
  }

  protected abstract describe(record: Data): PersonRecord;
  /** A tap on the head: mostly opens the profile. */
  protected choose?(record: Data): void;

  protected override onData(): void {
    const { name, level, head, note = '', presence = '', isOnline, actions = [] } = this.describe(this.data);
    showHead(this.head, head);
    this.headGrp.levelLbl.text = level;
    this.nameLbl.text = name;
    this.noteLbl.text = note;
    this.presenceLbl.text = presence;
    this.presenceLbl.color = isOnline ? ONLINE : AWAY;
    setShown(this.noteLbl, note);
    setShown(this.presenceLbl, presence);
    this.actions = actions;
    this.buttons.forEach((button, i) => {
      const action = actions[i];
      setShown(button, action);
      button.label = action?.label ?? '';
      button.enabled = !action?.isDone;
      showBarrier(button, () => this.describe(this.data).actions?.[i]?.barrier);
      UIUtil.setRedDot(button, action?.redDot);
    });
  }

  private get buttons() {
    return [this.firstBtn, this.secondBtn];
  }
}
