/** The bonus for four pieces of equipment that are all refined: what there is, and what comes next. */
import { texts as packageTexts } from '#data/texts/package';
import { Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { EquipSlot } from '../hero/slots.tsx';

/**
 * The spread comes last, so a caller's attributes replace the gap and alignment given here.
 * equipSlot and levelLbl repeat in all four slots; the id on the column tells them apart.
 */
const Slot = (column: Elements['column']) => (
  <column gap={0} alignX="center" {...column}>
    <EquipSlot id="equipSlot" height={92} />
    <label id="levelLbl" {...text.value} size={24} />
  </column>
);

/**
 * The spread hands the id to the panel, so currentGrp and nextGrp each hold their own stepLbl and
 * bonusLbl.
 */
const Step = (group: Elements['group']) => (
  <Panel width={286} height={252} {...group}>
    <column left={20} right={14} top={18} gap={space.near}>
      <label id="stepLbl" {...text.value} />
      <image source="line_paper_png" left={0} right={0} />
      <label id="bonusLbl" {...text.body} color={colour.soft} lineSpacing={8} />
    </column>
  </Panel>
);

/**
 * The four ids run from slot1 to slot4, counted from 1. No height is given, and the two steps take
 * 2 * 286 = 572 of the 660 points of width, plus the gap between them.
 */
export const EquipRefineChainSkin = () => (
  <FlowDialog title={packageTexts.PACKAGE_EQUIP_CHAIN} width={660}>
    <row gap={28}>
      {[1, 2, 3, 4].map(slot => (
        <Slot id={`slot${slot}`} />
      ))}
    </row>
    <richLabel id="qualityLbl" {...text.value} />
    <row gap={space.row}>
      <Step id="currentGrp" />
      <Step id="nextGrp" />
    </row>
    <label {...text.note} text="四件装备的精炼等级每同时达到十级，共鸣提升一阶" />
  </FlowDialog>
);
