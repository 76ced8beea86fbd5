/**
 * What the package has to do with its quest centre. There are two: one looks as it is built here, for each game in its
 * colours (V1), the other as the servers describe it (V2).
 */

export * from './common.ts';
export * from './look.ts';
export * from './opening.ts';
