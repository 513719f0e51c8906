/** Time zones by offset. If a place isn't named by its zone, its name follows. */
const zones = `
GMT-11:00 Pacific/Midway=Midway Island/Samoa
GMT-10:00 Pacific/Honolulu=Hawaii
GMT-09:00 America/Anchorage=Alaska
GMT-08:00 America/Los_Angeles=Pacific Time (US & Canada), America/Tijuana
GMT-07:00 America/Phoenix=Arizona, America/Denver=Mountain Time (US & Canada), America/Chihuahua, America/Mazatlan
GMT-06:00 America/Mexico_City, America/Monterrey, Canada/Saskatchewan, America/Chicago=Central Time (US & Canada)
GMT-05:00 America/New_York=Eastern Time (US & Canada), US/East-Indiana=Indiana (East), America/Bogota, America/Lima
GMT-04:30 America/Caracas
GMT-04:00 Canada/Atlantic=Atlantic Time (Canada), America/La_Paz, America/Santiago
GMT-03:30 Canada/Newfoundland
GMT-03:00 America/Buenos_Aires, Greenland
GMT-02:00 Atlantic/Stanley
GMT-01:00 Atlantic/Azores, Atlantic/Cape_Verde=Cape Verde Is.
GMT Africa/Casablanca, Europe/Dublin, Europe/Lisbon, Europe/London, Africa/Monrovia
GMT+01:00 Europe/Amsterdam, Europe/Belgrade, Europe/Berlin, Europe/Bratislava, Europe/Brussels, Europe/Budapest, Europe/Copenhagen, Europe/Ljubljana, Europe/Madrid, Europe/Paris, Europe/Prague, Europe/Rome, Europe/Sarajevo, Europe/Skopje, Europe/Stockholm, Europe/Vienna, Europe/Warsaw, Europe/Zagreb
GMT+02:00 Europe/Athens, Europe/Bucharest, Africa/Cairo, Africa/Harare, Europe/Helsinki, Europe/Istanbul, Asia/Jerusalem, Europe/Kiev=Kyiv, Europe/Minsk, Europe/Riga, Europe/Sofia, Europe/Tallinn, Europe/Vilnius
GMT+03:00 Asia/Baghdad, Asia/Kuwait, Africa/Nairobi, Asia/Riyadh
GMT+03:30 Asia/Tehran
GMT+04:00 Europe/Moscow, Asia/Baku, Europe/Volgograd, Asia/Muscat, Asia/Tbilisi, Asia/Yerevan
GMT+04:30 Asia/Kabul
GMT+05:00 Asia/Karachi, Asia/Tashkent
GMT+05:30 Asia/Kolkata
GMT+05:45 Asia/Kathmandu
GMT+06:00 Asia/Yekaterinburg=Ekaterinburg, Asia/Almaty, Asia/Dhaka
GMT+07:00 Asia/Novosibirsk, Asia/Bangkok, Asia/Jakarta
GMT+08:00 Asia/Krasnoyarsk, Asia/Chongqing, Asia/Hong_Kong, Asia/Kuala_Lumpur, Australia/Perth, Asia/Singapore, Asia/Taipei, Asia/Ulaanbaatar=Ulaan Bataar, Asia/Urumqi
GMT+09:00 Asia/Irkutsk, Asia/Seoul, Asia/Tokyo
GMT+09:30 Australia/Adelaide, Australia/Darwin
GMT+10:00 Asia/Yakutsk, Australia/Brisbane, Australia/Canberra, Pacific/Guam, Australia/Hobart, Australia/Melbourne, Pacific/Port_Moresby, Australia/Sydney
GMT+11:00 Asia/Vladivostok
GMT+12:00 Asia/Magadan, Pacific/Auckland, Pacific/Fiji
`;

const place = (id: string) => id.slice(id.lastIndexOf('/') + 1).replaceAll('_', ' ');

/** The zones to choose from, with their usual offset. */
export const timeZoneLabels = zones
  .trim()
  .split('\n')
  .flatMap((line) => {
    const end = line.indexOf(' ');
    return line
      .slice(end + 1)
      .split(', ')
      .map((zone) => {
        const [id = '', name = place(id)] = zone.split('=');
        return { value: id, label: `(${line.slice(0, end)}) ${name}`, shortLabel: id };
      });
  });
