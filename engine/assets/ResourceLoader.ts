/** Turns the file of a resource into its value; game code may register one for a type of its own. */
import type { PictureData } from './PictureSheet.ts';
import type { ResourceItem } from './ResourceConfig.ts';

/** What a loader may ask of the asset manager. */
export interface LoaderHost {
  /** The bytes at exactly this address. */
  fetch(address: string): Promise<Uint8Array>;
  /** The address with its version. */
  versioned(address: string): string;
  decode(bytes: Uint8Array): Promise<PictureData>;
}

export interface ResourceLoader<Value = unknown> {
  load(host: LoaderHost, item: ResourceItem): Promise<Value>;
  /** Ends a value that has left the asset manager; without users, if it is a picture. */
  release?(value: Value): void;
}

/** The address of a resource's file, without its version. */
export function addressOf(item: ResourceItem): string {
  return `${item.root ?? ''}${item.url}`;
}
