import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import type { ResultPair } from '#app/foundation/resultPair';
import type { DeviceRecord } from '#app/foundation/store/records';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { createEmitter } from '#platform/emitter';
import type { Flow, Operation } from './flows';

/** The operations on one device; those that fail end the flow, so they swallow what does not matter. */
export type Job = Record<Operation, () => unknown>;

export type FlowServices = {
  prepare(device: DeviceRecord): Promise<Job>;
  isBonded(deviceAddress: string): Promise<ResultPair<boolean>>;
  explain(reason: 'failed' | 'still bonded'): void;
  letGo(deviceAddress: string): void;
};

type FlowState = {
  isShown: boolean;
  step: 'warning' | 'choice' | 'progress' | 'unbond' | 'done';
  deviceName: string;
  percent: number;
};

const READ_MS = 1000;
const MOST_FAILED_CHECKS = 2;

/** Takes one device out of the app, by the table of a reset or of a removal. */
export function createDeviceFlow(flow: Flow, services: FlowServices) {
  const changes = createEmitter<[]>();
  let state: FlowState = { isShown: false, step: 'warning', deviceName: '', percent: 0 };
  /** Whatever the list of devices does meanwhile, it stays with this one. */
  let device: DeviceRecord | null = null;
  let job: Job | null = null;
  /** What a failed try has done stays done. */
  let done = new Set<Operation>();
  let failedChecks = 0;
  let isChecking = false;

  function change(part: Partial<FlowState>): void {
    state = { ...state, ...part };
    changes.emit();
  }

  function logView(name: string, isReplacing = true): void {
    if (isReplacing) LastScreenHolder.resetToPrevious();
    new AnalyticsHelper().logFirebaseEventScreenView(`${flow.name}${name}`);
  }

  async function work(pinned: DeviceRecord, deleteData: boolean): Promise<void> {
    job ??= await services.prepare(pinned);
    for (const { step, isForData } of flow.stages) {
      if (isForData && !deleteData) continue;
      if (typeof step === 'number') {
        change({ percent: step });
        continue;
      }
      if (done.has(step)) continue;
      await job[step]();
      done.add(step);
    }
  }

  function finish(): void {
    logView('_success');
    change({ step: 'done' });
  }

  return {
    subscribe: changes.subscribe,
    getState: () => state,
    /** From here on it has to be brought to its end. */
    isUnderWay: () => state.isShown && !['warning', 'choice'].includes(state.step),
    /** The device is no longer in the app, though its flow may have failed later. */
    isDeviceGone: () => done.has('dropRecord'),

    open(chosen?: DeviceRecord | null): void {
      if (!chosen || state.isShown) return;
      device = chosen;
      job = null;
      done = new Set();
      failedChecks = 0;
      logClick(flow.name);
      logView('', false);
      change({ isShown: true, step: 'warning', deviceName: chosen.deviceName ?? '', percent: 0 });
    },
    proceed(): void {
      if (state.step !== 'warning') return;
      logClick('confirm');
      logView('_data');
      change({ step: 'choice' });
    },
    cancel(): void {
      if (!state.isShown || !['warning', 'choice'].includes(state.step)) return;
      logClick('cancel');
      LastScreenHolder.resetToPrevious();
      change({ isShown: false });
    },

    /** The screen goes: what has not worked by then is not tried again. */
    end(): void {
      if (device && done.has('dropRecord')) services.letGo(device.deviceAddress);
    },

    async start(deleteData: boolean): Promise<void> {
      if (state.step !== 'choice' || !device) return;
      logClick(deleteData ? 'confirm' : 'keep');
      logView('_progress', flow.replacesView);
      change({ step: 'progress', percent: 0 });
      try {
        await work(device, deleteData);
      } catch {
        change({ step: 'warning' });
        services.explain('failed');
        return;
      }
      change({ percent: 100 });
      setTimeout(() => {
        logView('_bluetooth');
        change({ step: 'unbond' });
      }, READ_MS);
    },

    /** The phone has its own list of devices, which only its user can change. */
    async checkBond(): Promise<void> {
      if (state.step !== 'unbond' || !device || isChecking) return;
      logClick('next');
      isChecking = true;
      const [isBonded, error] = await services.isBonded(device.deviceAddress);
      isChecking = false;
      if (error) failedChecks += 1;
      // A phone that cannot tell must not keep its user here.
      if (error ? failedChecks >= MOST_FAILED_CHECKS : !isBonded) finish();
      else services.explain(error ? 'failed' : 'still bonded');
    },
  };
}

export type DeviceFlow = ReturnType<typeof createDeviceFlow>;
