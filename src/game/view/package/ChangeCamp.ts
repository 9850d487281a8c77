/** Lets the player's own character belong to another class, for a card. */
import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { itemCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TIP_RED } from '#core/tips/meanings';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';

/**
 * Offers four classes in a list and uses a card to change the player's class to the selected one.
 * The constructor reads the present class and figure kind, then builds the rows in the order of
 * JOBS, so the selected index leads back to the job. Each selection refreshes figure, texts and
 * button; the button asks for confirmation before applyChange uses the card. One job can have
 * different numbers for the two figure kinds, so comparing and sending both go through typeOf.
 */
const CLASS_CARD = 209_902;

interface Job {
  /** What the player is called, before the ending for men or women. */
  readonly name: string;
  readonly label: TextKey;
  readonly texts: readonly [TextKey, TextKey];
  /** The class's number on the server, for men and for women. */
  readonly types: readonly [number, number];
}

/**
 * The rows of the list follow this order, and selectedJob looks the selected index up here; a list
 * sorted differently would name the wrong class.
 */
const JOBS: readonly Job[] = [
  {
    name: '御剑',
    label: 'CAMP_TYPE_DESC_REN',
    types: [1, 1],
    texts: ['CAMP_TYPE_SKILL_DESC1_REN', 'CAMP_TYPE_SKILL_DESC2_REN'],
  },
  {
    name: '灵枢',
    label: 'CAMP_TYPE_DESC_XIAN',
    types: [4, 2],
    texts: ['CAMP_TYPE_SKILL_DESC1_XIAN', 'CAMP_TYPE_SKILL_DESC2_XIAN'],
  },
  {
    name: '天符',
    label: 'CAMP_TYPE_DESC_MO',
    types: [2, 3],
    texts: ['CAMP_TYPE_SKILL_DESC1_MO', 'CAMP_TYPE_SKILL_DESC2_MO'],
  },
  {
    name: '磐石',
    label: 'CAMP_TYPE_DESC_YAO',
    types: [3, 4],
    texts: ['CAMP_TYPE_SKILL_DESC1_YAO', 'CAMP_TYPE_SKILL_DESC2_YAO'],
  },
];
const ENDINGS = ['公子', '仙子'];

/** The texts that name the present class follow this one, by its number. */
const PRESENT_CLASS = 6004;
const CHANGING = '正在转换职业…';

/** What the list shows. */
interface ClassEntry {
  type: number;
  ifNow: boolean;
  jobImg: string;
  jobTxt: string;
}

export interface ChangeCamp extends Skin<'ChangeCampSkin'> {}
export class ChangeCamp extends BaseView {
  override hasMask = false;

  private readonly currentClass: number;
  private readonly figureKind: number;

  constructor() {
    super();
    const { figureClass, figureKind } = player();
    // Both fields have to be set before buildList and onSelect run, since these read them.
    this.currentClass = figureClass;
    this.figureKind = figureKind;
    this.skinName = 'ChangeCampSkin';
    this.classList.items = this.buildList();
    this.classList.selectedIndex = 0;
    const present = JOBS.find(job => this.typeOf(job) === figureClass);
    // Class 2 takes text 6004 + 2 = 6006. The label of the matching job goes along, or undefined
    // if no job has that number.
    this.currentLbl.text = getText(PRESENT_CLASS + figureClass, present && getText(present.label));
    // Called by hand for the first row, because the change handler is attached only afterwards.
    this.onSelect();
    UIUtil.onChange(this.classList, this.onSelect, this);
    UIUtil.onTap(this.changeBtn, this.onChange, this);
  }

  private typeOf({ types }: Job): number {
    // Kind 2 takes the second number, any other kind the first: 灵枢 is 2 for kind 2 and 4 for kind
    // 1.
    return types[this.figureKind === 2 ? 1 : 0];
  }

  private buildList(): ClassEntry[] {
    return JOBS.map(job => {
      const type = this.typeOf(job);
      return {
        type,
        ifNow: type === this.currentClass,
        jobImg: UIUtil.headIconPath(0, this.figureKind, type),
        jobTxt: getText(job.label),
      };
    });
  }

  private get selectedJob(): Job {
    // The cast holds only while a row is selected; an index of -1 would give undefined.
    return JOBS[this.classList.selectedIndex] as Job;
  }

  private get selectedName(): string {
    // Kinds count from 1: 御剑 becomes 御剑公子 for kind 1 and 御剑仙子 for kind 2. Another kind leaves the
    // name without an ending.
    return this.selectedJob.name + (ENDINGS[this.figureKind - 1] ?? '');
  }

  private onSelect(): void {
    const { texts } = this.selectedJob;
    const type = this.typeOf(this.selectedJob);
    this.figureImg.source = ArtConst.SPEAKER + UIUtil.roleModelId(this.figureKind, type) + ArtConst.IMAGE;
    this.nameLbl.text = this.selectedName;
    this.descLbl1.text = getText(texts[0]);
    this.descLbl2.text = getText(texts[1]);
    const isNow = type === this.currentClass;
    // Keeps the player from spending a card on the class they already have.
    this.changeBtn.enabled = !isNow;
    this.changeBtn.label = isNow ? '当前职业' : '转换职业';
  }

  private onChange(): void {
    GameGlobal.viewer.open('ALERT_UI', `确定转换职业吗？转换后成为：${this.selectedName}`, () =>
      this.applyChange(),
    );
  }

  private applyChange(): void {
    const { socket, tips } = GameGlobal;
    // While nothing can be sent, the window stays open with its selection and no card is used.
    if (!socket.canSend()) return;
    this.close();
    // The selection is read after close, so closing must leave the list's selectedIndex as it is.
    itemCtrl().useItem(CLASS_CARD, 1, this.typeOf(this.selectedJob));
    tips.say(CHANGING, TIP_RED);
  }
}
