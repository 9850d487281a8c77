/** Somebody who plays a new account over the network protocol, and how long each visit takes. */
import { BattleConst } from '#data/const/BattleConst';
import { COIN } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Replies, Requests } from '#data/messages/Messages';
import { STAGE_CAP } from '../../data/tables/fuben/campaign.ts';
import { isOpen } from '../../server/account/openFeatures.ts';
import type { GameServer } from '../../server/GameServer.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { countOf } from '../../server/shop/bag.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { GameClient } from '../../tests/support/server/GameClient.ts';
import { FightLog, onScreen } from './FightLog.ts';
import { GainBook } from './GainBook.ts';
import { Ledger } from './Ledger.ts';

export const ID = ServerConst.MESSAGE_ID;
export const FEATURE = SystemConst.FEATURE_ID;

const NEWEST_SERVER = 24;
/** Nobody stays longer than a quarter of an hour. */
const VISIT = 15 * 60;
/** Seconds for a battle that is skipped as soon as it can be, and from one fight to the next on the way. */
const [SKIPPED, ON_THE_WAY] = [9, 2];
/** So much stronger, a wall is worth another try. */
const GROWN = 1.01;

export class Player {
  readonly role: Role;
  readonly gains = new GainBook();
  /** Of this visit: seconds, and fights of the campaign. */
  spent = 0;
  lost = 0;
  readonly fights = new FightLog();
  readonly ledger: Ledger;
  /** How strong the heroes were when two fights in a row were lost; in this visit. */
  private wall = 0;
  private client: GameClient;
  private readonly server: GameServer;
  private heard = 0;
  /** Coins that are meant for something else. */
  private kept = 0;

  private readonly token: string;

  private constructor(server: GameServer, client: GameClient, token: string, role: Role) {
    this.server = server;
    this.token = token;
    this.client = client;
    this.role = role;
    this.ledger = new Ledger(role);
  }

  static async begin(server: GameServer, account: string): Promise<Player> {
    const client = new GameClient(server);
    const { token } = await GameClient.sign(server, account);
    await client.loginWith(account, NEWEST_SERVER, token);
    await client.send(ID.CS_CREATE_ROLE, { name: '初来乍到', sex: 1, camp: 1, zhenying: 1 });
    while ((await client.roles()).length === 0);
    const [role] = server.world.rolesOf(account);
    if (!role) throw new Error('The server has made no role');
    return new Player(server, client, token, role);
  }

  get state() {
    return this.role.state;
  }

  get hasTime(): boolean {
    return this.spent < VISIT;
  }

  get canSpend(): boolean {
    return this.kept === 0 || this.owns(COIN) > this.kept;
  }

  keepCoins(count: number): void {
    this.kept = count;
  }

  owns = (item: number): number => countOf(this.role, item);

  isOpen = (feature: keyof typeof FEATURE): boolean => isOpen(this.role, FEATURE[feature] as FeatureId);

  async enter(): Promise<void> {
    this.leave();
    this.client = new GameClient(this.server);
    await this.client.loginWith(this.state.account, NEWEST_SERVER, this.token);
    await this.client.select(this.state.id);
    this.spent = 0;
    this.lost = 0;
    this.wall = 0;
  }

  /** Others need a while to answer. */
  wait(seconds: number): void {
    const { world } = this.server;
    world.state.clock.ahead += 1000 * seconds;
    world.agenda.settle();
    this.spent += seconds;
  }

  leave(): void {
    this.gains.read(this.client.replies);
    this.client.close();
  }

  /** Whether the server granted it. */
  async ask<Id extends keyof Requests>(id: Id, request: Requests[Id]): Promise<boolean> {
    this.heard = this.client.replies.length;
    const before = this.ledger.purse();
    await this.client.send(id, request);
    // What comes after it has all been answered.
    await this.client.roles();
    this.ledger.noteIncome(before);
    return this.answer(ID.SC_SYS_ERROR) === undefined;
  }

  /** To the last request. */
  answer<Id extends keyof Replies>(id: Id): Replies[Id] | undefined {
    const { replies } = this.client;
    for (let i = this.heard; i < replies.length; i++)
      if (replies[i]?.id === id) return replies[i]?.record as Replies[Id];
    return undefined;
  }

  /** Until the server refuses, or the coins are meant for something else. */
  async askOften<Id extends keyof Requests>(id: Id, request: Requests[Id], most = 60): Promise<void> {
    for (let times = 0; times < most && this.canSpend && (await this.ask(id, request)); times++);
  }

  /** Whether it was won; undefined when there was no fight. */
  async fight<Id extends keyof Requests>(
    id: Id,
    request: Requests[Id],
    isOnTheWay = false,
  ): Promise<boolean | undefined> {
    const data = (await this.ask(id, request)) ? this.answer(ID.SC_BATTLE_DATA) : undefined;
    const { fought } = this.state.battle;
    if (!data || !fought) return undefined;
    const shown = onScreen(fought.time, this.isOpen('BATTLE_SPEED_2') ? 2 : 1);
    // On the way, others are met without a word, and the heroes fight at once.
    if (isOnTheWay) this.spent += ON_THE_WAY + fought.time / 1000;
    else {
      this.spent += this.isOpen('BATTLE_SKIP') ? SKIPPED : shown;
      this.fights.add({ ...fought, shown });
    }
    const { battleKey } = data;
    await this.ask(ID.CS_BATTLE_END_RESULT, {
      result: 0,
      battleKey,
      round: fought.rounds,
      time: fought.time,
    });
    return this.answer(ID.SC_BATTLE_RESULT)?.result === 0;
  }

  /** Fights of one kind, until one is lost or refused. */
  async climb(type: number, next: () => number, most = 20): Promise<void> {
    const request = () => ({ type, id: next(), bossFlag: 0, autoFlag: 0 });
    for (let i = 0; i < most && this.hasTime; i++)
      if (!(await this.fight(ID.CS_BATTLE_CAMPAIGN, request()))) break;
  }

  /**
   * Goes on through the stages until two fights in a row are lost, and again only once the heroes have grown. `improve` is
   * what is done after some.
   */
  async travel(improve: (hasLost: boolean) => Promise<void>, goal = Number.POSITIVE_INFINITY): Promise<void> {
    const type = BattleConst.BATTLE_TYPE.Campaign;
    if (powerOf(this.role) < GROWN * this.wall) return;
    for (let losses = 0; losses < 2 && this.hasTime && this.state.campaign.stage < goal; ) {
      // Nobody fights there: a tap leads on to the expedition.
      if (this.state.campaign.stage === STAGE_CAP) await this.ask(ID.CS_BATTLE_TO_YUANZHENG, {});
      const { progress, stage } = this.state.campaign;
      const bossFlag = progress >= (readRow('CAMPAIGN_FIG', stage)?.needed ?? 0) ? 1 : 0;
      const request = { type, id: stage, bossFlag, autoFlag: 0 };
      const won = await this.fight(ID.CS_BATTLE_CAMPAIGN, request, bossFlag === 0);
      if (won === undefined) break;
      losses = won ? 0 : losses + 1;
      if (!won) this.lost++;
      if (losses === 2) this.wall = powerOf(this.role);
      if (!won || (bossFlag && stage % 5 === 0)) await improve(!won);
    }
  }
}
