const { withMainActivity } = require('expo/config-plugins');

const imports = 'import android.os.Build\n';
const create = '    super.onCreate(null)\n  }\n';
const withLinks = `    // When Android brings the app back, it repeats the link or notification that once opened it.
    val isBack = savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isBack) setIntent(Intent(Intent.ACTION_MAIN))
${create}
  // Where Android had ended the app, this comes before its JavaScript runs, which looks for the link here later.
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Has Android open each link, and only once: React Native alone loses some, and follows others again days later. */
module.exports = (config) =>
  withMainActivity(config, ({ modResults, ...mod }) => {
    let { contents } = modResults;
    if (!contents.includes('setIntent(intent)')) {
      if (![imports, create].every((place) => contents.includes(place)))
        throw new Error('The template of MainActivity has changed');
      contents = contents.replace(imports, `import android.content.Intent\n${imports}`).replace(create, withLinks);
    }
    return { ...mod, modResults: { ...modResults, contents } };
  });
