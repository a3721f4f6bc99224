namespace Tavrel.Content.Quests;

/// <summary>Something or somebody of a quest that answers the use key.</summary>
internal abstract class QuestThing(QuestStory story, string name, Spot spot) : Staged(story, spot)
{
    /// <summary>Parameter: its <see cref="Key"/>. Value: the node of the answer that was given, if any.</summary>
    public const string Used = "QuestThingUsed";

    /// <summary>Weak, since the book of quests outlives the place.</summary>
    private readonly WeakReference<SceneObject?> made = new(null);

    /// <summary>What stands in its place until then.</summary>
    private readonly WeakReference<SceneObject?> ahead = new(null);

    public string Name => name;
    public string Key { get; } = $"{story.Id}/{name}";

    /// <summary>The thing's object in the open scene.</summary>
    public SceneObject? Object => made.TryGetTarget(out var thing) ? thing.OrNone() : null;
    public override SceneObject? Body => Object;

    /// <summary>Whether the thing has stood there before its step, if only to be looked at.</summary>
    public bool IsSeenAhead => Ahead != null;

    public InteractionObject? Interaction => Object?.GetInChildren<InteractionObject>();

    public bool IsOffering => Story.Giver == this && Story.IsOnOffer;

    public override bool IsWanted => IsOffering || base.IsWanted;

    /// <summary>The active steps that wait for it to be used.</summary>
    protected List<QuestNode> Waiting => Story.Running is not { State: QuestState.Active } quest ? [] : quest.Nodes.FindAll(node =>
        node.State == QuestNodeState.Active && node.Objective switch
        {
            Objective.Use use => use.Thing == this,
            Objective.Answer answer => answer.Thing == this,
            _ => false,
        });

    public override void Put()
    {
        if (Object != null) return;
        made.SetTarget(Make());
        Interaction?.Object.Add<Reaction>(reaction => reaction.Thing = this);
    }

    public override void Retire()
    {
        if (Vanishes) Object?.Destroy();
    }

    /// <summary>
    /// What a later step needs is there from the beginning, locked or broken, so that it doesn't come out of nothing beside the hero.
    /// </summary>
    /// <param name="takes">Whether there is room for it at that place.</param>
    public void ShowAhead(Func<Vector3, bool> takes)
    {
        if (Object == null && Spot.IsFixed && IsToCome && Spot.Find() is { } place && takes(place))
        {
            if (Ahead == null) ahead.SetTarget(MakeAhead(place));
        }
        else Ahead?.Destroy();
    }

    /// <summary>Where it has been seen so far: nobody can walk there now, so the spot itself would be found beside it.</summary>
    protected Vector3? PlaceAhead => Ahead?.Position;

    private SceneObject? Ahead => ahead.TryGetTarget(out var thing) ? thing.OrNone() : null;

    protected abstract SceneObject? Make();

    /// <summary>None for what only comes with its step.</summary>
    protected virtual SceneObject? MakeAhead(Vector3 place) => null;

    /// <summary>The quest's card stands beside it only while the quest is active.</summary>
    protected void Say(List<QuestContent> lines) => QuestWindows.Alert?.ShowAlert(Card, lines);

    /// <summary>While no step waits for that.</summary>
    protected void PassTheTime(List<QuestContent> lines) => QuestAlertUI.Instance?.MakeSmallTalk(Card, lines);

    private string Card => QuestUtilities.IsQuestActive(Story.Id) ? Story.Id : "";

    /// <summary>The thing was used while no step waits for that.</summary>
    protected virtual void Idle() { }

    protected virtual void OnUse()
    {
        if (IsOffering)
        {
            QuestAlertUI.Instance?.ExpectAnswer(); // whoever picks up a letter reads it now
            new LaunchQuestQuestAction(Story.Id).Execute();
            return;
        }

        var waiting = Waiting;
        int talks = QuestAlertUI.Instance?.Talks ?? 0;
        if (waiting.Count > 0) Status.Instance?.DropQuestMessage();
        foreach (var node in waiting) QuestItems.TakeOutOfPocket(((Objective)node.Objective!).Needs); // a window or a script may look into the bag alone
        var answers = waiting.Where(node => node.Objective is Objective.Answer { Items: var costs } && QuestItems.AreAtHand(costs)).ToList();
        if (answers.Count > 0)
        {
            List<QuestContent> buttons = [.. answers.Select(Button)];
            if (waiting.Count == 1) buttons.Add(new ButtonContent("Quest/NotYet", "cross"));
            Say([.. Story.Lines(name + "/Ask"), .. buttons]);
        }
        else if (waiting.Count == 0) Idle();
        else if (waiting.Exists(static node => ((Objective)node.Objective!).Catches.OfType<Catch.Peace>().Any(static rule => !rule.Holds)))
        {
            Status.Instance?.AddQuestMessage("Quest/ThemFirst");
            return;
        }
        else if (!waiting.Exists(node => ((Objective)node.Objective!).MayCount)) Say([new BodyContent(HowElse(waiting[0]))]);
        else if (!waiting.Exists(node => QuestItems.AreAtHand(((Objective)node.Objective!).Needs)))
            Say(WhatIsMissing(waiting[0]));
        else if (waiting[0].Objective is Objective.Use { DealTitle: { } title } deal)
            QuestAlertUI.Instance?.AfterWords(() => NpcUIController.Instance?.ShowNpcDealPopup(
                Story.Id, title, deal.Items.Select(set => new QuestDealItemBase(ItemManager.database[set.item], set.amount)), dealID: 1));

        // What is said now may warn of those who have heard him. If they are here already, only a question or a refusal comes at once.
        if (waiting.Count > 0 && QuestAlertUI.Instance is { } words && (!words.Attention.IsInAFight || words.Talks > talks)) words.ExpectAnswer();
        QuestBus.Send(this, Used, Key);
    }

    /// <summary>The step's own words say what it asks for.</summary>
    private string HowElse(QuestNode node) =>
        Translations.Fill(Translations.Format("Quest/NotNow"), ("step", Translations.Format(Story.Term(node.Id))));

    private List<QuestContent> WhatIsMissing(QuestNode step)
    {
        if (Story.Lines(step.Id + "/Wait") is { Count: > 0 } lines) return lines;
        return step.Objective is Objective.Use { IsRepair: true } ? [] : [new BodyContent("Quest/NotEnough")];
    }

    private ButtonContent Button(QuestNode node) =>
        new(((Objective.Answer)node.Objective!).Caption, null, new MessageQuestAction($"{Used}:{Key}:{node.Id}"));

    private sealed class Reaction : EventOnApplyInteraction
    {
        public QuestThing Thing = null!;

        public override bool IsOnlyWords => true;

        private bool HasTheWord => Thing.IsOffering || Thing.Waiting.Count > 0;

        /// <summary>
        /// Somebody may belong to several tasks, or to several steps of one. Those that wait for him have the word; only if none does, he passes
        /// the time. The first of them answers for all, since a step may end with the first words.
        /// </summary>
        public override void OnApply()
        {
            Reaction[] all = [.. Object.GetAll<Reaction>()];
            if (all[0] != this) return;
            Reaction[] wanted = Array.FindAll(all, static one => one.HasTheWord);
            foreach (var one in wanted.Length > 0 ? wanted : all.DistinctBy(static one => one.Thing.Key)) one.Thing.OnUse();
        }
    }
}

/// <summary>A person or thing that belongs to the place; the quest only hears of its use.</summary>
internal sealed class QuestResident(QuestStory story, string name, Spot spot) : QuestThing(story, name, spot)
{
    protected override SceneObject? Make() => World.FindObject(Name, inactiveToo: true);

    protected override void Idle()
    {
        if (!QuestUtilities.IsQuestActive(Story.Id) || Story.Lines(Name + "/Idle") is not { Count: > 0 } lines) return;
        Status.Instance?.DropQuestMessage(); // his small talk
        PassTheTime(lines);
    }
}

/// <summary>A thing of the quest's own, which can only be used while a step waits for that.</summary>
internal class QuestProp(QuestStory story, string name, Spot spot, Model model, string verb, float seconds) : QuestThing(story, name, spot)
{
    private readonly string title = story.Term(name + "/Name");

    /// <summary>What else belongs to it.</summary>
    public Action<SceneObject>? Dress;

    private bool isInSight;

    /// <summary>Whoever comes by before its step sees it, and can't use it yet.</summary>
    public QuestProp InSight()
    {
        isInSight = true;
        return this;
    }

    public override void Put()
    {
        base.Put();
        Interaction?.CanInteract = IsOffering || Waiting.Count > 0;
    }

    public override void Retire()
    {
        Interaction?.CanInteract = false;
        base.Retire();
    }

    protected override SceneObject? MakeAhead(Vector3 place)
    {
        if (!isInSight) return null;
        var thing = new SceneObject(Key + ", in sight") { LocalPosition = place };
        thing.StandToBeUsed(model, Spot.Turn);
        return thing;
    }

    protected override SceneObject? Make()
    {
        if ((PlaceAhead ?? Locate(Name)) is not { } place) return null;
        var thing = new SceneObject(Key) { LocalPosition = place };
        thing.StandToBeUsed(model, Spot.Turn);
        thing.Reusable(verb, title, seconds, reach: 2);
        Dress?.Invoke(thing);
        return thing;
    }
}
