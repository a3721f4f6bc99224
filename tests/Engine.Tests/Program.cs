using Tavrel.Engine.Tests.Storage;

// The tests start this program as the game that they kill.
if (args is ["save", var folder]) KilledWhileSaving.SaveForever(folder);
