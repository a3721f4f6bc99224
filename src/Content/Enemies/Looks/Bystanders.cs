namespace Tavrel.Content.Enemies;

/// <summary>Those of the late shift who only wait there. Neighbours differ in how they look, in what they do meanwhile, and in how fast they do it.</summary>
internal static class Bystanders
{
    /// <summary>What they do on a chair, with what in the right hand. Whoever holds his own arm lacks the left one.</summary>
    private static readonly (Clip Clip, Model? Holds)[] seated =
    [
        (Waiting.Dozing, null), (Waiting.Reading, HandProps.Newspaper), (Waiting.Minding, HandProps.OwnArm), (Waiting.Comparing, HandProps.Ticket),
        (Waiting.Brooding, null), (Waiting.Drumming, null),
    ];

    /// <param name="who">His name in <see cref="Cast"/>.</param>
    /// <param name="number">His place among those who wait here.</param>
    public static Creature Sits(this Site site, string who, int number, float x, float z, float turn)
    {
        var (clip, holds) = seated[number % seated.Length];
        var body = Put(site, who, number, x, z, turn, clip, holds);
        if (holds == HandProps.OwnArm) body.Lose(Bone.ArmL);
        return body;
    }

    /// <param name="who">His name in <see cref="Cast"/>.</param>
    /// <param name="number">His place among those who wait here.</param>
    public static Creature Queues(this Site site, string who, int number, float x, float z, float turn) =>
        Put(site, who, number, x, z, turn, Waiting.Standing[number % Waiting.Standing.Length]);

    private static Creature Put(Site site, string who, int number, float x, float z, float turn, Clip clip, Model? holds = null)
    {
        var body = site.Put(Catalogue.Find<CreatureModel>($"Models/{who}")!, x, z, turn, clip, holds);
        body.Object.Need<ClipPlayer>().Speed = 0.85f + number * 0.13f % 0.3f;
        return body;
    }
}
