export type ThingVendor = 'CUSTOMER' | 'QELO_DEVICE';

export type ThingProperty = {
  type: string;
  data: string;
  /** UTC text stamped by the backend; missing on a property that was only set on this phone. */
  last_update?: string;
};

export type Thing = {
  uuid: string;
  vendor: ThingVendor;
  type: string;
  properties?: ThingProperty[];
};

export type ThingCommand = {
  vendor: ThingVendor;
  uuid: string;
  property_type: string;
  property_data: string | number | boolean;
};
