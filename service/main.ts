import { startService } from '.';

const port = Number(process.env.PORT ?? 4000);

startService({ port, scheme: process.env.DEEPLINK_URL_SCHEME }).then(
  ({ url }) => console.log(`Training service: ${url}`),
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. Choose another one with PORT.` : error.message);
    process.exit(1);
  },
);
