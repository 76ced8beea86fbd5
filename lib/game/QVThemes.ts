/** The pictures of the theme in use; there is one. */
export { type PictureName, url } from '../../platform/pictures.ts';
