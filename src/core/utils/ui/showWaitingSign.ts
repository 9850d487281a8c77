import { ArtConst } from '#data/const/ArtConst';
import { FrameClip } from '#engine';
import { GameGlobal } from '../../GameGlobal.ts';
import { filled } from '../filled.ts';
import { Util } from '../Util.ts';

/** It turns above all windows and takes no touches, until `Util.removeMovieClip` takes it away. */
export function showWaitingSign(centerY = 0): FrameClip {
  const clip = GameGlobal.stage.addChild(filled(new FrameClip(), { centerX: 0, centerY }));
  Util.loadMovieClip(clip, clip, ArtConst.LOADING_CLIP, () => clip.play(ArtConst.ACTION.PLAY, -1));
  return clip;
}
