import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { easeOutBack } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as LLPCountryData from '../../../game/model/LLPCountryData.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';

type CountryStatus = 'completed' | 'current' | 'locked';

/** A card with the space above it, in units of the design's height. */
const ROW = 310;

/** Countries are numbered from 1. */
export function statusOf(country: number): CountryStatus {
  const current = LLPController.getCurrentLevelCountry();
  if (country < current || GameController.isContentOver()) return 'completed';
  return country === current ? 'current' : 'locked';
}

export class ProgressionViewState extends Owner {
  /** The current country is the fourth card from below, if there are as many. */
  readonly scroll = new ScrollController(
    Positioning.getDefaultHeightDim(Math.max(0, LLPController.getCurrentLevelCountry() - 4) * ROW),
  );
  private readonly entry = this.controller(420);
  readonly backButton = moves({ scale: () => easeOutBack(this.entry.value) });

  constructor() {
    super();
    this.own(() => this.scroll.dispose());
    this.own(navigation.onBack(goBack));
    this.after(300, () => this.entry.forward());
    this.scroll.onMoved((towards) => track('scroll', towards === 'begin' ? 'down' : 'up'));
  }
}

/** In pixels. Below the first card there is room for the button, and above the last one perhaps for a word. */
export function rowLength(index: number): number {
  if (index === LLPCountryData.getTotalCountries()) return Positioning.getDefaultHeightDim(600);
  return Positioning.getDefaultHeightDim(index === 0 ? ROW + 500 : ROW);
}

export function goBack(): void {
  navigation.pop();
  track('back');
}

export function trackCard(country: number): void {
  track('country_card', statusOf(country), String(country));
}

function track(action: string, genus = '', species = ''): void {
  TrackUtil.sendDialogTracking('minimap', action, genus, species);
}
