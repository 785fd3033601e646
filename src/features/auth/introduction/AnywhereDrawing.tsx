/*
 * Draws a turning globe from flat shapes, all moved by one clock. Inside a round frame that cuts
 * off what juts out, a strip of lands slides by, then comes the shade of night, then a second
 * strip with the places, which therefore stay bright in the dark. Sun and moon lie on a larger
 * square around the same centre, 160 from the left and 200 from the top.
 */
import { colors } from '@/core/theme/ThemeConstants';
import { Backdrop, type Clock, Shape, swing } from './drawing';

/** The earth turns, sun and moon go round it, and somebody is signed in at every place. */
export function AnywhereDrawing({ clock }: { clock: Clock }) {
  // One round of the clock is one full turn. Shade and sky share it, so the dark half stays on the
  // moon's side, away from the sun.
  const turning = { transform: [{ rotate: clock.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }] };
  // The strip moves right by one earth. A place at 70 has its twin at 490, which starts at 490 -
  // 420 = 70, just where the first one ends, so the restart can't be seen.
  const passing = { transform: [{ translateX: clock.interpolate({ inputRange: [0, 1], outputRange: [-world, 0] }) }] };
  return (
    <>
      <Backdrop />
      <Shape at={[55, 95, globe, globe]} color={colors.demoColor} corner={globe / 2} style={{ overflow: 'hidden' }}>
        <Shape at={[0, 0, 2 * world, globe]} style={passing}>
          {lands.map(([left, top, width, height]) => (
            <Shape key={`${left} ${top}`} at={[left, top, width, height]} color={colors.demoText} corner={height / 2} />
          ))}
        </Shape>
        <Shape at={[0, 0, globe, globe]} style={turning}>
          <Shape at={[-10, globe / 2, globe + 20, globe / 2 + 10]} color="rgba(57, 28, 130, 0.55)" />
        </Shape>
        <Shape at={[0, 0, 2 * world, globe]} style={passing}>
          {places.map(([left, top, later]) => (
            <Shape key={left} at={[left, top, 14, 14]}>
              <Shape
                at={[-8, -8, 30, 30]}
                color={colors.white}
                corner={15}
                style={{ opacity: 0.6, transform: [{ scale: swing(clock, [0.45, 1], { times: 4, later }) }] }}
              />
              <Shape at={[0, 0, 14, 14]} color={colors.orange} corner={7} />
            </Shape>
          ))}
        </Shape>
      </Shape>
      <Shape at={[0, 40, 320, 320]} style={turning}>
        <Shape at={[142, 9, 36, 36]} color={colors.orange} corner={18} />
        <Shape at={[144, 277, 32, 32]} color={colors.purple} corner={16}>
          <Shape at={[9, -5, 28, 28]} color={colors.itemColor} corner={14} />
        </Shape>
      </Shape>
    </>
  );
}

/**
 * The diameter, which is half of `world`: one side of the earth is on view.
 */
const globe = 210;
/** How far it is once round the earth. */
const world = 420;

/**
 * Left has to come first, since `twice` shifts that number and copies the rest.
 */
type Place = readonly [number, number, ...number[]];

/** Everything lies there twice, one earth apart, so that the turning has no end. */
const twice = <Kind extends Place>(once: Kind[]) => [...once, ...once.map(([left, ...rest]) => [left + world, ...rest] as unknown as Kind)];

/**
 * Left, top, width and height. Each land has to end before 420, as the last does at 338 + 58 =
 * 396, or its tail would vanish when the strip starts again. `twice` runs as the module loads, so
 * it must be defined above.
 */
const lands = twice<readonly [number, number, number, number]>([
  [20, 38, 100, 36],
  [46, 63, 66, 38],
  [78, 97, 36, 28],
  [97, 118, 54, 42],
  [109, 146, 28, 46],
  [210, 32, 126, 32],
  [200, 55, 80, 32],
  [214, 80, 68, 48],
  [235, 114, 36, 52],
  [298, 57, 74, 38],
  [324, 86, 28, 30],
  [338, 141, 58, 32],
]);

/** Left, top, and by how much each pulse follows the first. */
const places = twice<readonly [number, number, number]>([
  [70, 69, 0],
  [114, 132, 0.4],
  [234, 63, 0.2],
  [328, 92, 0.6],
  [361, 150, 0.8],
]);
