/**
 * The page of a dungeon: a scene that fills the screen below the top bar, the dungeon's name between the ways back and to
 * its rules, and at the foot what can be done. Its class is a `DungeonView`.
 */
import { texts } from '#data/texts/shared';
import type { Children, Elements } from '../elements/elements.ts';
import { TopShade } from './main.tsx';
import { Ground } from './panels.tsx';
import { Scenery } from './scenery.tsx';
import { space, text } from './theme.ts';

/** Points that the top bar of the main screen covers. */
export const TOP_BAR = 146;
/** Likewise the tabs at its foot. */
export const BOTTOM_BAR = 146;
const HEAD = 92;
/** Above it, where there is no bar. */
const EDGE = 12;

interface Page {
  title: string;
  states?: readonly string[];
  /** Without a rule text there is no button for it, and the class is a plain window. */
  hasRules?: boolean;
  /** Off for pages that lie over the top bar, such as those to which the home base leads. */
  hasBar?: boolean;
  /** Picture behind it all. */
  ground: string;
  /** Beside the name of the dungeon, such as `Attempts`. */
  head?: Children;
  /** Stands on the lower edge of the screen. */
  foot?: Children;
  /** Stands between head and foot, from `top` down. */
  children?: Children;
}

export const DungeonPage = ({
  title,
  states = [],
  hasRules = true,
  hasBar = true,
  ground,
  head,
  foot,
  children,
}: Page) => (
  <skin states={states} left={0} right={0} top={0} bottom={0}>
    <Scenery source={ground} />
    <TopShade height={(hasBar ? TOP_BAR : 0) + HEAD + 140} touchable={false} />
    <group left={0} right={0} top={hasBar ? TOP_BAR : EDGE} height={HEAD} touchable={false}>
      <button id="closeBtn" skin="BackButton" left={14} centerY={0} />
      <label id="titleLbl" {...text.sceneName} size={36} text={title} centerX={0} centerY={0} />
      {hasRules && <button id="ruleBtn" skin="HelpButton" right={14} centerY={0} />}
    </group>
    <group left={0} right={0} top={(hasBar ? TOP_BAR : EDGE) + HEAD} bottom={0} touchable={false}>
      {head}
      {children}
    </group>
    <group left={0} right={0} top={0} bottom={0} touchable={false}>
      {foot}
    </group>
  </skin>
);

/** How often the player may still go, and the button that sells more: parts `leftLbl` and `addBtn`. */
export const Attempts = ({ caption = texts.TIMES_LEFT, ...row }: { caption?: string } & Elements['row']) => (
  <row height={48} paddingLeft={20} paddingRight={56} gap={8} alignY="center" {...row}>
    <Ground of="pill" />
    <label {...text.lightBody} size={22} text={caption} />
    <label id="leftLbl" {...text.lightValue} size={24} />
    <button id="addBtn" skin="AddButton" inFlow={false} right={-10} centerY={0} />
  </row>
);

/** The box for battles that follow by themselves, below the lamps that `showLamps` lights while the next one waits. */
export const AutoNext = (column: Elements['column']) => (
  <column id="autoGrp" gap={0} alignX="center" {...column}>
    <row id="lampGrp" gap={6} touchable={false}>
      <image id="lampImg1" source="img_lamp_png" />
      <image id="lampImg2" source="img_lamp_png" />
      <image id="lampImg3" source="img_lamp_png" />
    </row>
    <toggle id="autoBox" skin="Tick" label="自动挑战" />
  </column>
);

/** What can be won here, on a dark panel: a list of items 96 points wide, whose cells the class names. */
export const Spoils = ({
  id = 'rewardList',
  caption = texts.CLEAR_REWARDS,
  captionId,
  ...column
}: { id?: string; caption?: string; captionId?: string } & Elements['column']) => (
  <column gap={space.tight} alignX="center" paddingX={20} paddingY={12} {...column}>
    <Ground of="ink" />
    <label {...(captionId && { id: captionId })} {...text.lightNote} text={caption} />
    <list id={id} minHeight={100} layout={{ kind: 'row', gap: space.near, alignX: 'center' }} />
  </column>
);
