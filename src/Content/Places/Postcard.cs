namespace Tavrel.Content.Places;

/// <summary>
/// How a place is photographed for the loading screen and the map: <c>bench postcards [scene]</c> writes the picture beside its code.
/// </summary>
/// <param name="Turn">Degrees from the game's own view; cut-away walls allow about 25.</param>
/// <param name="Distance">1 shows about 18 metres across.</param>
internal sealed record Postcard(float X, float Z, float Hour = 17.3f, float Turn = 0, float Distance = 1);
