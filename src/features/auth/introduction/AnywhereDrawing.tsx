import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { type Clock, Shape, swing } from './drawing';

const { colors } = ThemeConstants;
const globe = 200;

/** Sun and moon go round the turning earth, and in all places the app is at hand. */
export function AnywhereDrawing({ clock }: { clock: Clock }) {
  const turn = { transform: [{ rotate: clock.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }] };
  return (
    <>
      <Shape at={[20, 20, 280, 280]} color={colors.itemColor} corner={140} />
      <Shape at={[60, 60, globe, globe]} color={colors.demoColor} corner={globe / 2} style={{ overflow: 'hidden' }}>
        {/* The same lands twice, one after the other, so that the turning has no end. */}
        <Shape at={[0, 0, 2 * world, globe]} style={{ transform: [{ translateX: clock.interpolate({ inputRange: [0, 1], outputRange: [-world, 0] }) }] }}>
          {[0, world].flatMap((start) =>
            lands.map(([left, top, width, height]) => (
              <Shape key={`${start + left} ${top}`} at={[start + left, top, width, height]} color={colors.demoText} corner={height / 2} />
            )),
          )}
          {[0, world].flatMap((start) =>
            places.map(([left, top, later]) => (
              <Shape key={start + left} at={[start + left, top, 14, 14]}>
                <Shape
                  at={[-7, -7, 28, 28]}
                  color={colors.white}
                  corner={14}
                  style={{ opacity: 0.5, transform: [{ scale: swing(clock, [0.5, 1], { times: 4, later }) }] }}
                />
                <Shape at={[0, 0, 14, 14]} color={colors.orange} corner={7} />
              </Shape>
            )),
          )}
        </Shape>
        <Shape at={[0, 0, globe, globe]} style={turn}>
          <Shape at={[-10, globe / 2, globe + 20, globe / 2 + 10]} color={colors.purple} style={{ opacity: 0.55 }} />
        </Shape>
      </Shape>
      <Shape at={[0, 0, 320, 320]} style={turn}>
        <Shape at={[140, 0, 40, 40]} color={colors.orange} corner={20} />
        <Shape at={[144, 284, 32, 32]} color={colors.purple} corner={16}>
          <Shape at={[10, -4, 28, 28]} color={colors.itemColor} corner={14} />
        </Shape>
      </Shape>
    </>
  );
}

/** How far it is once round the earth. */
const world = 400;

const lands = [
  [20, 36, 96, 34],
  [44, 60, 62, 36],
  [74, 92, 34, 26],
  [92, 112, 52, 40],
  [104, 140, 26, 42],
  [200, 30, 120, 30],
  [190, 52, 76, 30],
  [204, 76, 64, 46],
  [224, 110, 34, 48],
  [284, 54, 70, 36],
  [308, 82, 26, 28],
  [322, 134, 56, 30],
] as const;

const places = [
  [66, 66, 0],
  [108, 126, 0.4],
  [222, 60, 0.2],
  [312, 88, 0.6],
  [344, 142, 0.8],
] as const;
