/*
 * Checks the shared services behind GameGlobal: singletons, SDK calls, page settings, the system
 * that keeps controllers and the director that switches scenes. provideServices runs before each
 * test, since the tests register their classes in the same global place. The shop classes show the
 * usual chain: a controller class is registered, its instance is made with arguments for init,
 * init hands them on to initModel, and the accessors shop and shopCtrl read the result.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BaseClass } from '#core/base/BaseClass';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BaseModel } from '#core/base/BaseModel';
import { BaseScene } from '#core/base/BaseScene';
import { SingletonClass } from '#core/base/SingletonClass';
import { SceneConst } from '#core/const/SceneConst';
import { rankCtrl, shop, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { hostPage } from '#core/HostPage';
import { SystemConst } from '#data/const/SystemConst';
import { provideServices } from '#tests/bench/services';

const { SHOP } = SystemConst.SYSTEM_ID;
const { LOGIN, LOADING, MAIN } = SceneConst.SCENE_ID;

beforeEach(() => provideServices());

test('each singleton class has one instance of its own', () => {
  class Tower extends SingletonClass {}
  class Harbour extends Tower {}
  expect(Tower.getInstance()).toBe(Tower.getInstance());
  // Tower already has its instance here. If the lookup went through the inherited static side,
  // Harbour would be handed that one.
  expect(Harbour.getInstance()).toBeInstanceOf(Harbour);
  expect(Tower.getInstance()).not.toBe(Harbour.getInstance());
  expect(GameGlobal.system).toBe(GameGlobal.system);
});

test('an SDK function runs on the SDK object, and a missing one is skipped', () => {
  const sdk = {
    calls: [] as unknown[],
    copyText(text: string) {
      // This line needs the right receiver: called as a detached function, copyText would have no
      // calls to push to.
      this.calls.push(text);
      return 'copied';
    },
    pay: undefined,
  };
  hostPage._base_func_ = sdk;
  expect(GameGlobal.callSdk('copyText', 'id 7')).toBe('copied');
  expect(sdk.calls).toEqual(['id 7']);
  expect(GameGlobal.callSdk('openSideBar')).toBeUndefined();
  // The key pay exists but holds no function, so the presence of a key is not enough.
  expect([GameGlobal.hasSdkFunction('copyText'), GameGlobal.hasSdkFunction('pay')]).toEqual([true, false]);
});

test('without settings on the page every field reads as absent', () => {
  hostPage._game_const_ = undefined;
  // Writing without a settings object must not throw; the value is simply dropped.
  GameGlobal.settings.userId = 'somebody';
  expect(GameGlobal.settings.userId).toBeUndefined();
});

class ShopModel extends BaseModel<ShopCtrl> {
  goods: unknown;
  override init(goods: unknown): void {
    this.goods = goods;
  }
}

class ShopCtrl extends BaseCtrl<ShopModel> {
  /**
   * The default 'tea' shows up when no argument arrives, which lets the tests tell passed
   * arguments from lost ones.
   */
  override init(goods: unknown = 'tea'): void {
    this.initModel(ShopModel, goods);
  }
}

test('a controller is made at registration or when first asked for, and stays until it is replaced', () => {
  const { system } = GameGlobal;
  expect(shopCtrl()).toBeUndefined();
  expect(shop()).toBeUndefined();

  system.register(SHOP, ShopCtrl);
  // The goods are 'silk' and not 'tea', so the instance was not made by register but here, with
  // the arguments of getCtrl.
  const first = system.getCtrl(SHOP, 'silk');
  expect(first.model).toMatchObject({ goods: 'silk', ctrl: first });
  expect(shop()).toBe(first.model);

  // Registering again without the third argument keeps the existing instance; with true, the next
  // call replaces it and passes 'jade' on to init.
  system.register(SHOP, ShopCtrl);
  expect(shopCtrl()).toBe(first);
  system.register(SHOP, ShopCtrl, true, 'jade');
  expect(shop()).toMatchObject({ goods: 'jade' });

  system.unregister(SHOP);
  expect(shopCtrl()).toBe(shopCtrl());
  expect(rankCtrl()).toBeUndefined();
});

test('a ready model is taken as it is', () => {
  const model = new ShopModel(new ShopCtrl());
  class Branch extends BaseCtrl<ShopModel> {
    override init(): void {
      // initModel accepts an instance as well as a class. It still runs init on it, which is how
      // goods becomes 'salt'.
      this.initModel(model, 'salt');
    }
  }
  const branch = new Branch();
  branch.init();
  expect(branch.model).toBe(model);
  expect(model.goods).toBe('salt');
  // The model keeps the controller it was constructed with; initModel does not rebind it.
  expect(model.ctrl).not.toBe(branch);
});

test('a scene is set up before the old one leaves and enters after that', () => {
  const steps: string[] = [];
  const scene = (name: string, open = true) =>
    class extends BaseScene {
      /**
       * canOpen is static, so the director can ask before it makes a scene. The refused loading
       * scene leaves no init in steps.
       */
      static override canOpen = () => open;
      override init = (...args: unknown[]) => void steps.push(`${name} init ${args}`);
      override onEnter = () => void steps.push(`${name} enter`);
      override onExit = () => void steps.push(`${name} exit`);
    };
  const { director } = GameGlobal;
  director.register(LOGIN, scene('login'));
  director.register(LOADING, scene('loading', false));

  const login = director.run(LOGIN, 1, 2);
  expect(login?.sceneId).toBe(String(LOGIN));
  // A scene that refuses and one that was not registered both give null, and the current scene
  // stays.
  expect(director.run(LOADING)).toBeNull();
  expect(director.run(MAIN)).toBeNull();
  expect(director.currentScene).toBe(login);

  expect(director.run(LOGIN)).not.toBe(login);
  // Running the current scene again makes a second instance, whose init comes before the exit of
  // the first. The empty argument list prints as nothing, hence the space at the end of 'login
  // init '.
  expect(steps).toEqual(['login init 1,2', 'login enter', 'login init ', 'login exit', 'login enter']);
  director.init();
  expect(steps.at(-1)).toBe('login exit');
  expect(director.currentScene).toBeNull();
});

test('a scene rebuilds the window layers when it enters', () => {
  const initLayers = vi.fn();
  class Viewer extends SingletonClass {
    initLayers = initLayers;
  }
  // Services are provided a second time to put Viewer in place before the scene enters.
  provideServices({ viewer: Viewer as never });
  GameGlobal.director.register(MAIN, BaseScene);
  GameGlobal.director.run(MAIN);
  expect(initLayers).toHaveBeenCalledTimes(1);
});

test('records are equal when their ids are', () => {
  class Hero extends BaseClass {
    id?: number;
  }
  const hero = (id?: number) => Object.assign(new Hero(), { id });
  expect(hero(3).equals(hero(3))).toBe(true);
  expect(hero(3).equals(hero(4))).toBe(false);
  // Two missing ids are undefined on both sides and still do not count as equal.
  expect(hero().equals(hero())).toBe(false);
});
