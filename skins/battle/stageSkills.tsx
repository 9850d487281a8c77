/** What a totem learns with its stars. */
import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

/**
 * The scroller is as high as its list up to this limit; beyond it the list scrolls and the window
 * stops growing.
 */
const MOST_HEIGHT = 760;

export const HeroStageSkillPopSkin = () => (
  <FlowDialog title="星阶技能">
    <scroller maxHeight={MOST_HEIGHT}>
      <list id="skillList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </FlowDialog>
);

/**
 * No height is set, so a row grows with its text. The inner width of 512 is 560 less the padding
 * of 24 at both sides; the stars take 276 of it at the right, which leaves 236 for the name.
 */
export const HeroStageSkillItemSkin = () => (
  <skin width={560}>
    <column width={560} paddingX={24} paddingY={16} gap={space.tight}>
      <Panel inFlow={false} left={0} right={0} top={0} bottom={0} />
      <group width={512} height={42}>
        <label id="nameLbl" {...text.name} size={26} centerY={0} />
        <group id="starGrp" right={0} width={276} height={40} />
      </group>
      <richLabel id="textLbl" {...text.body} width={512} />
    </column>
  </skin>
);
