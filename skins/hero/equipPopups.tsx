/** What tells about a piece of equipment, and the list from which players pick one. */
import { texts } from '#data/texts/shared';
import { DetailPopup } from '../common/details.tsx';
import { PickWindow } from '../common/picks.tsx';

export const EquipInfoSkin = () => (
  <DetailPopup title="装备">
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
    <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
    <button id="growBtn" skin="SmallGoldButton" label="强化" />
    <button id="resetBtn" skin="SmallRedButton" label="重置" />
  </DetailPopup>
);

export const EquipSelectSkin = () => <PickWindow title="选择装备" empty={texts.NOTHING_TO_WEAR} />;
