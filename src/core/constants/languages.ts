/**
 * Describes the fixed list of languages on offer, which is plain data shown in array order. Rows
 * are told apart by `code` alone: two share the name "English", and nine share the country IN, so
 * neither a name nor a flag identifies a language.
 */
export interface Language {
  /**
   * Unique in the list. `en_UK` has an underscore and isn't a well-formed language tag, so `Intl`
   * would throw a RangeError if given it as it stands.
   */
  code: string;
  /** In the language itself. */
  name: string;
  /**
   * For the two English rows this holds the country, "US" or "UK", as their names are the same.
   */
  englishName: string;
  /** The country whose flag stands beside it. */
  country: string;
}

/** The languages that a user can choose, in the order in which they are offered. */
export const languages: Language[] = [
  { code: 'en', name: 'English', englishName: 'US', country: 'US' },
  { code: 'en_UK', name: 'English', englishName: 'UK', country: 'UK' },
  { code: 'hi', name: 'हिन्दी', englishName: 'Hindi', country: 'IN' },
  { code: 'mr', name: 'मराठी', englishName: 'Marathi', country: 'IN' },
  { code: 'pa', name: 'ਪੰਜਾਬੀ', englishName: 'Punjabi', country: 'IN' },
  { code: 'gu', name: 'ગુજરાતી', englishName: 'Gujarati', country: 'IN' },
  { code: 'ta', name: 'தமிழ்', englishName: 'Tamil', country: 'IN' },
  { code: 'te', name: 'తెలుగు', englishName: 'Telugu', country: 'IN' },
  { code: 'ml', name: 'മലയാളം', englishName: 'Malayalam', country: 'IN' },
  { code: 'kn', name: 'ಕನ್ನಡ', englishName: 'Kannada', country: 'IN' },
  { code: 'bn', name: 'বাংলা', englishName: 'Bangla', country: 'IN' },
  { code: 'zh', name: '中文 (简体)', englishName: 'Chinese (Simplified)', country: 'CN' },
  { code: 'ms', name: 'Melayu', englishName: 'Malay', country: 'MY' },
  { code: 'id', name: 'Bahasa', englishName: 'Indonesia', country: 'ID' },
  { code: 'fil', name: 'Filipino', englishName: 'Filipino', country: 'PH' },
  { code: 'fr', name: 'Français', englishName: 'French', country: 'FR' },
  { code: 'ru', name: 'русский', englishName: 'Russian', country: 'RU' },
  { code: 'de', name: 'Deutsch', englishName: 'German', country: 'DE' },
  { code: 'es', name: 'Española', englishName: 'Spanish', country: 'ES' },
];
