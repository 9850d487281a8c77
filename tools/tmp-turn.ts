/*
 * Plays a short scene in a browser of telephone size, against a server of its own, with
 * `localStorage` made to throw. It enters the game, starts a guided jump from inside the page,
 * taps a tab of the main screen and leaves two screenshots and some console lines to be judged by
 * eye. The steps depend on each other: the jump object found in the page is kept on `globalThis`,
 * where the last step reads its state.
 */
import { openBrowser } from './browser.ts';
import { GamePage } from './GamePage.ts';
import { startPrivateServer } from './privateServer.ts';
/**
 * Exists in the page only; the declaration lets the callbacks that run there compile.
 */
declare const Main: any;
const server = await startPrivateServer({ minify: false });
const browser = await openBrowser();
const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true });
const page = await context.newPage();
// Must come before `goto`, since an init script affects only documents loaded after it is added.
await page.addInitScript(() => Object.defineProperty(window, 'localStorage', { get() { throw new Error('blocked'); } }));
page.on('pageerror', error => console.error('page', error));
page.on('console', m => console.log('console', m.text().slice(0, 200)));
await page.goto(`${server.address}index_br_qm_full.html?user=veteran`);
await page.waitForFunction('globalThis.Main?.services.viewer?.topViewId()', undefined, { timeout: 60000 });
const blocked = new (GamePage as any)(page);
// A failure is printed and the run goes on, so the screenshot shows where it got stuck.
await blocked.enter().catch((e: any) => console.log(e.message));
await page.waitForTimeout(1500);
await page.screenshot({ path: '.look/t-blocked.png' });
console.log('end', await page.evaluate(() => Main.services.viewer.topViewId()));
await page.evaluate(() => {
  const system = Main.services.system as any;
  for (const v of Object.values(system) as any[]) {
    const list = v instanceof Map ? [...v.values()] : v && typeof v === 'object' ? Object.values(v) : [];
    // Accepts an entry that has the method itself or whose `ctrl` has it. If several do, the last
    // one found stays.
    for (const c of list as any[]) { const j = c?.startGuidedJump ? c : c?.ctrl?.startGuidedJump ? c.ctrl : null; if (j) (globalThis as any).jump = j; }
  }
  // Throws if the search found nothing, which ends the script here.
  (globalThis as any).jump.startGuidedJump(69, 3, 'BATTLE_UI');
});
await page.waitForTimeout(1200);
await blocked.tap('MAIN_BOTTOM_UI.tabBtn1').catch((e: any) => console.log(e.message));
await page.waitForTimeout(2000);
await page.screenshot({ path: '.look/t-walk.png' });
console.log(await page.evaluate(() => JSON.stringify([(globalThis as any).jump?.lastStepItem, (globalThis as any).jump?.steps, (globalThis as any).jump?.lastStepEntry])));
await browser.close();
await server.close();
process.exit();
