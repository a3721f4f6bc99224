/*
 * Names the hero's value that a HeroValueChange report is about.
 */
namespace Tavrel.Game.Core;

public enum HeroValue { Gold, HP, LVL, Experience, Radiation, Hunger, Water, Energy, Points, Reanimator }
