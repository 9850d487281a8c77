/** Keeps the connection alive and the server's clock, and tells players what the server objects to. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { changed } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { dayStart, MINUTE, SECOND } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { clock } from '#engine';
import { GameModel } from '../model/GameModel.ts';
import { showServerError } from './login/showServerError.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.GAME]: GameCtrl;
  }
}

const { CS_HEART_BEAT, SC_SERVER_TIME, SC_SERVER_OPEN_TIME, SC_SYS_ERROR, SC_SYS_KICK } =
  ServerConst.MESSAGE_ID;

/** Milliseconds from the server's answer to the next heartbeat. */
const HEARTBEAT_PAUSE = 3000;
/** And from one without an answer; after so many in a row the connection counts as dead. */
const PATIENCE = 5000;
const MISSED_HEARTBEATS = 3;

/** Minutes from UTC to the time of China. */
const CHINA_OFFSET = 480;

export class GameCtrl extends BaseCtrl<GameModel> {
  onServerOpenTime = this.keep(SC_SERVER_OPEN_TIME, times => this.model.setServerOpenTimes(times));

  /** The server's time in milliseconds, and when that was, on the engine's clock. */
  private clockValue = 0;
  private clockBase = 0;
  /** The midnight before the server's last word. */
  private today = 0;
  private heartbeatTimer = 0;
  private missedHeartbeats = 0;

  override init(): void {
    this.initModel(GameModel);
    this.addListeners();
  }

  override onReplaced(): void {
    this.stopHeartbeats();
  }

  private addListeners(): void {
    const { socket, messager } = GameGlobal;
    socket.addListener(SC_SERVER_TIME, this.onServerTime, this);
    socket.addListener(SC_SYS_ERROR, showServerError, this);
    socket.addListener(SC_SYS_KICK, this.onKick, this);
    messager.addListener(MessageConst.GAME_RESUME, this.onResume, this);
    messager.addListener(MessageConst.SOCKET_OPEN, this.stopHeartbeats, this);
  }

  // ---- heartbeat

  /** The first one starts the chain, which ends with the connection. */
  sendHeartbeat(): void {
    const { socket } = GameGlobal;
    const isSilent = this.missedHeartbeats >= MISSED_HEARTBEATS;
    if (isSilent || !socket.isConnected()) {
      this.stopHeartbeats();
      if (isSilent && socket.isConnected()) socket.lose();
      return;
    }
    this.missedHeartbeats++;
    this.scheduleHeartbeat(PATIENCE);
    socket.send(CS_HEART_BEAT, {});
  }

  private scheduleHeartbeat(delay: number): void {
    clock.cancel(this.heartbeatTimer);
    this.heartbeatTimer = clock.after(delay, this.sendHeartbeat, this);
  }

  private stopHeartbeats(): void {
    clock.cancel(this.heartbeatTimer);
    this.missedHeartbeats = 0;
  }

  /** Apps that slept may have lost the connection without hearing of it. */
  private onResume(): void {
    if (!this.model.inGame || !GameGlobal.settings.appMode) return;
    if (this.missedHeartbeats < MISSED_HEARTBEATS && GameGlobal.socket.isConnected()) {
      this.sendHeartbeat();
      return;
    }
    this.stopHeartbeats();
    GameGlobal.socket.lose();
  }

  // ---- the server's clock

  /** Milliseconds. Until the server has told its time, those since the page was opened. */
  serverTime(): number {
    const { now } = clock;
    this.clockValue += now - this.clockBase;
    this.clockBase = now;
    return this.clockValue;
  }

  /** Shifted so that its date, weekday and hour, read in the device's time zone, are those of China. */
  serverTimeUtc8(): number {
    const time = this.serverTime();
    // biome-ignore lint/plugin: the one place that asks for the device's zone
    return time + (new Date(time).getTimezoneOffset() + CHINA_OFFSET) * MINUTE;
  }

  private onServerTime({ time }: Replies[typeof SC_SERVER_TIME]): void {
    this.missedHeartbeats = 0;
    this.scheduleHeartbeat(HEARTBEAT_PAUSE);
    // The server tells whole seconds, and they were on the way: a clock that agrees with them goes on, or countdowns would jump.
    const told = time * SECOND;
    this.lookAtDay(told);
    const ahead = this.serverTime() - told;
    if (ahead >= 0 && ahead < SECOND + GameGlobal.socket.trip) return;
    this.clockValue = told;
    changed();
  }

  /** The server has begun a day, and told by itself what it brings to all. What single windows show, they ask for. */
  private lookAtDay(time: number): void {
    const today = dayStart(time);
    const isNew = this.today > 0 && today > this.today;
    this.today = today;
    // What is over by now has left by then.
    if (isNew) clock.after(SECOND, () => GameGlobal.viewer.askAnew());
  }

  // ---- the server ends the connection

  /** The question after the lost connection names the reason, too. */
  private onKick({ reason }: Replies[typeof SC_SYS_KICK]): void {
    const kickText = GameConst.CODE_TIP[reason] ?? '';
    this.model.reconnectOnLoss = false;
    this.model.kickText = kickText;
    if (kickText) GameGlobal.tips.warn(kickText);
  }
}
