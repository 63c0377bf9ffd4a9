type PodState = {
  isOptedIn: boolean;
  /** A device whose pods can be told apart is paired. */
  hasDevice: boolean;
  hasRecord: boolean;
  /** The market only announces the tracker so far. */
  isComingSoon: boolean;
};

type PodPage = 'comingSoon' | 'optIn' | 'disclaimer' | 'tracker';

export function choosePodPage({ isOptedIn, hasDevice, hasRecord, isComingSoon }: PodState): PodPage {
  if (isComingSoon && !hasDevice && !hasRecord) return 'comingSoon';
  if (!isOptedIn) return 'optIn';
  return hasDevice && hasRecord ? 'tracker' : 'disclaimer';
}

/** The name of what is seen, in reports. */
export function podScreenView({ isOptedIn, hasDevice, hasRecord }: PodState): string {
  if (!isOptedIn) return 'pod_tracker_opt_in';
  return hasDevice && hasRecord ? 'pod_tracker' : 'pod_tracker_no_smart_pods';
}
