namespace Tavrel.Content.Quests;

/// <summary>What quests need that are staged by scene scripts.</summary>
internal abstract partial class QuestStory
{
    /// <summary>A controller ends it by deleting it, so it is never successful, and the story's run leaves it to tests of its own.</summary>
    public bool IsEndedByDeletion { get; protected set; }

    /// <summary>Puts a script into the current place, with the set of objects that it switches below it.</summary>
    protected void Script<T>(Action<T, StageSet> setup) where T : Component, new() => Furnish(Here!.Value, site =>
    {
        var set = new StageSet(site, new SceneObject(typeof(T).Name));
        set.Root.Add<T>(script =>
        {
            (script as StageScript)?.QuestID = id;
            setup(script, set);
        });
    });

    /// <summary>As <see cref="Script"/>, but neither the script nor its objects are there until that other quest is done.</summary>
    protected void ScriptAfter<T>(string gate, Action<T, StageSet> setup) where T : Component, new() => Script<SimpleQuestCheck>((check, set) =>
    {
        check.FirstQuestID = gate;
        check.questObject = set.Group("After " + gate);
        new StageSet(set.Site, check.questObject).Script(setup);
    });

    /// <param name="sends">The messages that it sends, for the content check.</param>
    protected Staged Extra(Spot spot, Func<Vector3, SceneObject> make, params string[] sends) =>
        Keep(new QuestExtra(this, spot, make) { Sends = sends });

    /// <summary>Some who stand in the way, for the steps that name them in <see cref="Step.With"/>. What the hero thinks when he sees them is name/Seen.</summary>
    protected Staged Guarded(string name, Spot middle, params (Breed Breed, float X, float Z, float Turn)[] posts)
    {
        string words = Term(name + "/Seen");
        return Extra(middle, place =>
        {
            var spot = new SceneObject("Sentries") { LocalPosition = place };
            spot.Add<Sentries>(sentries => (sentries.Posts, sentries.Words) = (posts, words));
            return spot;
        });
    }

    /// <summary>A scene that a script plays at the first message and ends with the second. After a restart it is played again.</summary>
    /// <param name="who">The object of whom it is about. The mark is on him.</param>
    protected Step Watch(string node, string cue, string end, string? who = null) =>
        Await(node, end, who == null ? null : () => World.FindObject(who)?.Position).With(Cue(Here, cue));

    /// <summary>
    /// Kneel down beside somebody who is dying. The script that plays his end at the first message sends the second. What he says last is node/Last,
    /// and what the hero says to that, node/Farewell.
    /// </summary>
    protected Step SitWith(string node, QuestThing dying, string cue, string end) =>
        Use(node, dying).Until(end).With(Keep(new Vigil(this, dying, cue, Term(node + "/Last"), Term(node + "/Farewell"))));

    /// <summary>As <see cref="Kill"/>, but a script brings them, under this quest's id, at a message that it gets on each visit.</summary>
    protected Step Face(string node, Spot spot, string cue, params Squad[] foes) =>
        Fight(node, new(this, node, spot, foes, hunts: false) { AreStaged = true }).With(Cue(Here, cue));

    /// <summary>A message to that place's scripts, sent on each visit during the steps that name it.</summary>
    protected Staged Cue(SceneName? scene, string message) => Keep(new QuestCue(this, new(scene), message));

    /// <summary>Something broken, called name/Name, whose window asks for that set of parts.</summary>
    protected QuestThing Machine(string name, Model model, Spot spot, RepairOptions set, ItemName looksLike)
    {
        string title = Term(name + "/Name");
        return Keep(new QuestMachine(this, name, spot, place =>
        {
            var machine = new SceneObject($"{id}/{name}") { LocalPosition = place };
            machine.Stand(model, default, spot.Turn);
            return machine.ToRepair(id, title, set, looksLike);
        }) { Broken = model });
    }

    protected QuestThing Machine(string name, Spot spot, Func<Vector3, SceneObject?> make) => Keep(new QuestMachine(this, name, spot, make));

    /// <summary>Nodes beside the story, which only a script activates. Each then says node/1….</summary>
    protected void Reminders(params string[] nodes)
    {
        foreach (string node in nodes) Reminder(node, QuestNodeState.Active);
    }

    /// <param name="sayingAt">The state that the script sets.</param>
    protected void Reminder(string node, QuestNodeState sayingAt)
    {
        Definition.Nodes.Add(new(node, QuestNodeKind.Step));
        Say(Definition.Nodes[^1][sayingAt], node);
    }
}
