namespace Tavrel.Game.Core.State;

public enum HeroValue { Gold, HP, LVL, Experience, Radiation, Hunger, Water, Energy, Points, Reanimator }
