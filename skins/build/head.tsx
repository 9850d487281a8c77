/** Where a building stands in its own window, for the class `BuildingHead`: its level, what that gives, and the work on it. */
import { texts } from '#data/texts/shared';
import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import type { Children, Elements } from '../elements/elements.ts';

const HEIGHT = 148;

/** `air` moves behind the texts. */
export const BuildingHead = ({ air, ...group }: Elements['group'] & { air?: Children }) => (
  <Panel id="headGrp" ground="ink" left={0} right={0} top={0} height={HEIGHT} {...group}>
    {air}
    <label id="levelLabel" {...text.lightName} left={22} top={12} />
    <richLabel id="effectLabel" {...text.lightNote} left={22} top={52} maxWidth={470} maxLines={1} />
    <list id="costList" layout={{ kind: 'row', gap: space.near }} left={18} bottom={8} />
    <label id="timeLabel" {...text.lightValue} left={22} bottom={16} />
    <button id="upgradeButton" skin="SmallGoldButton" label="升级" right={18} centerY={4} />
    <button id="speedButton" skin="SmallJadeButton" label="加速" right={18} centerY={4} />
    <label id="maxLabel" {...text.lightValue} text={texts.AT_HIGHEST_LEVEL} right={22} centerY={0} />
  </Panel>
);
