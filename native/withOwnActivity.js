const { withMainActivity } = require('expo/config-plugins');

const imports = 'import android.os.Build\nimport android.os.Bundle\n';
const withImports = `import android.content.Intent
import android.content.res.Configuration
${imports}import android.view.WindowInsetsController
`;

const create = '    super.onCreate(null)\n  }\n';
const withMethods = `    // When Android brings the app back, it repeats the link or notification that once opened it.
    val isBack = savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isBack) setIntent(Intent(Intent.ACTION_MAIN))
${create}
  // Where Android had ended the app, this comes before its JavaScript runs, which looks for the link here later.
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  // The phone's buttons lie on the app's pages. By themselves they keep the look that the phone had as the app started.
  override fun onConfigurationChanged(newConfig: Configuration) {
    super.onConfigurationChanged(newConfig)
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.R) {
      val night = resources.configuration.uiMode and Configuration.UI_MODE_NIGHT_MASK
      val light = WindowInsetsController.APPEARANCE_LIGHT_NAVIGATION_BARS
      window.insetsController?.setSystemBarsAppearance(if (night == Configuration.UI_MODE_NIGHT_YES) 0 else light, light)
    }
  }
`;

/**
 * What React Native leaves out on Android: it loses some links, and follows others again days later; and the phone's buttons
 * stay white below dark pages.
 */
module.exports = (config) =>
  withMainActivity(config, ({ modResults, ...mod }) => {
    let { contents } = modResults;
    if (!contents.includes('setIntent(intent)')) {
      if (![imports, create].every((place) => contents.includes(place)))
        throw new Error('The template of MainActivity has changed');
      contents = contents.replace(imports, withImports).replace(create, withMethods);
    }
    return { ...mod, modResults: { ...modResults, contents } };
  });
