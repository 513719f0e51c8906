const switches = [
  'wearables',
  'body-heat-maps',
  'habit-tracking',
  'delete-account',
  'journal-comments',
  'ios-background-wearable-sync',
];

/** Settings of an app that talks to the local service at this address, with every feature on. */
export function localSettings(service) {
  return {
    API_URL: service,
    SOCKET_API_URL: service,
    WEBSITE_URL: service,
    GIPHY_API_URL: service,
    GIPHY_API_KEY: 'local-key',
    CLIENT_ID: 'local-client',
    CLIENT_SECRET: 'local-secret',
    DEVELOPMENT_FLAGS: JSON.stringify({
      ...Object.fromEntries(switches.map((name) => [name, true])),
      'ping-server-url': `${service}ping`,
    }),
  };
}
