/** The red of what is out of reach. */
export const AWAY_GRADIENT = {
  colors: ['#79162B', '#991F39'],
  locations: [0.12, 0.91],
  useAngle: true,
  angle: 93,
};
