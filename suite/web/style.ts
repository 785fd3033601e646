/**
 * Lays out the pages as a dark header above a row of navigation and content, in one string of CSS.
 * A card placed directly in the body stands alone instead: its longer selector outranks the plain
 * card rule, so it is centred, 380px wide in a 412px window and never over 560px. Up to 700px the
 * navigation disappears and the content takes the full width. The zero minimum width lets the
 * content shrink, so long lines wrap in it.
 */
export const style = `
* { box-sizing: border-box; }
body { margin: 0; background: #f4f3f8; color: #2b2735; font: 16px/1.5 system-ui, sans-serif; }
header { display: flex; justify-content: space-between; align-items: center; padding: 14px 24px; background: #2c1f47; color: #fff; }
header strong { margin-right: 12px; font-size: 18px; }
header span { opacity: .75; }
header a { padding: 8px 14px; border: 1px solid #ffffff55; border-radius: 8px; color: #fff; text-decoration: none; }
.columns { display: flex; align-items: flex-start; }
nav { flex: none; width: 220px; padding: 16px 12px; }
nav a { display: block; padding: 9px 12px; border-radius: 8px; color: inherit; text-decoration: none; }
nav a[aria-current] { background: #e2dcf0; font-weight: 600; }
main { flex: 1; min-width: 0; padding: 8px 24px 32px 12px; }
h1 { margin: 16px 0; font-size: 26px; }
h2 { margin: 0 0 12px; font-size: 16px; }
.card { margin: 0 0 16px; padding: 20px; border-radius: 14px; background: #fff; box-shadow: 0 1px 3px #2c1f4722; }
body > .card { width: calc(100% - 32px); max-width: 560px; margin: 15vh auto; padding: 32px; text-align: center; }
.buttons { display: flex; flex-wrap: wrap; gap: 10px; }
button { min-height: 44px; padding: 0 16px; border: 1px solid #d8d2e6; border-radius: 10px; background: #fff; color: #2c1f47; font: inherit; font-weight: 500; cursor: pointer; }
button:hover { background: #f4f1fa; }
button:disabled { background: #2c1f47; color: #fff; cursor: default; }
pre { margin: 0; white-space: pre-wrap; color: #6b6580; }
@media (max-width: 700px) { nav { display: none; } main { padding: 8px 16px 32px; } }
`;
