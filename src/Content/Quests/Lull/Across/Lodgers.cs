namespace Tavrel.Content.Quests;

/// <summary>Some who have settled beside a find. They are half asleep: whoever comes low doesn't wake them.</summary>
internal sealed class Lodgers : Component
{
    private const float Notices = 4.5f, SeenWithin = 10, Apart = 1.6f;

    public Breed Breed;
    public int Count = 1;

    /// <summary>What the hero thinks when he sees them.</summary>
    public string Words = "";

    /// <summary>They lie there; others only have their minds elsewhere.</summary>
    public bool AreAsleep;

    protected override void Started()
    {
        var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Atlas.IslandOf(Scenes.Active));
        for (int i = 0; i < Count; i++)
        {
            if (!NavQuery.Nearest(Position + new Vector3(i * Apart, 0, 0), 3, out var place)) continue;
            var one = Visitors.Put(Bestiary.Key(Breed, tier), place, Notices);
            if (AreAsleep) one.Object.Add<Dozes>();
        }
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, Position) > SeenWithin) return;
        Status.Instance?.AddQuestMessage(Words);
        Enabled = false;
    }
}
