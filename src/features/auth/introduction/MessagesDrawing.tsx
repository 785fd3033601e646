/*
 * Draws one looping scene from absolutely placed shapes, moved by the `clock` that the caller
 * passes in. `messages` holds the bubbles and the moment at which each begins; `shown` fades them
 * in from there and out again before `end`. The lock and the typing dots follow the same clock.
 */
import { colors } from '@/core/theme/ThemeConstants';
import { Backdrop, type Clock, raised, Shape, shown, swing } from './drawing';

/**
 * The bubbles have faded out by now. The rest of the round takes the lock back to where it began,
 * so the next round starts without a jump.
 */
const end = 0.97;

/** A talk between colleagues: the lock closes, then message follows message. */
export function MessagesDrawing({ clock }: { clock: Clock }) {
  // Halfway from 0.02 to 0.07, at 0.045, the shackle stands at -3; from 0.07 to `end` it rests at
  // 0.
  const closing = clock.interpolate({ inputRange: [0.02, 0.07, end, 1], outputRange: [-6, 0, 0, -6], extrapolate: 'clamp' });
  return (
    <>
      <Backdrop />
      <Shape at={[126, 8, 68, 68]} color={colors.white} corner={34} style={raised}>
        <Shape at={[24, 17, 20, 24]} corner={10} style={{ borderWidth: 4, borderColor: colors.purple, transform: [{ translateY: closing }] }} />
        <Shape at={[19, 30, 30, 22]} color={colors.orange} corner={5} />
        <Shape at={[32, 37, 4, 8]} color={colors.white} corner={2} />
      </Shape>
      {messages.map(({ from, top, width, own, lines }) => {
        // The first bubble rises from 0.08 to 0.14 and is fully visible at 0.13.
        const rise = clock.interpolate({ inputRange: [from, from + 0.06], outputRange: [14, 0], extrapolate: 'clamp' });
        return (
          <Shape key={top} at={[0, top, 320, 60]} style={{ opacity: shown(clock, from, end), transform: [{ translateY: rise }] }}>
            {!own && <Person />}
            <Shape
              at={[own ? 304 - width : 62, 0, width, 22 + 16 * lines.length]}
              color={own ? colors.purple : colors.white}
              corner={18}
              style={own ? { borderBottomRightRadius: 4 } : { borderBottomLeftRadius: 4 }}
            >
              {lines.map((line, place) => (
                <Shape key={line} at={[16, 16 + 16 * place, line, 6]} color={own ? colors.demoColor : colors.demoText} corner={3} />
              ))}
            </Shape>
          </Shape>
        );
      })}
      <Shape at={[0, 286, 320, 40]} style={{ opacity: shown(clock, 0.6, end) }}>
        <Person />
        <Shape at={[62, 2, 70, 34]} color={colors.white} corner={17}>
          {[0, 1, 2].map((dot) => (
            <Shape
              key={dot}
              at={[17 + 14 * dot, 13, 8, 8]}
              color={colors.demoColor}
              corner={4}
              style={{ transform: [{ translateY: swing(clock, [2, -3], { times: 6, later: dot / 6 }) }] }}
            />
          ))}
        </Shape>
      </Shape>
    </>
  );
}

/**
 * The body reaches below the disc (25 + 22 = 47, of 38), so `overflow: 'hidden'` has to cut it
 * off.
 */
function Person() {
  return (
    <Shape at={[16, 0, 38, 38]} color={colors.demoColor} corner={19} style={{ overflow: 'hidden' }}>
      <Shape at={[12, 8, 14, 14]} color={colors.white} corner={7} />
      <Shape at={[7, 25, 24, 22]} color={colors.white} corner={12} />
    </Shape>
  );
}

/**
 * A bubble's height follows from its lines: the first is 22 + 16 × 2 = 54 high and ends at 90 + 54
 * = 144, above the next at 152. Tops must differ from one another, and so must the line widths
 * within a message, because they serve as React keys.
 */
const messages = [
  { from: 0.08, top: 90, width: 172, own: false, lines: [124, 84] },
  { from: 0.24, top: 152, width: 164, own: true, lines: [118, 132, 70] },
  { from: 0.42, top: 232, width: 140, own: false, lines: [104] },
];
