import type { ReactNode } from 'react';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { type Clock, Shape, swing } from './drawing';

const { colors } = ThemeConstants;
const paper = { shadowColor: colors.purple, shadowOpacity: 0.16, shadowRadius: 14, shadowOffset: { width: 0, height: 6 }, elevation: 5 };

/** A phone with the figures of the day, and around it what they come from: sales, stock, books and people. */
export function BusinessDrawing({ clock }: { clock: Clock }) {
  return (
    <>
      <Shape at={[20, 20, 280, 280]} color={colors.itemColor} corner={140} />
      <Shape at={[96, 34, 128, 252]} color={colors.purple} corner={26}>
        <Shape at={[7, 7, 114, 238]} color={colors.white} corner={20}>
          <Shape at={[14, 18, 46, 8]} color={colors.purple} corner={4} />
          <Shape at={[14, 32, 28, 6]} color={colors.demoText} corner={3} />
          {figures.map(({ color, left, height, later }) => (
            <Shape
              key={left}
              at={[left, 128 - height, 15, height]}
              color={color}
              corner={5}
              style={{ transformOrigin: 'bottom', transform: [{ scaleY: swing(clock, [0.55, 1], { times: 2, later }) }] }}
            />
          ))}
          <Shape at={[14, 132, 86, 3]} color={colors.itemColor} corner={2} />
          {[150, 176, 202].map((top) => (
            <Shape key={top} at={[14, top, 86, 18]} color={colors.itemColor} corner={6}>
              <Shape at={[6, 6, 34, 6]} color={colors.demoText} corner={3} />
              <Shape at={[62, 6, 18, 6]} color={colors.demoColor} corner={3} />
            </Shape>
          ))}
        </Shape>
      </Shape>
      <Card clock={clock} at={[22, 70]} later={0}>
        <Shape at={[18, 14, 28, 36]} color={colors.orange} corner={5} />
        <Shape at={[23, 21, 18, 4]} color={colors.white} corner={2} />
        <Shape at={[23, 29, 12, 4]} color={colors.white} corner={2} />
        <Shape at={[31, 40, 10, 4]} color={colors.white} corner={2} />
      </Card>
      <Card clock={clock} at={[234, 48]} later={0.25}>
        <Shape at={[15, 26, 34, 24]} color={colors.blue} corner={4} />
        <Shape at={[12, 16, 40, 10]} color={colors.blue} corner={4} style={{ opacity: 0.7 }} />
        <Shape at={[26, 31, 12, 4]} color={colors.white} corner={2} />
      </Card>
      <Card clock={clock} at={[14, 188]} later={0.5}>
        <Shape at={[12, 18, 19, 28]} color={colors.green} corner={4} />
        <Shape at={[33, 18, 19, 28]} color={colors.green} corner={4} style={{ opacity: 0.7 }} />
        <Shape at={[16, 25, 11, 3]} color={colors.white} corner={2} />
        <Shape at={[16, 32, 11, 3]} color={colors.white} corner={2} />
        <Shape at={[37, 25, 11, 3]} color={colors.white} corner={2} />
      </Card>
      <Card clock={clock} at={[240, 176]} later={0.75}>
        <Shape at={[23, 13, 18, 18]} color={colors.demoColor} corner={9} />
        <Shape at={[14, 34, 36, 17]} color={colors.demoColor} style={{ borderTopLeftRadius: 17, borderTopRightRadius: 17 }} />
      </Card>
    </>
  );
}

const figures = [
  { left: 14, height: 40, color: colors.demoText, later: 0 },
  { left: 38, height: 58, color: colors.demoColor, later: 0.2 },
  { left: 62, height: 48, color: colors.demoText, later: 0.45 },
  { left: 85, height: 76, color: colors.orange, later: 0.65 },
];

function Card({ clock, at: [left, top], later, children }: { clock: Clock; at: [number, number]; later: number; children: ReactNode }) {
  return (
    <Shape
      at={[left, top, 64, 64]}
      color={colors.white}
      corner={18}
      style={[paper, { transform: [{ translateY: swing(clock, [-6, 6], { times: 2, later }) }] }]}
    >
      {children}
    </Shape>
  );
}
