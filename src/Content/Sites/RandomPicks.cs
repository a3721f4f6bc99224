namespace Tavrel.Content.Sites;

/// <summary>A place is set by dice of its own, so that it looks the same on every visit.</summary>
internal static class RandomPicks
{
    public static float Between(this Random random, float from, float to) => float.Lerp(from, to, random.NextSingle());

    public static T OneOf<T>(this Random random, T[] kinds) => kinds[random.Next(kinds.Length)];
}
