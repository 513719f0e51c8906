import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { useTheme } from '@/shared/theme/Theme';

/** Three athletes on the steps of a podium, one of them with a star. */
export function PodiumPicture() {
  const { colors } = useTheme();
  const athlete = (x: number, y: number, colour: string) => (
    <>
      <Circle cx={x} cy={y} fill={colour} r={11} />
      <Path d={`M${x - 19},${y + 36}a19,20 0 0 1 38,0z`} fill={colour} />
    </>
  );
  return (
    <Svg height={150} viewBox="0 0 200 150" width={200}>
      {athlete(100, 43, colors.green)}
      {athlete(42, 66, colors.hint)}
      {athlete(158, 78, colors.hint)}
      <Path
        d="M100,4l3.5,7.2l7.9,1.1l-5.7,5.5l1.4,7.8l-7.1,-3.7l-7.1,3.7l1.4,-7.8l-5.7,-5.5l7.9,-1.1z"
        fill={colors.yellow}
      />
      <Rect fill={colors.control} height={48} rx={4} width={54} x={15} y={102} />
      <Rect fill={colors.green} height={71} rx={4} width={54} x={73} y={79} />
      <Rect fill={colors.control} height={36} rx={4} width={54} x={131} y={114} />
    </Svg>
  );
}
