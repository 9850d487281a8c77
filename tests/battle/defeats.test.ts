/** Nobody is led to a fight that he would only lose once more. */
import { expect, test } from 'vitest';
import { battles, jumpCtrl, player } from '#core/features';
import { JumpConst } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import { startPlay } from '#tests/bench/play';

const { MAIN_CITY, NORTHERN_EXPEDITION } = SystemConst.FEATURE_ID;
const { FUBEN } = JumpConst.TYPE;

test('after two defeats a place rests until the heroes are stronger, and stays open to those who want to go', () => {
  startPlay({ role: { level: 40 }, open: [MAIN_CITY, NORTHERN_EXPEDITION] });
  Object.assign(player(), { profileValue: 1000, resource1018: 100 });
  // Being led to a place and being let in are two questions: barrierToLead answers the first,
  // barrierTo the second.
  const leads = () => jumpCtrl().barrierToLead(FUBEN) === undefined;
  const end = (won: boolean) => battles().noteEnd(['CARBON_WIN', 'CARBON_CLOUD_LEVEL'], won);
  end(false);
  expect(leads()).toBe(true);
  // A victory wipes out the defeat before it. The defeat after it is the first again, and only the
  // next one makes two.
  end(true);
  end(false);
  expect(leads()).toBe(true);
  end(false);
  expect(leads()).toBe(false);
  expect(jumpCtrl().barrierTo(FUBEN)).toBeUndefined();
  // A tenth more strength than at the defeats is enough to be led there again.
  player().profileValue = 1100;
  expect(leads()).toBe(true);
  // It takes two more.
  end(false);
  expect(leads()).toBe(true);
});
