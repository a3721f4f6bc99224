namespace Tavrel.Content.Quests;

/// <summary>A step that has been written, and what can be added to it.</summary>
internal sealed class Step(QuestStory story, QuestNode node)
{
    public QuestNode Node => node;

    public QuestCounter? CounterOf(string name) => story.Definition.GetCounter(name);

    /// <summary>These are in the place during this step too.</summary>
    public Step With(params Staged[] things)
    {
        foreach (var thing in things) thing.AppearsIn(node);
        return this;
    }

    /// <summary>What the hero has put up by it: there from then on, and for good.</summary>
    public Step Leaves(params Staged[] things)
    {
        foreach (var thing in things) thing.IsMade = thing.Stays = true;
        return With(things);
    }

    /// <summary>What has to be brought lies in this box, for a hero who hasn't any of his own. The mark is on it then, and the task says so.</summary>
    public Step From(QuestBox box)
    {
        var objective = (Objective.Use)node.Objective! with { Source = box };
        node.Objective = objective;
        story.Suffix(node, _ => QuestItems.AreAtHand(objective.Items) ? "" : "\n" + Translations.Fill(Translations.Format("Quest/LookIn"), ("box", box.Title)));
        return With(box);
    }

    /// <summary>What has to be brought is had there, in the same place: the quest ends when the hero leaves it.</summary>
    public Step FoundNear(Spot spot)
    {
        node.Objective = (Objective.Use)node.Objective! with { FoundNear = spot };
        return this;
    }

    /// <summary>He is told to fetch these on the way, out of boxes of the house. The step doesn't wait for it, but the task names what still lies there.</summary>
    public Step Mentions(params (ItemName Item, string Box)[] errands)
    {
        node.Objective = (Objective)node.Objective! with { Errands = errands };
        story.Suffix(node, _ =>
        {
            string things = string.Join(", ", errands.Where(static errand => QuestStage.WhereItLies(errand.Item, errand.Box) != null)
                .Select(static errand => Translations.InSentence(ItemManager.database[errand.Item].nameLocalize)));
            return things.Length == 0 ? "" : "\n" + Translations.Fill(Translations.Format("Quest/FetchFirst"), ("things", things));
        });
        return this;
    }

    /// <summary>The words of a <see cref="QuestStory.Collect"/> say where these are found.</summary>
    public Step FoundIn(params (ItemName Item, SceneName Place)[] places)
    {
        node.Objective = (Objective.Collect)node.Objective! with { FoundIn = places };
        return this;
    }

    /// <summary>Switches on the scene's objects of these names when the step begins. A script shows them on later visits.</summary>
    public Step Shows(params string[] objects) => OnStart([.. objects.Select(name => new CallQuestAction(_ => Switch(name, true)))]);

    public Step Hides(params string[] objects) => OnStart([.. objects.Select(name => new CallQuestAction(_ => Switch(name, false)))]);

    public Step OnStart(params QuestAction[] actions)
    {
        node[QuestNodeState.Active].Actions.AddRange(actions);
        return this;
    }

    public Step OnDone(params QuestAction[] actions)
    {
        node[QuestNodeState.True].Actions.AddRange(actions);
        return this;
    }

    /// <summary>Tells the scene's scripts when the step begins.</summary>
    public Step Sends(string message) => OnStart(new MessageQuestAction(message));

    /// <summary>Tells the scene's scripts when the step is done.</summary>
    public Step ThenSends(string message) => OnDone(new MessageQuestAction(message));

    /// <summary>The hero gets these when the step is done.</summary>
    public Step Gives(params ItemSet[] items) => OnDone([.. items.Select(set => new HoldfastItemQuestAction(set.item, set.amount))]);

    /// <summary>Who was escorted then goes his own way. Otherwise he stays where he was brought until the hero leaves.</summary>
    public Step ThenGoes() => OnDone(new CallQuestAction(_ =>
        (node.Objective as Objective.Escort)?.Companion.Follower?.Object.Add<GoesHisWay>()));

    /// <summary>Whoever has said goodbye in this step gets up and leaves.</summary>
    public Step ThenGoes(QuestPerson person) => OnDone(new CallQuestAction(_ => person.Object?.Add<GoesHisWay>(way => way.Who = person.Who)));

    /// <summary>The step ends on this message instead, because a script decides when it is done. What the player does stays the same.</summary>
    public Step Until(string message)
    {
        node.Conditions.Clear();
        node.Conditions.Add(QuestStory.On(message));
        return this;
    }

    /// <summary>Whoever is there has something to say, so it isn't done as long as somebody hunts the hero.</summary>
    public Step Unhunted()
    {
        node.Conditions.Add(new TestQuestCondition(static _ => !PlayerMainCharacterController.HasHunters));
        return this;
    }

    /// <summary>The quest fails unless the step is done in so many seconds of play. The time left is shown behind the objective, at last in red.</summary>
    public Step Within(int seconds)
    {
        string timer = node.Id + WarnsOfDeadlines.Timer;
        node.Objective = (Objective)node.Objective! with { IsTimed = true };
        story.Definition.Counters.Add(new(timer, seconds, seconds));
        story.Suffix(node, quest =>
        {
            var left = quest.GetCounter(timer)!;
            string time = UtilityDateTime.FormatDateTime4Digits(left.Value);
            return "  " + (WarnsOfDeadlines.IsNearlyUp(left) ? time.Color("bad") : time);
        });
        return OnStart(new SetCounterQuestAction(timer, seconds)).FailsOn(new TimerQuestCondition(timer));
    }

    /// <summary>The hero is in the middle of something with people who count on him: until this is done, no event calls him away.</summary>
    public Step Awaited()
    {
        node.Objective = (Objective)node.Objective! with { IsAwaited = true };
        return this;
    }

    /// <summary>The quest fails when this comes true during the step.</summary>
    public Step FailsOn(QuestCondition condition)
    {
        var failure = story.FailureOf(node);
        failure.Conditions.Add(condition);
        return this;
    }

    private static void Switch(string name, bool isOn) => QuestStage.Change(() =>
    {
        if (World.FindObject(name, inactiveToo: true) is not { } thing) return;
        bool appears = isOn && !thing.IsActive;
        thing.SetActive(isOn);
        if (appears) Emerges.Let(thing);
    });
}
