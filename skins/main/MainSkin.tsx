/** The top bar of the main screen. Each of its states shows the currency that is spent below it. */
import { Head, Purse } from '../common/cells.tsx';
import { TopShade } from '../common/main.tsx';
import { space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** Right of the head. */
const LINES = 142;

/** An amount without a frame, below the player's name. */
const Amount = ({ id, icon, ...row }: { id: string; icon: string } & Elements['row']) => (
  <row
    left={LINES}
    top={58}
    height={36}
    gap={space.tight}
    alignY="center"
    touchable={false}
    childrenTouchable={false}
    {...row}
  >
    <image source={`icon_${icon}_png`} width={32} height={32} />
    <label id={id} {...text.sceneValue} size={24} />
  </row>
);

/**
 * The three amounts share one place, left 142 and top 58, so their `only` lists must not overlap,
 * or two would be drawn on each other. A new state needs an amount of its own or a place in one of
 * those lists. In `battle` the notice joins the hero experience: its band is 40 high around 76 +
 * 36 + 8 = 120, so it starts at 100, just below the amount, which ends at 94. The tap area of the
 * notice begins at 76 and reaches over the amount, which takes no taps itself.
 */
export const MainSkin = () => (
  <skin states={['page', 'battle', 'home', 'guild']} left={0} right={0} top={0} bottom={0}>
    <TopShade id="shadeImg" top={0} height={170} touchable={false} />
    <group id="contentGrp" left={0} right={0} top={0} height={146} touchable={false}>
      <Head id="head" left={14} top={14} />
      <richLabel id="nameLbl" {...text.sceneName} size={28} wrap={false} left={LINES} centerY={-36} />
      <Amount id="heroExpLbl" icon="hero_exp" only={['page', 'battle']} />
      <Amount id="waterLbl" icon="water" only="home" />
      <Amount id="meritLbl" icon="guild_merit" only="guild" />
      <row id="noticeBtn" left={LINES - 12} top={76} height={72} paddingX={14} alignY="center" only="battle">
        <image source="band_ink_png" inFlow={false} left={0} right={0} centerY={8} height={40} />
        <richLabel id="noticeLbl" {...text.caption} bold={false} maxWidth={300} maxLines={1} centerY={8} />
      </row>

      <Purse id="coinPurse" icon="icon_coin_png" more={false} minWidth={226} right={24} top={18} />
      <Purse id="jadePurse" icon="icon_diamond_png" minWidth={226} right={24} top={76} />
    </group>
  </skin>
);
