/** One puff as the device delivers it; the pod fields are there when a pod is known. */
export type PuffRecord = {
  count: number;
  deviceAddress: string;
  /** Device time text, as "Thu Feb 01 11:32:24 GMT+0000 2024". */
  timestamp: string;
  /** What the device said, when its clock was never set and `timestamp` had to be repaired. */
  sentTimestamp?: string;
  /** Milliseconds. */
  duration: number;
  /** Tenths of a watt. */
  powerLevel: number;
  uid?: string;
  sku?: string;
  apiVersion?: number;
  assembly?: string;
  manufactureDate?: string;
  capacity?: number;
  remainingCapacity?: number;
  liquidRemaining?: number;
  nicotineStrength?: number;
  heatingPower?: number;
  podPuffCount?: number;
  flavourGroup?: number;
};

export type PuffDelivery = { deviceAddress: string; data?: PuffRecord[]; isHistory?: boolean };
