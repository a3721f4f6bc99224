namespace Tavrel.Content.Quests;

/// <summary>
/// Something that a quest puts into a place. It is there from the first step that names it to the last, whatever has happened to the place
/// meanwhile, and stays for the rest of that visit.
/// </summary>
internal abstract class Staged(QuestStory story, Spot spot)
{
    private readonly List<string> nodes = [];

    public QuestStory Story => story;
    public Spot Spot => spot;

    /// <summary>What is seen of it in the open scene; none for what isn't there, and for enemies, who come by themselves.</summary>
    public virtual SceneObject? Body => null;

    /// <summary>Gone the moment its last step is done, as a letter that is picked up.</summary>
    public bool Vanishes { get; set; }

    /// <summary>How it comes where the player can see that it wasn't there before.</summary>
    public Action<SceneObject> Comes { get; set; } = Emerges.Let;

    /// <summary>Still there after the quest has succeeded.</summary>
    public bool Stays { get; set; }

    /// <summary>The hero makes it or puts it up, so that it isn't there before its step is done.</summary>
    public bool IsMade { get; set; }

    public virtual bool IsWanted => story.Running switch
    {
        { State: QuestState.Active } quest => !IsMade && IsAmong(quest, QuestNodeState.Active)
            || IsAmong(quest, QuestNodeState.True) && (Stays || IsAhead(quest, nodes[^1])),
        { State: QuestState.Successful } => Stays,
        _ => false,
    };

    /// <summary>The quest will come to its first step, and hasn't yet.</summary>
    protected bool IsToCome => story.Running is { State: QuestState.Active } quest && nodes.Count > 0
        && !IsAmong(quest, QuestNodeState.Active) && !IsAmong(quest, QuestNodeState.True) && IsAhead(quest, nodes[0]);

    public void AppearsIn(QuestNode node) => nodes.Add(node.Id);

    /// <summary>Puts into the open scene whatever of it is missing there.</summary>
    public abstract void Put();

    /// <summary>Called when the thing is not, or no longer, wanted in the open scene.</summary>
    public virtual void Retire() { }

    private bool IsAmong(Quest quest, QuestNodeState wanted) => nodes.Exists(node => State(quest, node) == wanted);

    /// <summary>The quest can still come to that node.</summary>
    protected static bool IsAhead(Quest quest, string node) => quest.Nodes.Exists(from => from.State == QuestNodeState.Active && LeadsTo(from, node));

    /// <summary>The spot in the open scene. One that is drawn by chance is kept with the quest.</summary>
    protected Vector3? Locate(string name)
    {
        if (spot.IsFixed || story.Running is not { } quest) return spot.Find();
        string tag = $"Spot_{name}_{Scenes.Active.Name}";
        if (quest.GetTag(tag).Split(' ') is [var east, var north] && float.TryParse(east, CultureInfo.InvariantCulture, out float x)
            && float.TryParse(north, CultureInfo.InvariantCulture, out float z)) return (spot with { Ground = new(x, z) }).Find();
        var drawn = spot.Find();
        if (drawn is { } place) quest.SetTag(tag, FormattableString.Invariant($"{place.X} {place.Z}"));
        return drawn;
    }

    private static QuestNodeState? State(Quest quest, string node) => quest.GetNode(node)?.State;

    private static bool LeadsTo(QuestNode from, string node) => from.Id == node || from.Next.Exists(next => LeadsTo(from.Quest.GetNode(next)!, node));
}

/// <summary>Several things to look at, which come and go together.</summary>
internal abstract class StagedGroup(QuestStory story, string name, Spot spot) : Staged(story, spot)
{
    private SceneObject? group;

    public override SceneObject? Body => group.OrNone();

    public override void Put()
    {
        if (group != null) return;
        group = new SceneObject($"{Story.Id}/{name}");
        Fill(group);
    }

    public override void Retire()
    {
        if (Vanishes) group.OrNone()?.Destroy();
    }

    protected abstract void Fill(SceneObject group);
}

/// <summary>The same thing at each of the spots.</summary>
internal sealed class QuestScenery(QuestStory story, Model model, Spot[] spots) : StagedGroup(story, "Scenery", spots[0])
{
    protected override void Fill(SceneObject group)
    {
        foreach (var spot in spots)
            if (spot.FindExactly() is { } place) group.Stand(model, place, spot.Turn);
    }
}

/// <summary>Prints from spot to spot. Whoever left them has walked, so they lead round whatever stands in the way.</summary>
internal sealed class QuestTrail(QuestStory story, Model print, Spot[] way) : StagedGroup(story, "Trail", way[0])
{
    protected override void Fill(SceneObject group)
    {
        foreach (var (x, z, turn) in QuestMarks.Steps(Walked(), (from, to) => OnGround(from) is { } a && OnGround(to) is { } b && NavQuery.IsClear(a, b, out _)))
            if (OnGround((x, z)) is { } place) group.Stand(print, place, turn);
    }

    private Vector3? OnGround((float X, float Z) spot) => (way[0] with { Ground = new(spot.X, spot.Z) }).Find();

    private (float X, float Z)[] Walked()
    {
        Vector3[] spots = [.. way.Select(spot => spot.Find()).OfType<Vector3>()];
        List<Vector3> corners = [.. spots.Take(1)];
        var leg = new NavPath();
        foreach (var (from, to) in spots.Zip(spots.Skip(1)))
        {
            if (NavQuery.Find(from, to, leg)) corners.AddRange(leg.Corners.Skip(1).Select(corner => corner.Position));
            else corners.Add(to);
        }
        return [.. corners.Select(corner => (corner.X, corner.Z))];
    }
}
