/*
 * Makes pods and puts them into the two forms in which a device speaks of them: the report on the
 * pod that is in it, and the fields that a puff carries. The article decides what a new pod knows
 * about itself. Plain pods have a fixed name in place of an article, so they get no power or
 * strength and add nothing to a puff.
 */
import { DeviceProfiles } from '#app/foundation/devices';
import { flavours } from '#simulator/backend/flavours';
import type { Pod, SimulatedDevice } from './simulatedDevice';

const POD_MILLILITRES = 2;

const heatingPowers = { fruits: 55, mint: 50, tobacco: 60, dessert: 45 };

/** Pods that tell nothing about themselves, by the names that stand where the others have their article. */
export const plainPods = { standard: 'Standard pod', unreadable: 'Not recognised' } as const;
const isPlain = (article: string): article is keyof typeof plainPods => article in plainPods;

export const takesPods = ({ profile }: SimulatedDevice): boolean => profile === DeviceProfiles.PELORA;

/**
 * An article found among the flavours takes its power from the flavour group and its strength from
 * its last two characters, so one ending in 18 gets 18. The uid is built from article and time
 * alone, which gives past pods the same uid whenever they are worked out again.
 */
export function newPod(article: string, time: number): Pod {
  const groupName = flavours.find(({ sku }) => sku.includes(article))?.groupName;
  return {
    uid: `${article}-${time.toString(36)}`,
    sku: article,
    heatingPower: groupName ? heatingPowers[groupName] : 0,
    nicotineStrength: groupName ? Number(article.slice(-2)) : 0,
    remainingVolume: 100,
    puffCount: 0,
    isRead: false,
  };
}

const ZANDOR = 2;
const STANDARD = 1;
const nothingKnown = {
  type: 0,
  skuInformation: '',
  remainingVolume: 0,
  heatingPower: 0,
  nicotineStrength: '',
};

/** What a device tells about the pod in it. */
export function describePod(pod: Pod | null) {
  // A pod that is not read yet looks just like an unreadable one: connected, but not recognized.
  // Without a pod, connected is false as well.
  if (!pod?.isRead || pod.sku === 'unreadable')
    return { ...nothingKnown, connected: pod !== null, recognized: false };
  if (pod.sku === 'standard') return { ...nothingKnown, connected: true, recognized: true, type: STANDARD };
  return {
    connected: true,
    recognized: true,
    type: ZANDOR,
    uid: pod.uid,
    skuInformation: pod.sku,
    remainingVolume: pod.remainingVolume,
    heatingPower: pod.heatingPower,
    nicotineStrength: String(pod.nicotineStrength),
  };
}

/** What a puff carries of the pod that it was taken from. */
export const podFieldsOf = (pod: Pod | null) =>
  pod && !isPlain(pod.sku)
    ? {
        uid: pod.uid,
        sku: pod.sku,
        apiVersion: 1,
        assembly: 'A1',
        manufactureDate: '2024/08/09',
        capacity: POD_MILLILITRES,
        remainingCapacity: pod.remainingVolume,
        liquidRemaining: pod.remainingVolume,
        nicotineStrength: pod.nicotineStrength,
        heatingPower: pod.heatingPower,
        podPuffCount: pod.puffCount,
        flavourGroup: 0,
      }
    : null;
