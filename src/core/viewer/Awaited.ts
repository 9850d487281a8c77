/**
 * Stands beside a list that the server fills, and says that it is on its way: a window never opens as bare paper. It goes with the
 * first row, or when the window says itself that there is none. Skins have it as `<Awaited />`, and with every `<Empty />`.
 */
import { ON_PAPER } from '#data/const/colours';
import { clock, type DisplayNode, Group, Image, Label, List, Scroller } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';

const COMING = '仙舟正在途中…';
const NOTHING = '这里还空着';
/** Milliseconds after which nobody believes that more will come. */
const PATIENCE = 8000;
/** And for which the window may be as it is: most answers are there by then. */
const TACT = 150;

export class Awaited extends Group {
  /** Whether it says so, or will as soon as that takes long. */
  isWaiting = false;

  private readonly label = new Label(COMING);
  private since = 0;

  constructor() {
    super();
    this.touchable = this.childrenTouchable = false;
    this.centerX = this.centerY = 0;
    this.inFlow = false;
    this.layout = { kind: 'column', gap: 16, alignX: 'center' };
    this.addChild(new Image('nothing_here_png'));
    this.addChild(Object.assign(this.label, { size: 22, color: ON_PAPER.soft }));
    this.on('added', this.begin, this);
  }

  private begin(): void {
    this.since = clock.now;
    this.visible = false;
    this.label.text = COMING;
    this.isWaiting = this.neighbours.some(holdsList);
    if (this.isWaiting) this.on('frame', this.look, this);
  }

  private look(): void {
    if (this.neighbours.some(node => holdsRows(node) || isSign(node))) {
      this.visible = this.isWaiting = false;
      this.off('frame', this.look, this);
      return;
    }
    const waited = clock.now - this.since;
    this.visible = waited >= TACT;
    if (waited >= PATIENCE && !GameGlobal.socket.isAsking) this.label.text = NOTHING;
  }

  /** A group that only gives the sign its place stands beside the list itself. */
  private get neighbours(): readonly DisplayNode[] {
    const beside = besides(this);
    return beside.some(holdsList) ? beside : [...beside, ...besides(this.parent)];
  }
}

const besides = (node: DisplayNode | null): readonly DisplayNode[] =>
  node?.parent?.nodes.filter(other => other !== node && other.visible) ?? [];

const listsIn = (node: DisplayNode): readonly List[] =>
  node instanceof List ? [node] : node instanceof Scroller ? node.nodes.flatMap(listsIn) : [];

const holdsList = (node: DisplayNode): boolean => listsIn(node).length > 0;
const holdsRows = (node: DisplayNode): boolean => listsIn(node).some(({ items }) => items.length > 0);

/** What the window shows when there is nothing. Until it knows, that has no strength (`reading.ts`). */
const isSign = ({ alpha, nodes }: DisplayNode): boolean =>
  alpha > 0 && nodes.some(part => part instanceof Image && part.source === 'nothing_here_png');
