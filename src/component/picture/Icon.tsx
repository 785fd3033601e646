import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

export type IconName = keyof typeof MaterialIcons.glyphMap;
export type IconSet = 'material' | keyof typeof rareSets;

/** A Material icon by its name, or one of another set. Only Material names are checked by the compiler. */
export type IconChoice = { name: IconName; set?: 'material' } | { name: string; set: keyof typeof rareSets };

type Glyphs = typeof MaterialIcons;

/** Each of these brings a font and a table of names along, so it is loaded when its first icon is drawn. */
const rareSets = {
  'material-community': () => import('@expo/vector-icons/MaterialCommunityIcons'),
  ionicon: () => import('@expo/vector-icons/Ionicons'),
  feather: () => import('@expo/vector-icons/Feather'),
  'font-awesome-5': () => import('@expo/vector-icons/FontAwesome5'),
  antdesign: () => import('@expo/vector-icons/AntDesign'),
};

let loadedSets: Partial<Record<IconSet, Glyphs>> = { material: MaterialIcons };

export type IconProps = IconChoice & { size?: number; color?: string; style?: StyleProp<ViewStyle> };

export function Icon({ name, set = 'material', size = 24, color = ApplicationTheme.grey, style }: IconProps) {
  const [sets, show] = useState(loadedSets);
  const Glyph = sets[set];
  useEffect(() => {
    if (Glyph || set === 'material') return;
    let drawn = true;
    rareSets[set]().then(
      (file) => {
        loadedSets = { ...loadedSets, [set]: file.default as unknown as Glyphs };
        if (drawn) show(loadedSets);
      },
      () => {}, // offline in a browser: the place of the icon stays empty
    );
    return () => {
      drawn = false;
    };
  }, [Glyph, set]);

  // The box keeps its size while the font is being loaded, so that nothing jumps.
  return (
    <View aria-hidden style={[{ minWidth: size, height: size, alignItems: 'center', justifyContent: 'center' }, style]}>
      {Glyph && <Glyph name={(set === 'ionicon' ? name.replace(/^md-/, '') : name) as IconName} size={size} color={color} />}
    </View>
  );
}
