/*
 * Draws a phone with a small bar chart and a list, and four cards floating beside it. All places
 * are fixed numbers, counted from the corner of the shape around them. One clock moves everything:
 * the bars stretch through `growing` and the cards drift through `Card`, each with its own delay
 * so that they don't move in step.
 */
import type { ReactNode } from 'react';
import { colors } from '@/core/theme/ThemeConstants';
import { Backdrop, type Clock, raised, Shape, swing } from './drawing';

/** A phone with the figures of the day, and around it what they come from: sales, stock, books and people. */
export function BusinessDrawing({ clock }: { clock: Clock }) {
  // The phone spans 82 to 238, and the cards stay clear of it: those on the left end at 74 and 68,
  // those on the right begin at 250 and 252. Within the screen, a bar's top is 164 less its
  // height, so all bars stand on the same level, 5 above the base line.
  return (
    <>
      <Backdrop />
      <Shape at={[82, 34, 156, 332]} color={colors.purple} corner={30} style={raised}>
        <Shape at={[8, 8, 140, 316]} color={colors.white} corner={23}>
          <Shape at={[18, 24, 56, 10]} color={colors.purple} corner={5} />
          <Shape at={[18, 42, 34, 7]} color={colors.demoText} corner={4} />
          {figures.map(({ color, left, height, later }) => (
            <Shape key={left} at={[left, 164 - height, 18, height]} color={color} corner={6} style={{ transform: growing(clock, height, later) }} />
          ))}
          <Shape at={[18, 169, 104, 3]} color={colors.itemColor} corner={2} />
          {[190, 230, 270].map((top) => (
            <Shape key={top} at={[18, top, 104, 28]} color={colors.itemColor} corner={9}>
              <Shape at={[10, 11, 42, 6]} color={colors.demoText} corner={3} />
              <Shape at={[74, 11, 20, 6]} color={colors.demoColor} corner={3} />
            </Shape>
          ))}
        </Shape>
      </Shape>
      <Card clock={clock} at={[10, 92]} later={0}>
        <Shape at={[18, 14, 28, 36]} color={colors.orange} corner={5} />
        <Shape at={[23, 21, 18, 4]} color={colors.white} corner={2} />
        <Shape at={[23, 29, 12, 4]} color={colors.white} corner={2} />
        <Shape at={[31, 40, 10, 4]} color={colors.white} corner={2} />
      </Card>
      <Card clock={clock} at={[250, 66]} later={0.25}>
        <Shape at={[15, 26, 34, 24]} color={colors.blue} corner={4} />
        <Shape at={[12, 16, 40, 10]} color={colors.blue} corner={4} style={{ opacity: 0.7 }} />
        <Shape at={[26, 31, 12, 4]} color={colors.white} corner={2} />
      </Card>
      <Card clock={clock} at={[4, 240]} later={0.5}>
        <Shape at={[12, 18, 19, 28]} color={colors.green} corner={4} />
        <Shape at={[33, 18, 19, 28]} color={colors.green} corner={4} style={{ opacity: 0.7 }} />
        <Shape at={[16, 25, 11, 3]} color={colors.white} corner={2} />
        <Shape at={[16, 32, 11, 3]} color={colors.white} corner={2} />
        <Shape at={[37, 25, 11, 3]} color={colors.white} corner={2} />
      </Card>
      <Card clock={clock} at={[252, 218]} later={0.75}>
        <Shape at={[23, 13, 18, 18]} color={colors.demoColor} corner={9} />
        <Shape at={[14, 34, 36, 17]} color={colors.demoColor} style={{ borderTopLeftRadius: 17, borderTopRightRadius: 17 }} />
      </Card>
    </>
  );
}

/**
 * `left` is also the key of the bar, so no two may share it.
 */
const figures = [
  { left: 18, height: 54, color: colors.demoText, later: 0 },
  { left: 46, height: 78, color: colors.demoColor, later: 0.2 },
  { left: 74, height: 64, color: colors.demoText, later: 0.45 },
  { left: 102, height: 96, color: colors.orange, later: 0.65 },
];

/** The bar keeps its foot where it is. */
function growing(clock: Clock, height: number, later: number) {
  // The share of its height that a bar shrinks to.
  const least = 0.55;
  // Shift and stretch have to use the same pace, or the foot would wander.
  const pace = { times: 2, later };
  // Scaling works from the middle. A bar of 54 shrinks to 29.7, which would lift its foot by
  // 12.15, so it is moved down by 0.45 * 54 / 2 = 12.15 at that moment and by 0 at full height.
  // The shift stands before the scale, as it would otherwise be scaled too.
  return [{ translateY: swing(clock, [((1 - least) * height) / 2, 0], pace) }, { scaleY: swing(clock, [least, 1], pace) }];
}

/**
 * A white tile of 64 by 64 that floats up and down by 6 around its place. The children are placed
 * from its own corner, so they move with it.
 */
function Card({ clock, at: [left, top], later, children }: { clock: Clock; at: [number, number]; later: number; children: ReactNode }) {
  return (
    <Shape
      at={[left, top, 64, 64]}
      color={colors.white}
      corner={18}
      style={[raised, { transform: [{ translateY: swing(clock, [-6, 6], { times: 2, later }) }] }]}
    >
      {children}
    </Shape>
  );
}
