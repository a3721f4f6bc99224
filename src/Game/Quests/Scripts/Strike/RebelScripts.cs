using Kestrin.General;
using Tavrel.Game.Characters;

namespace Tavrel.Game.Quests;

/// <summary>At the strikers' the first quest begins by itself, unless they are busy with another.</summary>
public sealed class RebelQuestController : QuestScript
{
    public string firstQuest = "";

    /// <summary>The ids of those that keep them busy.</summary>
    public string[] questsList = [];

    protected override void Describe()
    {
        foreach (string quest in questsList) AtStart.If(Journal(quest).Active).Stop();
        AtStart.Add(firstQuest);
    }
}

/// <summary>While the quest is active, some things of the place make way for others.</summary>
public sealed class RebelsEventController : QuestScript
{
    public string questID = "";
    public SceneObject?[] objectOffArray = [], objectOnArray = [];

    protected override void Describe() => AtStart.If(Journal(questID).Active).Hide(objectOffArray).Show(objectOnArray);
}

/// <summary>
/// Somebody at work whom the animator above him holds in its pose. When the hero comes, the work waits, and his own animator takes over.
/// </summary>
public sealed class RebelTimelineController : Component
{
    public TimelineDirector? director;

    protected override void Started() => Work(true);

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<Player>() != null) Work(false);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<Player>() != null) Work(true);
    }

    private void Work(bool isAtIt)
    {
        var (own, above) = (Object.Get<Animator>(), Object.Parent?.Get<Animator>());
        if (isAtIt) director.OrNone()?.Resume();
        else director.OrNone()?.Pause();
        above?.Enabled = isAtIt;
        own?.Enabled = !isAtIt;
        Object.Get<Creature>()?.PosedBy = isAtIt ? above : own;
    }
}
