export const oneLine = (text = '') => text.replace(/[\r\n]+/g, ' ');
