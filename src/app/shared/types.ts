/** Forms that the records of several features share. */

export type Day = string; // "YYYY-MM-DD", a calendar day

export type GmtText = string; // "October 15, 2021 3:41:16 PM", GMT

export type GmtMinuteText = string; // "March 14th, 2024, 7:05 pm", GMT

export type Unix = number; // whole seconds

export type Shown = string; // text ready to show, never parsed

export type Colour = string; // "#0DCC8A"

export type Glyph = string; // name of a glyph of the client's icon font, see "Demo data"

export type Flag = boolean | 0 | 1; // tested for truth only; the local service sends true or false

export type BatchResult<T = number> = { successful: T[]; errors: { message: string }[] };

export type MediaItem = {
  id: number;
  type: 'IMAGE' | 'VIDEO' | 'EXTERNAL_URL' | 'EMBED_LINK'; // EXTERNAL_URL: outside address, such as a GIF
  mediaUrl: string;
  mediaKey: string; // ends in "gif" (lower case): animated, drawn in place
  thumbnailUrl: string | null; // poster of a video
  thumbnailKey: string | null; // set: previews show thumbnailUrl instead of mediaUrl
  title: string; // caption, may be ""
};

export type UserSummary = {
  // every list of users
  id: number;
  first: string;
  last: string;
  name?: string; // when sent, shown and searched instead of first and last: leave it out
  pic: string;
  gradientColors: Colour[];
  admin: 0 | 1; // must be there: the journal lists only users with exactly 0 as athletes
};

export type FlatUser = {
  // a user flattened into a record of his
  userId: number;
  userName: string;
  userFirstName: string;
  userLastName: string; // userName: "First Last"
  userPic: string;
  userGradientColors: Colour[];
};

export type AccountGroup = { id: number; name: string };

export type SupportRequest = { subject: string; body: string; page: string };
