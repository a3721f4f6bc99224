namespace Tavrel.Game.Building;

/// <summary>The sign that the hero has stuck on a box at home.</summary>
public sealed record BoxStickerData(int styleID, int stickerID);
