// Without this such a list can't be scrolled, and looks for its scroll view twenty times a second for as long as the page lives.
export { VirtualizedListContextResetter as OutsideLists } from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext';
