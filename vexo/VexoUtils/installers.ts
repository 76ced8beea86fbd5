import { makePlatformCall } from './calls.ts';

/** Some makers and carriers put them on their Androids: they install a game without its page in the store. */
const apps = `
  com.dti.amx com.dti.att com.dti.attmx com.dti.blu com.dti.bmobile com.dti.bouygues com.dti.cricket com.dti.gateway
  com.dti.gionee com.dti.intex com.dti.itel com.dti.karbonn com.dti.lava com.dti.lenovo com.dti.lenovo.tablet
  com.dti.maxwest com.dti.medion com.dti.millicom com.dti.myPhone com.dti.hmdglobal com.dti.positivo com.dti.xw
  com.jio.mobileservices com.dti.samsung com.dti.sliide com.dti.telefonica com.dti.tim com.dti.tracfone
  com.dti.transsion com.dti.uscc com.dti.unimax com.LogiaGroup.LogiaDeck com.LogiaGroup.LogiaDeck com.dti.zte`;

/** Whether one of them is there. */
export async function areAnyAppsInstalled(): Promise<boolean> {
  const listOfApps = apps.trim().split(/\s+/).join('^');
  return (await makePlatformCall('areAnyOfTheAppsAvailable', { listOfApps })) === true;
}
