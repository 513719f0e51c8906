const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

const NAME = 'PrivacyPolicyActivity';
const RATIONALE = 'androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE';
const named = (name) => ({ $: { 'android:name': name } });

const source = (id, url) => `package ${id};

import android.app.Activity;
import android.content.Intent;
import android.net.Uri;
import android.os.Bundle;

public class ${NAME} extends Activity {
  @Override
  protected void onCreate(Bundle state) {
    super.onCreate(state);
    startActivity(new Intent(Intent.ACTION_VIEW, Uri.parse("${url}")));
    finish();
  }
}
`;

/**
 * Health Connect has a link to the app's privacy policy, which its own plugin leads to the app's first page. Listed before
 * that plugin, as the last one listed is the first to change the manifest.
 */
module.exports = (config, { url }) => {
  const withActivity = withDangerousMod(config, [
    'android',
    (mod) => {
      const id = mod.android.package;
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/java', ...id.split('.'));
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, `${NAME}.java`), source(id, url));
      return mod;
    },
  ]);
  return withAndroidManifest(withActivity, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    const main = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const isRationale = ({ action = [] }) => action.some(({ $ }) => $['android:name'] === RATIONALE);
    main['intent-filter'] = main['intent-filter'].filter((filter) => !isRationale(filter));
    // From Android 14 on.
    const alias = application['activity-alias'].find(({ $ }) => $['android:name'] === 'ViewPermissionUsageActivity');
    alias.$['android:targetActivity'] = `.${NAME}`;
    application.activity = application.activity.filter(({ $ }) => $['android:name'] !== `.${NAME}`);
    application.activity.push({
      $: {
        'android:name': `.${NAME}`,
        'android:exported': 'true',
        'android:theme': '@android:style/Theme.NoDisplay',
      },
      'intent-filter': [{ action: [named(RATIONALE)] }],
    });
    return mod;
  });
};
