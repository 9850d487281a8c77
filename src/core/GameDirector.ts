/** Runs one scene at a time. */
import type { BaseScene } from './base/BaseScene.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import type { SceneId } from './const/SceneConst.ts';

export type SceneClass = typeof BaseScene;

export class GameDirector extends SingletonClass {
  private scenes: Partial<Record<SceneId, SceneClass>> = {};
  private current: BaseScene | null = null;

  init(): void {
    this.current?.onExit();
    this.current = null;
    this.scenes = {};
  }

  get currentScene(): BaseScene | null {
    return this.current;
  }

  register(id: SceneId, sceneClass: SceneClass): void {
    this.scenes[id] = sceneClass;
  }

  unregister(id: SceneId): void {
    delete this.scenes[id];
  }

  /** Replaces the running scene, also by a fresh one of the same id. Nothing happens when the new one refuses. */
  run(id: SceneId, ...args: unknown[]): BaseScene | null {
    const sceneClass = this.scenes[id];
    if (!sceneClass?.canOpen()) return null;
    const scene = new sceneClass();
    scene.sceneId = String(id);
    scene.init(...args);
    this.current?.onExit();
    scene.onEnter();
    this.current = scene;
    return scene;
  }
}
