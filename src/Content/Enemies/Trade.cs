namespace Tavrel.Content.Enemies;

/// <summary>What a walker turns up for.</summary>
public enum Trade { Woodcutter, Miner, Storeman, Patient, Clerk, Bather }
