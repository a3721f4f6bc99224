namespace Tavrel.Content.Quests;

/// <summary>Some who stand between the hero and a step, each at his post. He may fight them, or get past them behind their backs.</summary>
internal sealed class Sentries : Component
{
    private const float SeenWithin = 24;

    public (Breed Breed, float X, float Z, float Turn)[] Posts = [];

    /// <summary>A term: what the hero thinks when he sees them.</summary>
    public string Words = "";

    protected override void Started()
    {
        var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Atlas.IslandOf(Scenes.Active));
        foreach (var (breed, x, z, turn) in Posts)
            if (NavQuery.Nearest(new(x, 0, z), 3, out var place)) Visitors.Put(Bestiary.Key(breed, tier), place, turn: turn);
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, Position) > SeenWithin) return;
        Status.Instance?.AddQuestMessage(Words);
        Enabled = false;
    }
}
