/*
 * Draws a round avatar with an optional badge in its lower right corner. The face is chosen first:
 * a network picture when there is a user id, otherwise initials on a colour made from the name, or
 * a person icon when the name is blank. The face is then wrapped in a `Pressable` only if
 * `onItemClick` is given, and the badge is laid over it as a sibling, so that its taps are handled
 * apart from those on the face.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { getIconLabel } from '@/component/frame/iconLabels';
import { AppText } from '@/component/text/AppText';
import { AttachmentModule } from '@/core/files/AttachmentApiClient';
import { generateColor } from '@/core/format/generateColor';
import { getInitials } from '@/core/format/text';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { Icon, type IconName } from './Icon';
import { ImageShape, NetworkImage } from './NetworkImage';

interface ContactAvatarViewProps {
  /**
   * The diameter; the circle, the icons and the badge are all scaled from it.
   */
  size?: number;
  name?: string | null;
  /** Shows this user's picture in place of the initials. */
  userId?: number | string | null;
  /** Without it a tap goes to the row that holds the avatar. */
  onItemClick?(): void;
  /** Shows the badge. */
  selected?: boolean;
  selectionIcon?: IconName;
  selectionIconColor?: string;
  selectionBgColor?: string;
  selectionBgBorderColor?: string;
  /**
   * Makes the badge a button of its own; without it the badge is a plain view.
   */
  selectionClick?(): void;
  testID?: string;
  /**
   * When left out, the id is the avatar's with `Badge` added, by default `avatarBadge`.
   */
  badgeTestID?: string;
}

/** A person in a circle: the user's picture, or initials on a colour of their own. */
export function ContactAvatarView(props: ContactAvatarViewProps) {
  const { size = dimension.avatar, userId, onItemClick, selected, testID = 'avatar' } = props;
  const name = props.name ?? '';
  const circle = { width: size, height: size, borderRadius: size / 2 };

  // Only null and undefined count as no user, so an id of 0 still asks for a picture. A name made
  // of spaces gets the person icon, since it has no initials to show.
  const face =
    userId == null ? (
      <View aria-hidden style={[styles.centred, circle, { backgroundColor: generateColor(name) }]}>
        {name.trim() ? (
          <AppText tone="inverse" allowFontScaling={false}>
            {getInitials(name)}
          </AppText>
        ) : (
          <Icon name="person" size={size * 0.6} color={colors.white} />
        )}
      </View>
    ) : (
      <NetworkImage
        entityId={String(userId)}
        entityName={AttachmentModule.PROFILE}
        default={<Icon name="person" size={size * 0.7} />}
        height={size}
        width={size}
        imageShape={ImageShape.CIRCULAR}
        style={styles.picture}
      />
    );

  // The test id goes to the element that takes the tap: the `Pressable` if there is one, otherwise
  // the outer view. It is never on both, so a search by id finds a single element.
  return (
    <View style={circle} testID={onItemClick ? undefined : testID}>
      {onItemClick ? (
        <Pressable role="button" aria-label={name} onPress={() => onItemClick()} testID={testID}>
          {({ pressed }) => (
            <>
              {face}
              {pressed && <View style={[styles.tint, circle]} />}
            </>
          )}
        </Pressable>
      ) : (
        face
      )}
      {selected && <Badge {...props} size={size} testID={props.badgeTestID ?? `${testID}Badge`} />}
    </View>
  );
}

/**
 * `size` is required here because the caller passes the value with its default already applied,
 * after spreading the raw properties.
 */
function Badge({
  size,
  name,
  selectionIcon = 'check-circle',
  selectionIconColor = ApplicationTheme.secondary,
  selectionBgColor = ApplicationTheme.primary,
  selectionBgBorderColor = ApplicationTheme.primary,
  selectionClick,
  testID,
}: ContactAvatarViewProps & { size: number }) {
  // Everything in the badge follows from half the avatar's size. For 40 the radius is 20, so the
  // icon measures 19, the corners are rounded by 10, and `bottom` is 2 - 5 = -3, which lets the
  // badge hang slightly below the circle.
  const radius = size / 2;
  const style = [styles.badge, { bottom: 2 - radius / 4, borderRadius: radius / 2, backgroundColor: selectionBgColor, borderColor: selectionBgBorderColor }];
  const icon = <Icon name={selectionIcon} size={radius - 1} color={selectionIconColor} />;
  // As a button the badge needs a label, made of the name and the icon's label. `hitSlop` widens
  // the area that takes the tap by 12 on each side, as the icon is small.
  return selectionClick ? (
    <Touchable aria-label={`${name ?? ''}: ${getIconLabel(selectionIcon)}`} hitSlop={12} onPress={() => selectionClick()} style={style} testID={testID}>
      {icon}
    </Touchable>
  ) : (
    <View style={style} testID={testID}>
      {icon}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  picture: { backgroundColor: colors.grey5 },
  tint: { position: 'absolute', backgroundColor: 'rgba(0, 0, 0, 0.1)' },
  badge: { position: 'absolute', right: 0, borderWidth: 0.5 },
});
