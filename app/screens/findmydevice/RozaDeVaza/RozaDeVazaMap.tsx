/*
 * Draws the map with the marker of the chosen device and lays the radar over it. Dragging needs
 * both the caller's consent and a device that is not ringing; the same isAlerting goes to the
 * radar, so waves and lock agree. The camera is moved by the caller, through the ref that is
 * passed on to MapView.
 */
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { Distances, MapView, type MapViewHandle, type Region } from '#platform/map/MapView';
import { googleMapDarkStyle } from './googleMapDarkStyle';
import { MapMarker } from './MapMarker';
import { RozaDeVazaRadar } from './RozaDeVazaRadar';

/**
 * In view until the caller first moves the map, and for as long as no place is known.
 */
const START: Region = { latitude: 41.9, longitude: 12.48, latitudeDelta: 13, longitudeDelta: 0.0421 };

type RozaDeVazaMapProps = {
  device?: DeviceRecord;
  /** Whether the place may be shown. */
  hasMarker: boolean;
  label: string;
  isMapInteractionEnabled: boolean;
  onMarkerPress: (device: DeviceRecord) => void;
  onMapReady: () => void;
  mapViewRef: Ref<MapViewHandle>;
};

/**
 * Without hasMarker neither marker nor distances appear. A device without a location still goes to
 * MapMarker; only Distances needs coordinates.
 */
export function RozaDeVazaMap({
  device,
  hasMarker,
  label,
  isMapInteractionEnabled,
  onMarkerPress,
  onMapReady,
  mapViewRef,
}: RozaDeVazaMapProps) {
  const isReachable = useReachable(device);
  // The record alone is not enough: once the device is out of reach, waves and lock end even if
  // isAlerting is still true.
  const isAlerting = isReachable && device?.isAlerting === true;
  return (
    <View style={styles.map}>
      <MapView
        ref={mapViewRef}
        initialRegion={START}
        customMapStyle={googleMapDarkStyle}
        accessibilityLabel={label}
        onMapReady={onMapReady}
        scrollEnabled={isMapInteractionEnabled && !isAlerting}
      >
        {device && hasMarker && (
          <>
            {device.location && <Distances from={device.location.coords} color="#9e9e9e" />}
            <MapMarker data={device} onPress={onMarkerPress} selected />
          </>
        )}
      </MapView>
      <RozaDeVazaRadar isAlerting={isAlerting} isMapInteractionEnabled={isMapInteractionEnabled} />
    </View>
  );
}

const styles = StyleSheet.create({
  /** What lies over the map stays below what the screen lays over both. */
  map: { ...StyleSheet.absoluteFill, zIndex: 0, overflow: 'hidden' },
});
