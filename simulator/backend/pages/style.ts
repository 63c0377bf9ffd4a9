export const fontWeights = [400, 600, 700, 800] as const;

/** The look of the app's own screens: its colours, letter sizes, fields and buttons. */
export const style = `
${fontWeights
  .map(
    (weight) =>
      `@font-face { font-family: Montserrat; font-weight: ${weight}; font-display: fallback; src: url("/pages/fonts/${weight}.woff2") format("woff2"); }`,
  )
  .join('\n')}
:root { color-scheme: dark; --ground: #1d1d1b; --band: #272727; --panel: #2a2a2a; --line: #6b6b6b; --mint: #00c7b1; --text: #fff; --soft: #dedede; }
* { box-sizing: border-box; }
body { margin: 0; background: var(--ground); color: var(--text); font: 400 14px/1.5 Montserrat, system-ui, sans-serif; -webkit-text-size-adjust: 100%; }
h1 { margin: 0; min-height: 70px; padding: 12px 27px; display: grid; place-items: center; background: var(--band); box-shadow: 0 2px 6px rgb(0 0 0 / 35%); font-size: 18px; font-weight: 800; line-height: 1.3; letter-spacing: -.5px; text-align: center; text-transform: uppercase; text-wrap: balance; overflow-wrap: anywhere; }
h1.unseen { position: absolute; width: 1px; height: 1px; min-height: 0; padding: 0; overflow: hidden; clip-path: inset(50%); }
main { max-width: 480px; margin: 0 auto; padding: 28px 28px 48px; }
main.message { min-height: 100vh; display: flex; flex-direction: column; justify-content: center; text-align: center; }
.message h1 { display: block; min-height: 0; padding: 0; margin-bottom: 12px; background: none; box-shadow: none; font-size: 24px; text-transform: none; }
.message .button { margin-top: 20px; }
h2 { font-size: 14px; font-weight: 700; margin: 28px 0 6px; }
p { margin: 0 0 12px; color: var(--soft); text-wrap: pretty; }
a { color: var(--text); font-weight: 600; text-decoration-color: var(--line); text-underline-offset: 4px; }
article, details { background: var(--panel); border-radius: 8px; padding: 16px; margin: 12px 0; }
article h2 { margin: 0 0 6px; }
article p { margin: 0; }
article a { display: inline-block; padding: 14px 0 10px; margin-bottom: -8px; }
details { padding: 0; }
details p { margin: 0; padding: 0 16px 16px; }
summary { cursor: pointer; font-weight: 600; padding: 14px 16px; min-height: 50px; display: flex; align-items: center; justify-content: space-between; gap: 16px; list-style: none; }
summary::-webkit-details-marker { display: none; }
summary::after { content: ""; flex: none; width: 8px; height: 8px; margin: -4px 4px 0 0; border: solid var(--mint); border-width: 0 2px 2px 0; transform: rotate(45deg); }
[open] > summary::after { margin-top: 4px; transform: rotate(225deg); }
form { display: grid; gap: 20px; }
p + form { margin-top: 24px; }
label { display: grid; gap: 12px; }
label:not(.check) > span { font-size: 12px; font-weight: 700; line-height: 14px; letter-spacing: 1px; text-transform: uppercase; }
label.check { grid-template-columns: 29px 1fr; align-items: center; }
small { color: var(--soft); font-size: 12px; }
input, textarea { color-scheme: light; font: 600 14px/18px Montserrat, system-ui, sans-serif; color: var(--ground); background: #fff; border: 0; border-radius: 8px; padding: 14px 17px; width: 100%; min-height: 50px; }
textarea { display: block; resize: vertical; }
[type=checkbox] { appearance: none; margin: 0; padding: 0; width: 29px; height: 29px; min-height: 0; display: grid; place-items: center; background: none; border: 2px solid var(--line); border-radius: 6px; }
[type=checkbox]:checked { background: var(--mint); border-color: var(--mint); }
[type=checkbox]:checked::after { content: ""; width: 7px; height: 13px; margin-top: -3px; border: solid var(--ground); border-width: 0 3px 3px 0; transform: rotate(45deg); }
button, .button { font: 700 14px/17px Montserrat, system-ui, sans-serif; letter-spacing: 1px; text-transform: uppercase; text-decoration: none; color: var(--ground); background: linear-gradient(130deg, #e48318 10%, #eeb300 85%); border: 0; border-radius: 8px; min-height: 50px; padding: 8px 12px; display: flex; align-items: center; justify-content: center; text-align: center; width: 100%; cursor: pointer; }
button:active, .button:active { opacity: .6; }
:focus-visible { outline: 2px solid var(--mint); outline-offset: 2px; }
p + .button { margin-top: 24px; }
.below { display: block; width: max-content; max-width: 100%; margin: 12px auto 0; padding: 12px; font-size: 12px; }
.points { font-size: 48px; font-weight: 800; color: var(--mint); line-height: 1.2; }
.error { margin: 0; color: #ffb3ab; font-weight: 600; }
`;
