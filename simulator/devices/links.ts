import { ConnectionStatus } from '#app/foundation/devices';
import type { ConnectionReport } from '#platform/deviceEvents';
import type { World } from './world';

export type Link = {
  deviceAddress: string;
  /** Its services are known, so it takes commands; in DFU it takes firmware only. */
  isReady: boolean;
  isBondedAnew: boolean;
  /** How far it is in handing over what it has kept; live puffs go out once that is done. */
  history: 'kept' | 'syncing' | 'handed over';
};

const CONNECT_MS = 400;
const BOND_MS = 900;
const DISCOVER_MS = 300;
const RECONNECT_MS = 300;
const RESTART_MS = 1500;
const GIVE_UP_MS = 10_000;
const MINUTE_MS = 60_000;
const REACH_TRIES = 20;

export function createLinks(world: World) {
  const links = new Map<string, Link>();
  /** The phone connects to these by itself whenever it can. */
  const wanted = new Set<string>();
  /** The latest try for each device that is out of reach, until it is called off. */
  const tries = new Map<string, object>();

  function announce(
    deviceAddress: string,
    connectionState: ConnectionReport['connectionState'],
    discoveryServicesState?: ConnectionReport['discoveryServicesState'],
  ) {
    const device = world.find(deviceAddress);
    const deviceType = device?.isInDfu ? 'DFU' : (device?.profile ?? 'Unrecognized Device');
    world.emit('onConnectionStateChange', {
      deviceAddress,
      connectionState,
      deviceType,
      discoveryServicesState,
    });
  }

  function isReachable(deviceAddress: string) {
    const device = world.find(deviceAddress);
    return !!device?.isNear && device.level > 0 && device.fault !== 'unreachable' && world.isBluetoothOn();
  }

  /** Waits, and tells whether the link is still the same one. */
  async function holds(link: Link, milliseconds: number) {
    await world.wait(milliseconds);
    return links.get(link.deviceAddress) === link;
  }

  async function bond(link: Link): Promise<boolean> {
    const { deviceAddress } = link;
    world.emit('onBondStateChange', { bondState: 'Bonding' });
    if (!(await holds(link, BOND_MS))) return false;
    if (world.find(deviceAddress)?.fault === 'unbonded') {
      world.emit('onBondStateChange', { bondState: 'Failed' });
      close(deviceAddress);
      return false;
    }
    link.isBondedAnew = true;
    world.update(deviceAddress, { isBonded: true });
    world.emit('onBondStateChange', { bondState: 'Bonded' });
    return true;
  }

  async function open(deviceAddress: string): Promise<void> {
    if (links.has(deviceAddress) || !isReachable(deviceAddress)) return;
    if (world.find(deviceAddress)?.fault === 'endless') return;
    const link: Link = { deviceAddress, isReady: false, isBondedAnew: false, history: 'kept' };
    links.set(deviceAddress, link);
    announce(deviceAddress, ConnectionStatus.Connecting);
    if (!(await holds(link, CONNECT_MS))) return;
    world.update(deviceAddress, { apartSince: null });
    if (world.find(deviceAddress)?.isInDfu) link.isReady = true;
    announce(deviceAddress, ConnectionStatus.Connected);
    if (link.isReady) return;
    if (!world.find(deviceAddress)?.isBonded && !(await bond(link))) return;
    if (!(await holds(link, DISCOVER_MS))) return;
    link.isReady = world.find(deviceAddress)?.fault !== 'undiscovered';
    announce(deviceAddress, ConnectionStatus.Connected, link.isReady ? 'discovered' : 'failed');
  }

  function close(deviceAddress: string): void {
    if (!links.delete(deviceAddress)) return;
    announce(deviceAddress, ConnectionStatus.Disconnected);
    lockWhenAlone(deviceAddress);
  }

  /** A device that is left by its phone locks itself, if it was told to. */
  function lockWhenAlone(deviceAddress: string): void {
    const device = world.find(deviceAddress);
    if (!device) return;
    const since = device.apartSince ?? world.clock.now();
    if (device.apartSince === null) world.update(deviceAddress, { apartSince: since });
    if (!device.autoLockEnabled) return;
    const moment = since + Number(device.bleTimeout) * MINUTE_MS;
    world.clock.after(Math.max(moment - world.clock.now(), 0), () => {
      if (world.find(deviceAddress)?.apartSince === since) world.update(deviceAddress, { locked: true });
    });
  }

  // Nobody is connected to a phone whose page was just opened.
  for (const { deviceAddress } of world.devices()) lockWhenAlone(deviceAddress);

  /** Only devices that the phone knows are connected without being asked for. */
  async function reopen(deviceAddress: string): Promise<void> {
    await world.wait(RECONNECT_MS);
    if (wanted.has(deviceAddress) && world.find(deviceAddress)?.isBonded) await open(deviceAddress);
  }

  return {
    holds,
    get: (deviceAddress: string) => links.get(deviceAddress) ?? null,
    isOpen: (deviceAddress: string) => links.has(deviceAddress),

    async connect(deviceAddress: string, autoReconnect: boolean): Promise<void> {
      if (autoReconnect) wanted.add(deviceAddress);
      const link = links.get(deviceAddress);
      if (link?.isReady) return announce(deviceAddress, ConnectionStatus.Connected, 'discovered');
      if (link || isReachable(deviceAddress)) return void open(deviceAddress);
      const own = {};
      tries.set(deviceAddress, own);
      await world.wait(GIVE_UP_MS);
      if (tries.get(deviceAddress) !== own || links.has(deviceAddress)) return;
      if (isReachable(deviceAddress)) void open(deviceAddress);
      else announce(deviceAddress, ConnectionStatus.FailedToConnect);
    },
    /** Connects when it has to; false when the device cannot be had. */
    async reach(deviceAddress: string): Promise<boolean> {
      for (let turn = 0; turn < REACH_TRIES; turn += 1) {
        if (links.get(deviceAddress)?.isReady) return true;
        void open(deviceAddress);
        await world.wait(CONNECT_MS);
      }
      return false;
    },
    disconnect(deviceAddress: string): void {
      tries.delete(deviceAddress);
      close(deviceAddress);
    },
    disconnectAll(): void {
      tries.clear();
      for (const deviceAddress of [...links.keys()]) close(deviceAddress);
    },

    keepConnected(deviceAddress: string): void {
      wanted.add(deviceAddress);
      void reopen(deviceAddress);
    },
    letGo(deviceAddress?: string): void {
      if (deviceAddress) wanted.delete(deviceAddress);
      else wanted.clear();
    },

    /** The link breaks off, and comes back when the device is still there. */
    drop(deviceAddress: string): void {
      close(deviceAddress);
      void reopen(deviceAddress);
    },
    /** The device starts anew and is back soon, whoever wanted the link. */
    async restart(deviceAddress: string): Promise<void> {
      close(deviceAddress);
      await world.wait(RESTART_MS);
      await open(deviceAddress);
    },
    /** To be told when a device came or went, or Bluetooth was switched. */
    review(): void {
      for (const deviceAddress of [...links.keys()]) if (!isReachable(deviceAddress)) close(deviceAddress);
      for (const deviceAddress of wanted) void reopen(deviceAddress);
    },
  };
}

export type Links = ReturnType<typeof createLinks>;
