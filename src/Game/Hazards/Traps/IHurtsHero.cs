namespace Tavrel.Game.Hazards;

/// <summary>Something whose volume hurts the hero, always or at times.</summary>
internal interface IHurtsHero
{
    private const float Girth = 0.3f, KneeHeight = 0.5f;

    [ThreadStatic] private static List<Collider>? there;

    /// <summary>Whoever walks in now is hurt at once.</summary>
    bool IsArmed { get; }

    /// <summary>Whether somebody who stood at that place would be hurt.</summary>
    static bool IsArmedAt(Vector3 place)
    {
        (there ??= []).Clear();
        PhysicsQuery.Overlap(place + Vector3.UnitY * KneeHeight, Girth, there);
        foreach (var volume in there)
            if (volume.Object.Get<IHurtsHero>() is { IsArmed: true }) return true;
        return false;
    }
}
