/** The title with a line for the name of an account. */
import { text } from '../common/theme.ts';
import { Title } from './title.tsx';

export const LoginSkin = () => (
  <Title painting="bg_login_png">
    <group id="loginGrp" width={420} height={72} centerX={0} bottom={436}>
      <image source="input_png" left={0} right={0} top={0} bottom={0} />
      <input
        id="nameInput"
        {...text.body}
        size={26}
        left={20}
        right={20}
        top={0}
        bottom={0}
        alignX="center"
        placeholder="请输入名称"
      />
    </group>
  </Title>
);
