/** Text from outside, safe between tags and in quoted attributes. */
export const escaped = (text: string): string =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A page of the sandbox in the app's colours. The body is markup: escape what comes from outside. */
export const page = (title: string, body: string): string => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <link rel="icon" href="data:," />
    <title>${escaped(title)}</title>
    <style>
      :root { color: #34495e; background: #f4f6f8; font: 15px/1.4 'Noto Sans', system-ui, sans-serif; }
      * { box-sizing: border-box; }
      body { min-height: 100vh; margin: 0; }
      header { background: #ff9a00; }
      header svg { display: block; }
      .logo { width: 150px; margin: auto; padding-top: 28px; }
      .wave { width: 100%; height: 40px; }
      main { max-width: 592px; margin: auto; padding: 8px 16px 32px; }
      h1 { margin: 0; font-size: 1.333rem; }
      p { margin: 4px 0 16px; color: #5f6d7e; }
      button { display: block; width: 100%; min-height: 50px; margin-bottom: 8px; padding: 10px 16px; color: inherit;
        background: #fff; border: 0; border-radius: 8px; box-shadow: 0 2px 15px rgb(52 73 94 / 10%); font: inherit;
        text-align: start; cursor: pointer; }
      button:hover, button:focus-visible { outline: 2px solid #ff6d00; }
      button strong, button span { display: block; }
      button span { color: #5f6d7e; font-size: 0.8667rem; }
      button.first { margin-bottom: 24px; color: #fff; background: #f26200; }
      button.first span { color: inherit; }
      button.quiet { color: #5f6d7e; background: none; box-shadow: none; text-align: center; }
      code { overflow-wrap: anywhere; }
    </style>
  </head>
  <body>
    <header>
      <svg class="logo" viewBox="-5 -4 242 104" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round" stroke-linejoin="round" aria-label="pelm" role="img">
        <path d="M13 46V90M13 46a21 21 0 1 0 42 0a21 21 0 1 0-42 0M74 48h41.5a21 21 0 1 0-6.5 13.5M135 6V66M157 67V42.5a17 17 0 0 1 34 0V67M191 42.5a17 17 0 0 1 34 0V67" />
      </svg>
      <svg class="wave" viewBox="0 0 390 40" preserveAspectRatio="none" aria-hidden="true">
        <path fill="#f4f6f8" d="M0 30C70 0 130 4 200 20S330 38 390 12V41H0z" />
      </svg>
    </header>
    <main>${body}</main>
  </body>
</html>
`;
