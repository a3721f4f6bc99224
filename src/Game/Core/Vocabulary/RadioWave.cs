namespace Tavrel.Inventory;

/// <summary>What a radio message is about. The number is the place of its flag in the stored text, counted from 1.</summary>
public enum RadioWave { Trader = 1, Adventure, Humanitarian, CarAccident, PlaneCrash, BunkerPassword, Raider }
