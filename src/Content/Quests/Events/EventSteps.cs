namespace Tavrel.Content.Quests;

/// <summary>Lay to rest the waves that a scene's own spawner sends.</summary>
internal sealed record HoldOutObjective(Spot Post) : Objective
{
    public override Spot? Destination => Post;
}

/// <summary>Lay these down at the place's stone heads.</summary>
internal sealed record OfferingObjective(ItemSet Gift) : Objective
{
    public override ItemSet[] Needs => [Gift];
    public override Vector3? Target => World.Find<QuestContainerObject>()?.Position;
}

internal abstract partial class QuestStory
{
    /// <summary>
    /// In that place, from that level on. The first step is to get there. Whoever is in the middle of the story has time to finish what he is at, and to go there
    /// from the far end of the islands.
    /// </summary>
    protected Step TurnsUp(SceneName scene, LocationNameKey mapKey, int level, Func<ScenesNameEvent, ScenesNameEvent>? rules = null)
    {
        const int Seconds = 3600;
        ScenesNameEvent record = new() { nameScene = scene, mapKey = mapKey, secondsSceneActivity = Seconds, heroLVL = level };
        StartsAsEvent(rules?.Invoke(record) ?? record);
        return Go("Location", scene);
    }

    /// <summary>A step for each wave of the place's <see cref="ReflectionWaveControl"/>. It says how the cargo is.</summary>
    protected void HoldOut(Spot post, int waves)
    {
        foreach (int wave in Enumerable.Range(1, waves))
        {
            var step = Step(ReflectionWaveControl.WaveNodes[wave - 1], new HoldOutObjective(post), On($"{ReflectionWaveControl.WaveEnded}:{wave}"))
                .Or(new TestQuestCondition(_ => ReflectionWaveControl.IsBeaten(wave)));
            Suffix(step.Node, static _ => World.Find<DefendBoxControler>() is { } cargo ? "  " + Translations.Fill(Translations.Format("Quest/Cargo"), ("left", cargo.Condition)) : "");
        }
    }

    /// <summary>
    /// Find what the place's <see cref="HiddenItemController"/> hides in one of the boxes when the step begins. That box gets the mark.
    /// </summary>
    /// <param name="cue">The script's message.</param>
    protected Step FindHidden(string node, ItemName item, string cue, Spot neededAt)
    {
        Definition.Counters.Add(new("State"));
        return Rummage(node, item, neededAt).Sends(cue).OnDone(new SetCounterQuestAction("State", 2));
    }

    /// <summary>Lay these down at a <see cref="QuestContainerObject"/> that has the quest's id as its name.</summary>
    protected Step Offer(string node, ItemSet gift)
    {
        string counter = $"{Id}_{(int)gift.item}";
        return Counted(Step(node, new OfferingObjective(gift), new CounterQuestCondition(counter)), new(counter, gift.amount));
    }

    /// <summary>An object of the place that exists only while the quest is active.</summary>
    protected void FurnishWhileActive(SceneName scene, Action<Site, SceneObject> add) =>
        Furnish(scene, site => add(site, new SceneObject(Id).Add<EventObject>(script => script.questID = Id).Object));
}
