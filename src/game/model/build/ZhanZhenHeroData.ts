/** A hero in the garrison, with the divine weapon and the mount that it was given there. */
import { BaseClass } from '#core/base/BaseClass';
import { FightHeroData } from '../hero/FightHeroData.ts';
import { fillAll } from '../hero/fromServer.ts';
import { ArtifactData } from '../hero/worn/ArtifactData.ts';
import { MountData } from '../hero/worn/MountData.ts';
import type { Reply } from '../Reply.ts';

export class ZhanZhenHeroData extends BaseClass {
  /** The instance id of the hero. */
  id = 0;
  /** From 1. */
  pos = 0;
  heroes: FightHeroData[] = [];
  artifacts: ArtifactData[] = [];
  mounts: MountData[] = [];

  override parseRecord(record: Reply<'SC_ZHANZHEN_HEROLIST_DATA'>['heroes'][number]): void {
    this.id = record.id;
    this.pos = record.pos;
    this.heroes = fillAll(FightHeroData, record.heroes);
    this.artifacts = fillAll(ArtifactData, record.artifacts);
    this.mounts = fillAll(MountData, record.mounts);
  }

  get hero(): FightHeroData | undefined {
    return this.heroes[0];
  }

  get artifact(): ArtifactData | undefined {
    return this.artifacts[0];
  }

  get mount(): MountData | undefined {
    return this.mounts[0];
  }
}
