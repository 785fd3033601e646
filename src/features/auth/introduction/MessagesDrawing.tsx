import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { type Clock, Shape, shown, swing } from './drawing';

const { colors } = ThemeConstants;

/** A talk between colleagues, message by message, with a lock on it. */
export function MessagesDrawing({ clock }: { clock: Clock }) {
  return (
    <>
      <Shape at={[20, 20, 280, 280]} color={colors.itemColor} corner={140} />
      {messages.map(({ from, top, width, own, lines }) => {
        const left = own ? 292 - width : 70;
        const there = shown(clock, from, 0.96);
        const rise = clock.interpolate({ inputRange: [from, from + 0.06], outputRange: [14, 0], extrapolate: 'clamp' });
        return (
          <Shape key={top} at={[0, top, 320, 60]} style={{ opacity: there, transform: [{ translateY: rise }] }}>
            {!own && <Person />}
            <Shape
              at={[left, 0, width, 14 + 14 * lines.length]}
              color={own ? colors.purple : colors.white}
              corner={16}
              style={own ? { borderBottomRightRadius: 4 } : { borderBottomLeftRadius: 4 }}
            >
              {lines.map((line, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
                <Shape key={place} at={[14, 12 + 14 * place, line, 6]} color={own ? colors.demoColor : colors.demoText} corner={3} />
              ))}
            </Shape>
          </Shape>
        );
      })}
      <Shape at={[0, 236, 320, 40]} style={{ opacity: shown(clock, 0.66, 0.96) }}>
        <Person />
        <Shape at={[70, 2, 66, 32]} color={colors.white} corner={16}>
          {[0, 1, 2].map((dot) => (
            <Shape
              key={dot}
              at={[15 + 14 * dot, 12, 8, 8]}
              color={colors.demoColor}
              corner={4}
              style={{ transform: [{ translateY: swing(clock, [2, -3], { times: 9, later: dot / 6 }) }] }}
            />
          ))}
        </Shape>
      </Shape>
    </>
  );
}

function Person() {
  return (
    <Shape at={[28, 0, 34, 34]} color={colors.demoColor} corner={17} style={{ overflow: 'hidden' }}>
      <Shape at={[11, 7, 12, 12]} color={colors.white} corner={6} />
      <Shape at={[6, 22, 22, 20]} color={colors.white} corner={11} />
    </Shape>
  );
}

const messages = [
  { from: 0.06, top: 46, width: 150, own: false, lines: [104, 70] },
  { from: 0.24, top: 110, width: 140, own: true, lines: [100, 112, 60] },
  { from: 0.44, top: 184, width: 120, own: false, lines: [84] },
];
