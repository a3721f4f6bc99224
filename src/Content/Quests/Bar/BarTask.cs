namespace Tavrel.Content.Quests;

/// <summary>
/// What one of the four in the bar wants next: a want with a catch, told at his place and ended there, and a trace that stays in the bar.
/// If the last step isn't called Item, he is told that it is done.
/// </summary>
internal abstract class BarTask(string name, TypeCharacter host) : QuestTable("Bar_", name)
{
    protected const SceneName Bar = SceneName.Smugglers_Cove_cave;

    private const int LeastLevel = 24, Experience = 400, Gold = 8;

    /// <summary>The guest who wants it.</summary>
    protected QuestThing Host { get; private set; } = null!;

    protected sealed override string SharedWords => $"Bar_{host}";

    protected sealed override void Begin()
    {
        Definition.IsAbandonable = true;
        In(Bar);
        Host = Resident(host.ToString());
    }

    protected sealed override void End()
    {
        if (Definition.GetNode("Item") == null) Talk("Item", Host);
        StartsByScript(level: Spots.Select(spot => spot.Scene).OfType<SceneName>().Select(LevelOf).Append(LeastLevel).Max(), after: Previous);
        Reward(Experience, Gold);
    }

    /// <summary>From which the hero gets there.</summary>
    private static int LevelOf(SceneName scene) => Math.Max(Atlas.Of(scene).MinLevel, Atlas.Above(scene) is { } outer ? LevelOf(outer.Scene) : 0);

    /// <summary>All that they want made is made at a bench at home.</summary>
    protected new Step Craft(string node, ItemName item, int count = 1)
    {
        In(SceneName.Home);
        return base.Craft(node, item, count);
    }

    /// <summary>The guest lends or serves these when he tells his wish, and takes back what is left of them from whoever gives it up.</summary>
    protected void Lends(params ItemSet[] items)
    {
        OnStart([.. items.Select(set => new HoldfastItemQuestAction(set.item, set.amount))]);
        Definition[QuestState.Abandoned].Actions.AddRange(items.Select(set => new HoldfastItemQuestAction(set.item, -set.amount)));
    }

    /// <summary>Bring him these.</summary>
    protected Step Fetch(params ItemSet[] items) => Bring("Item", Host, items);

    /// <summary>From the day that it is done, this is in the bar.</summary>
    protected void Leaves(Model model, float x, float z, float turn = 180, float lift = 0) =>
        Keep(new BarTrace(this, new(Bar) { Turn = turn }, model, new(x, lift, z)));
}

/// <summary>What a task leaves in the bar. It stands on furniture or hangs on a wall, so nobody need get there.</summary>
internal sealed class BarTrace(QuestStory story, Spot spot, Model model, Vector3 place) : Staged(story, spot)
{
    private SceneObject? made;

    public override bool IsWanted => BarQuestHelper.WasDone(Story.Id);

    public override void Put()
    {
        if (made != null) return;
        made = new SceneObject($"Trace of {Story.Id}") { LocalPosition = place };
        made.Stand(model, default, Spot.Turn);
    }
}
