/*
 * Names the parts of a day, with None as the default before one is set.
 */
namespace Tavrel.Game.Weather;

public enum DayStages { None, Dawn, Day, Dusk, Night }
