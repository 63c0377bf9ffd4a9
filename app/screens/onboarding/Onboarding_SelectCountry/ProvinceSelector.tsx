/*
 * Offers the provinces as an untitled OptionList with their ISO codes as values; pressing the
 * chosen one again hands null to onSetProvince, and all provinces return.
 */
import type { TenantListEntry } from './markets';
import { OptionList } from './OptionList';

type ProvinceSelectorProps = {
  arrProvinces: readonly TenantListEntry[];
  province: string | null;
  onSetProvince: (province: string | null) => void;
};

export const ProvinceSelector = ({ arrProvinces, province, onSetProvince }: ProvinceSelectorProps) => (
  <OptionList
    options={arrProvinces.map(({ province_iso = '', province_label = '' }) => ({
      value: province_iso,
      text: province_label,
    }))}
    chosen={province}
    onChoose={onSetProvince}
  />
);
