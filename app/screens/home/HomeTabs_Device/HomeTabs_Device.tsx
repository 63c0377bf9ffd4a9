import { useAppSelector } from '#app/foundation/store/store';
import { FirstDevice } from './FirstDevice';
import { MyDevices, type MyDevicesProps } from './MyDevices';

/** The device tab: the paired devices, or what one could do until there is one. */
export function HomeTabs_Device(props: Omit<MyDevicesProps, 'totalDevices'>) {
  const totalDevices = useAppSelector(({ devices }) => devices.devices.length);
  if (totalDevices === 0) return <FirstDevice {...props} />;
  return <MyDevices {...props} totalDevices={totalDevices} />;
}
