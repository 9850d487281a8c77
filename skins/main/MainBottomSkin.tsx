/** The six tabs at the foot of the main screen. */
import { MainBoard } from '../common/main.tsx';

const TABS = ['战斗', '英雄', '背包', '洞府', '副本', '仙盟'];
const WIDTH = 125;
const HEIGHT = 146;

export const MainBottomSkin = () => (
  <skin width={750} height={HEIGHT} centerX={0} bottom={0}>
    <group left={0} right={0} bottom={0} height={HEIGHT}>
      <MainBoard />
      {TABS.map((name, tab) => (
        <button id={`tabBtn${tab}`} skin="MainTab" label={name} x={tab * WIDTH} />
      ))}
      {/* From the tabs to the edge of phones that lift the board. */}
      {TABS.map((_, tab) => (
        <group id={`tabArea${tab}`} x={tab * WIDTH} width={WIDTH} bottom={-100} height={100} />
      ))}
      {/* Steps of guided tasks name them; the hand taps in their middle. */}
      {TABS.map((_, tab) => (
        <group id={`tabAnchor${tab}`} x={tab * WIDTH} width={WIDTH} height={HEIGHT} touchable={false} />
      ))}
    </group>
  </skin>
);
