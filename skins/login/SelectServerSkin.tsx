/** Where a player who has been here before chooses the server and goes in. */
import { space, text } from '../common/theme.ts';
import { Title } from './title.tsx';

/**
 * The row is 600 - 112 = 488 wide. The server's name takes what the others leave and stays on one
 * line, which holds the last label at the right end.
 */
const ServerPlate = () => (
  <group id="serverGrp" width={600} height={76} centerX={0} bottom={430}>
    <image source="img_dl_xuanfu_png" left={0} right={0} centerY={0} />
    <row left={56} right={56} top={0} bottom={0} gap={space.near} alignY="center">
      <image id="stateImg" />
      <label id="stateLab" {...text.caption} />
      <label id="serverIdLab" {...text.sceneName} size={28} />
      <label id="serverNameLab" {...text.sceneName} size={28} maxLines={1} percentWidth={100} />
      <label {...text.sceneName} size={28} color={0xffba4e} text="切换" />
    </row>
  </group>
);

/**
 * Title supplies the painting, and the parts here are laid over it. hostImg comes before the
 * plate, so the plate stays on top where they meet.
 */
export const SelectServerSkin = () => (
  <Title painting="bg_server_png">
    <image id="hostImg" centerX={0} centerY={-120} />
    <button id="sdkBtn" skin="QuietButton" label="账号中心" right={16} top={330} />
    <button id="noticeBtn" skin="FeatureButton" icon="icon_gonggao_png" label="公告" right={12} top={36} />
    <ServerPlate />
    <image id="ageBtn" source="img_age_warn_16_png" left={20} bottom={250} />
  </Title>
);
