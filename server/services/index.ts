export * as user from './user.ts';
