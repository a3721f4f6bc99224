namespace Tavrel.Content.Quests;

/// <summary>Anything that a quest builds at a spot by itself: an animal, a body, a cut scene.</summary>
internal sealed class QuestExtra(QuestStory story, Spot spot, Func<Vector3, SceneObject> make) : Staged(story, spot)
{
    private SceneObject? made;

    public string[] Sends { get; init; } = [];

    public override void Put()
    {
        if (made == null && Spot.Find() is { } place) made = make(place);
    }

    public override void Retire()
    {
        if (Vanishes) made.OrNone()?.Destroy();
    }
}

/// <summary>A message to the scene's scripts, sent once in each visit while its step is active. So a restart doesn't lose what it began.</summary>
internal sealed class QuestCue(QuestStory story, Spot spot, string message) : Staged(story, spot)
{
    /// <summary>Marks the message as sent, and goes with the scene.</summary>
    private SceneObject? sent;

    public override void Put()
    {
        if (sent != null) return;
        sent = new SceneObject("Cue " + message);
        QuestBus.Send(this, message);
    }
}

/// <summary>Something with a window of its own, which takes the parts. The window tells the quest.</summary>
/// <param name="make">Builds it at its spot, or finds what a script has built.</param>
internal sealed class QuestMachine(QuestStory story, string name, Spot spot, Func<Vector3, SceneObject?> make) : QuestThing(story, name, spot)
{
    /// <summary>What is seen of it while it can't be mended yet; none for what a script builds.</summary>
    public Model? Broken { get; init; }

    protected override SceneObject? Make() => Spot.Find() is { } place ? make(place) : null;

    protected override SceneObject? MakeAhead(Vector3 place)
    {
        if (Broken == null) return null;
        var machine = new SceneObject(Key + ", broken") { LocalPosition = place };
        machine.Stand(Broken, default, Spot.Turn);
        return machine;
    }

    protected override void OnUse() { }
}
