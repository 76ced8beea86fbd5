import { useState } from 'preact/hooks';
import * as Log from '../../../core/Log.ts';
import * as Settings from '../../../core/Settings.ts';
import * as Util from '../../../core/Util/index.ts';
import { openWebPage } from '../pages.ts';
import { AskPage, Link, Press } from '../pieces.tsx';
import css from './GDPRConsent.module.css';

/** The maker's policy has changed. The app around the game hears that the player agrees. */
export function GDPRConsent() {
  const accept = () => {
    track('accept');
    acceptPrivacyPolicy();
    Util.closeApp();
  };
  return (
    <AskPage title="Privacy Policy" picture="policy_page.png">
      <p>
        By clicking ACCEPT,
        <br />
        you agree to our updated
        <br />
        <PageLink page="privacy">privacy policy</PageLink> &amp;{' '}
        <PageLink page="terms-of-service">Terms of service</PageLink>
      </p>
      <Press name="accept" class={css.accept} onTap={accept}>
        Yes, I Accept
      </Press>
    </AskPage>
  );
}

function PageLink({ page, children }: { page: string; children: string }) {
  const open = () => {
    track('learn_more');
    openWebPage(`${Settings.get().policyUrl}/${page}`);
  };
  return (
    <Link name={page} class={css.link} onTap={open}>
      {children}
    </Link>
  );
}

async function acceptPrivacyPolicy(): Promise<void> {
  Log.d(`Accept privacy policy ${await Util.makeNativeCall('acceptPrivacyPolicy')}.`);
}

function track(what: string): void {
  Util.sendTracking('dialog', '', '', 'ccpa_all', what);
}

/** The same in the game's place. */
export function PrivacyApp() {
  useState(() => track('view'));
  return <GDPRConsent />;
}
