/** Small dialogs around heroes: what a skill does, what comes back when something begins anew, how many and how much. */
import { texts } from '#data/texts/shared';
import { BuyNum } from '../common/controls.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Answers, FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Costs, ItemSheet } from './scene.tsx';

/**
 * The head has a fixed height of 120, while the column under it grows with the description from
 * 236 points upwards. The name starts at 142 and may take 260, so it ends at 402 at the latest and
 * leaves the right side to `heroBtn`.
 */
export const SkillDetailSkin = () => (
  <FlowDialog title="技能" minHeight={517} paddingBottom={36}>
    <group left={0} right={0} height={120}>
      <image source="cell_empty_png" />
      <image id="iconImg" width={104} height={104} x={8} y={7} />
      <image id="shapeImg" width={44} height={44} x={86} y={-8} />
      <label id="nameLbl" {...text.name} x={142} y={16} maxWidth={260} maxLines={1} />
      <label id="energyLbl" {...text.note} x={142} y={68} />
      <button id="heroBtn" skin="SmallJadeButton" label="查看神格" right={0} centerY={0} />
    </group>
    <column left={0} right={0} minHeight={236} paddingX={22} paddingY={20}>
      <Ground />
      <richLabel id="descLbl" {...text.body} lineSpacing={10} left={0} right={0} />
    </column>
  </FlowDialog>
);

/**
 * Everything given by the caller overrides these defaults. Without `text` the label starts empty,
 * and the window has to fill `descLbl` itself.
 */
const Question = (label: Elements['richLabel']) => (
  <richLabel
    id="descLbl"
    {...text.body}
    size={26}
    lineSpacing={8}
    maxWidth={540}
    alignX="center"
    {...label}
  />
);

/**
 * `ItemSheet` brings the ids `itemsGrp` and `itemList`, and `Costs` brings `costList`; the window
 * finds them under those names though they are not written here.
 */
export const ReturnDetailSkin = () => (
  <FlowDialog title="重置">
    <Question />
    <ItemSheet />
    <Costs />
    <Answers />
  </FlowDialog>
);

/**
 * Has no `costList`, unlike the general reset, so code shared by both must not expect one.
 */
export const SpecialResetSkin = () => (
  <FlowDialog title="重置觉醒">
    <Question />
    <ItemSheet />
    <Answers yes="重置" />
  </FlowDialog>
);

/**
 * The question is fixed here, so only the number in `rateNum` is left to set.
 */
export const SetRateSkin = () => (
  <FlowDialog title="成功率">
    <Question text="升级成功率低于目标时，自动使用材料提升" />
    <BuyNum id="rateNum" />
    <Answers />
  </FlowDialog>
);

/**
 * `nameLbl` is a rich label, so the name can carry its own colours.
 */
export const HeroUseItemSkin = () => (
  <FlowDialog title="使用">
    <richLabel id="nameLbl" {...text.name} />
    <BuyNum id="buyNum" />
    <Answers yes="使用" />
  </FlowDialog>
);

/**
 * The buttons are written out instead of using `Answers`, since the golden one has to be disabled.
 * Only `noBtn` has an id to be reached by.
 */
export const UpgradeBuySkin = () => (
  <FlowDialog title="购买材料">
    <Question text="暂无可以购买的材料" />
    <row gap={40}>
      <button id="noBtn" skin="QuietButton" label="取消" minWidth={190} />
      <button skin="GoldButton" label="购买" minWidth={190} enabled={false} />
    </row>
  </FlowDialog>
);

/**
 * Levels and attributes are two labels side by side. Both have size 22, line spacing 10 and no
 * wrapping, so the nth line of one stays level with the nth line of the other. Change these values
 * in both.
 */
const Bonuses = ({ id, name }: { id: string; name: string }) => (
  <column id={id} left={0} right={0} paddingX={20} paddingY={16} gap={10}>
    <Ground of="ink" />
    <label {...text.lightName} size={26} text={name} />
    <row gap={space.row}>
      <richLabel id="levelLbl" {...text.lightBody} size={22} lineSpacing={10} width={176} wrap={false} />
      <richLabel id="attrLbl" {...text.lightBody} size={22} lineSpacing={10} wrap={false} />
    </row>
  </column>
);

/**
 * The two blocks have the same inner ids, so `levelLbl` and `attrLbl` must be looked up through
 * `reachedGrp` or `aheadGrp`.
 */
export const AddAttrListSkin = () => (
  <FlowDialog title="" width={680} gap={space.row}>
    <Bonuses id="reachedGrp" name={texts.ACTIVATED} />
    <Bonuses id="aheadGrp" name={texts.NOT_ACTIVATED} />
  </FlowDialog>
);
