/** One rule of the format in which the makers of maps take their colours. */
export type MapStyleRule = {
  featureType?: string;
  elementType?: string;
  stylers: readonly { color?: string; visibility?: string }[];
};

/** What the map's own ground takes from the rules: land and lines. */
export function readMapStyle(rules: readonly MapStyleRule[]) {
  const colorOf = (feature: string | undefined, element: string) =>
    rules
      .filter(({ featureType, elementType }) => featureType === feature && elementType === element)
      .flatMap(({ stylers }) => stylers)
      .find(({ color }) => color)?.color;
  return {
    ground: colorOf(undefined, 'geometry') ?? '#e8e8e4',
    line: colorOf('road', 'geometry.fill') ?? '#ffffff',
    point: colorOf('road.highway.controlled_access', 'geometry') ?? '#c9c9c2',
  };
}
