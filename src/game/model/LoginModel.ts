/** What the login road learns: the account, the notices, the servers and the one that was chosen, the role. */
import { BaseModel } from '#core/base/BaseModel';
import type { NameConfig } from '#core/GameConfig';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import type { LoginResult } from '#core/HostPage';
import { filled } from '#core/utils/filled';
import { TextUtil } from '#core/utils/TextUtil';
import { ServerConst, type ServerState } from '#data/const/ServerConst';
import type { NoticeAnswer, NoticeRecord, ServerListAnswer, ServerRecord } from '../../../sdk/services.ts';
import type { Notice } from './Notice.ts';
import type { ServerEntry, ServerGroup } from './ServerEntry.ts';

const { NEW, CLOSE } = ServerConst.SERVER_STATE;

/** Servers under one heading of the server list. */
const GROUP_SIZE = 20;
const NAME_SEPARATOR = ',';

type NameParts = readonly string[];

export class LoginModel extends BaseModel {
  userId = '';
  /** Seconds. */
  loginTime = 0;
  /** The player has accepted the agreement. */
  agreed = true;

  roleId = 0;
  /** As it was last asked for. */
  roleName = '';
  roleCreated = false;
  /** The step that the guidance has reached. */
  guideMarker = '';

  notices: readonly Notice[] = [];
  /** A new one opens the notices by itself. */
  noticeVersion = 0;
  /** Accounts that enter closed servers. */
  whitelistUsers: readonly string[] = [];

  servers: readonly ServerEntry[] = [];
  /** Further ones, for testers. */
  whitelistServers: readonly ServerEntry[] = [];
  /** Each maps one server's id to the account's role there, the latest first. */
  recentServers: readonly Readonly<Record<string, string>>[] = [];
  /** The account has played on no server of the list. */
  noRecentServer = false;
  /** Numbers of servers; 0 for none. */
  defaultServer = 0;
  selectedServer = 0;

  private namePartsShared: NameParts = [];
  private namePartsMale: NameParts = [];
  private namePartsFemale: NameParts = [];

  // ---- the publisher's answers; nothing changes without one

  setLoginResult(result?: LoginResult): void {
    if (!result) return;
    const { userId, loginTime } = GameGlobal.settings;
    this.userId = result.userId || userId || '';
    this.loginTime = result.time || loginTime || 0;
  }

  setNotices(answer?: NoticeAnswer): void {
    if (!answer) return;
    const isList = Array.isArray(answer);
    this.noticeVersion = isList ? 0 : (answer.version ?? 0);
    if (isList) {
      if (answer.length > 0) this.notices = answer.map(noticeOf);
    } else if (answer.notice && answer.title) {
      this.notices = [noticeOf(answer)];
      this.whitelistUsers = (answer.whitelist ?? []).map(String);
    }
  }

  /** Also chooses a server: the one where the account played last, else one for new accounts. */
  parseServerList(answer?: ServerListAnswer): void {
    if (!answer) return;
    this.takeServers(answer);
    this.defaultServer = answer.servers ? this.chooseServer(answer) : 0;
    const { forcedServerId } = GameGlobal.settings;
    if (!forcedServerId) return;
    this.defaultServer = forcedServerId;
    this.remember(forcedServerId, this.findServer(forcedServerId)?.name);
  }

  /** How the servers are now; the one that the player is on stays chosen. */
  takeServers({ servers = [], whitelistServers = [] }: ServerListAnswer): void {
    this.servers = servers.map(this.normalizeServer, this);
    this.whitelistServers = whitelistServers.map(this.normalizeServer, this);
  }

  private normalizeServer(record: ServerRecord): ServerEntry {
    const number = Number(record.number) || Number(record.id);
    const state = Number(record.state) as ServerState;
    const name = record.name || getText('SERVER_NAME', number);
    const stateIcon = ServerConst.SERVER_STATE_IMAGE[state];
    return {
      ...record,
      number,
      state,
      name,
      displayName: name,
      stateIcon,
      socketUrl: this.buildSocketUrl(record),
    };
  }

  private buildSocketUrl({ host, port, altHost, altPort }: ServerRecord): string {
    const scheme = GameGlobal.settings.secureSocket ? 'wss' : 'ws';
    return altHost ? `${scheme}://${altHost}:${altPort}` : `${scheme}://${host}:${port}`;
  }

  private chooseServer({ recent = [], recommended = [] }: ServerListAnswer): number {
    this.recentServers = recent;
    const last = this.findRecentServer();
    this.noRecentServer = !last;
    if (last) GameGlobal.platform.takeOnceFlag();
    const server = last ?? this.findServerForNewcomers(recommended);
    if (!server) return 0;
    this.remember(last?.id ?? server.number, server.name);
    return server.number;
  }

  /** Servers without an address count for nothing. */
  private findRecentServer(): ServerEntry | undefined {
    const reachable = this.servers.filter(({ host, port }) => host && port);
    if (GameGlobal.platform.isDebug()) {
      return reachable.find(({ id }) => this.recentServers.some(roles => id in roles));
    }
    const [latest = {}] = this.recentServers;
    return reachable.filter(({ id }) => id in latest).at(-1);
  }

  private findServerForNewcomers(recommended: readonly number[]): ServerEntry | undefined {
    const drawn = recommended[Math.floor(Math.random() * recommended.length)];
    const open = this.servers.filter(server => server.newRoles !== 0 && server.state !== CLOSE);
    return (
      this.servers.find(({ number }) => number === drawn) ??
      open.find(({ state }) => state === NEW) ??
      open[0] ??
      this.servers[0]
    );
  }

  private remember(id: number, name: string | undefined): void {
    const { settings } = GameGlobal;
    settings.serverId = id;
    if (name) settings.serverName = name;
  }

  // ---- servers

  findServer(number: number): ServerEntry | undefined {
    return [...this.servers, ...this.whitelistServers].find(server => server.number === number);
  }

  getSelectedServer(): ServerEntry | undefined {
    return this.findServer(this.selectedServer);
  }

  /** Of the server that the player is on. */
  getServerId(): number | undefined {
    return this.getSelectedServer()?.id;
  }

  hasRoleOn({ id }: ServerEntry): boolean {
    return this.recentServers.some(roles => roles[id]);
  }

  /** By numbers, the latest servers first; then those for testers, the new ones, and those where the account has played. */
  serverGroups(): ServerGroup[] {
    return [...this.rangeGroups(), ...this.specialGroups()];
  }

  rangeGroups(): ServerGroup[] {
    const ranges: ServerEntry[][] = [];
    for (const server of this.servers) {
      const index = Math.trunc((server.number - 1) / GROUP_SIZE);
      ranges[index] ??= [];
      ranges[index].push(server);
    }
    return ranges
      .map((servers, index) => {
        const range = `${GROUP_SIZE * index + 1}-${GROUP_SIZE * (index + 1)}`;
        return { label: getText('SERVER_ID', range), servers };
      })
      .filter(Boolean)
      .reverse();
  }

  specialGroups(): ServerGroup[] {
    const { platform } = GameGlobal;
    const groups: ServerGroup[] = [];
    if (platform.isDebug() && this.whitelistServers.length > 0) {
      groups.push({ label: getText('TEST_SERVER_NAME'), servers: this.whitelistServers });
    }
    const isNew = ({ state }: ServerEntry) => state === NEW;
    groups.push({ label: getText('SERVER_NEW_FLAG'), servers: this.servers.filter(isNew) });
    if (this.recentServers.length > 0) {
      groups.push({ label: getText('NEAR_SERVER_NAME'), servers: this.playedServers() });
    }
    return groups;
  }

  private playedServers(): ServerEntry[] {
    return this.recentServers.flatMap(roles => {
      const [[id, role] = []] = Object.entries(roles);
      const server = this.servers.find(server => String(server.id) === id);
      return server ? [filled(server, { recentValue: role })] : [];
    });
  }

  // ---- random names

  /** Makes the parts of names ready: `ready` is called when they were there, `loaded` when they had to be loaded. */
  loadNames(ready?: () => void, loaded?: () => void): void {
    const { config } = GameGlobal;
    const take = (done?: () => void) => {
      this.takeNames(config.nameConfig as NameConfig);
      done?.();
    };
    if (config.nameConfig) take(ready);
    else config.loadNameConfig(() => take(loaded));
  }

  private takeNames({ shared, male, female }: NameConfig): void {
    this.namePartsShared = shared.split(NAME_SEPARATOR);
    this.namePartsMale = male.split(NAME_SEPARATOR);
    this.namePartsFemale = female.split(NAME_SEPARATOR);
  }

  /** Nothing until the parts of names are ready. */
  randomName(sex: number): string | undefined {
    const first = sex === 1 ? this.namePartsMale : this.namePartsFemale;
    if (first.length === 0 || this.namePartsShared.length === 0) return undefined;
    return draw(first) + draw(this.namePartsShared);
  }
}

function draw(parts: NameParts): string {
  return parts[Math.floor(Math.random() * parts.length)] ?? '';
}

function noticeOf(record: NoticeRecord): Notice {
  const text = (name: keyof NoticeRecord) => TextUtil.parseRichText(record[name]);
  return {
    title: text('title'),
    notice: text('notice'),
    number: text('number'),
    VipNum: text('VipNum'),
    VipNumWx: text('VipNumWx'),
    VipDsc: text('VipDsc'),
    closeNotice: text('closeNotice'),
  };
}
