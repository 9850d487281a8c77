/** The hub of the arenas: four places, each with what it can bring. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { DungeonPage } from '../common/dungeons.tsx';
import { colour, space, text } from '../common/theme.ts';

/**
 * The order matters: the first name becomes tab 1, which gives the id tabGrp1 and the picture
 * arena_1_png, so moving a name pairs it with another banner.
 */
const NAMES = [arenaTexts.ARENA_TABBAR1, '天梯', arenaTexts.ARENA_TABBAR3, dungeonTexts.FUBEN_SGZC];
/** Where texts stand on the banners. */
const TEXTS = 262;
/**
 * Four places and three gaps of 14 need at least 4 * 246 + 42 = 1026 of height.
 */
const HEIGHT = 246;

/**
 * The ids inside repeat in every place, so parts have to be sought within their own tabGrp. The
 * texts take no touches, which lets a tap through to the banner. statusLbl and lockGrp overlap and
 * are alternatives.
 */
const Place = ({ tab, name }: { tab: number; name: string }) => (
  <group id={`tabGrp${tab}`} width={718} height={HEIGHT}>
    <image id="tabBtn" source={`arena_${tab}_png`} />
    <label {...text.sceneName} size={34} text={name} left={TEXTS} top={22} touchable={false} />
    <richLabel
      id="statusLbl"
      {...text.lightNote}
      color={colour.cream}
      left={TEXTS}
      top={76}
      width={420}
      touchable={false}
    />
    <list id="rewardList" left={TEXTS} bottom={18} height={96} layout={{ kind: 'row', gap: space.near }} />
    <row
      id="lockGrp"
      left={TEXTS}
      top={66}
      height={44}
      gap={space.near}
      alignY="center"
      touchable={false}
      childrenTouchable={false}
    >
      <image source="lock_png" width={30} height={34} />
      <label id="lockLbl" {...text.lightNote} />
      <label id="daysLbl" {...text.lightNote} color={colour.enoughLight} />
    </row>
  </group>
);

export const ArenaMainSkin = () => (
  <DungeonPage title="论剑台" ground="bg_contest_png">
    <column left={0} right={0} top={8} bottom={10} gap={14} paddingX={16} alignY="spread">
      {NAMES.map((name, i) => (
        <Place tab={i + 1} name={name} />
      ))}
    </column>
  </DungeonPage>
);
