const { testEnvironment } = require('jest-expo/ios/jest-preset');

/** For tests of a clock change, on a phone that is elsewhere: `@jest-environment ./tests/unit/inZone.js`, `@zone America/New_York`. */
module.exports = class extends require(testEnvironment) {
  constructor(config, context) {
    const before = process.env.TZ;
    process.env.TZ = context.docblockPragmas.zone;
    super(config, context);
    this.restoreZone = () => {
      if (before === undefined) delete process.env.TZ;
      else process.env.TZ = before;
    };
  }

  async teardown() {
    this.restoreZone();
    await super.teardown();
  }
};
