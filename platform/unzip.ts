// Whoever imports the package itself later, in one piece, gets four times as much.
export { unzipSync as unzip } from 'fflate';
