namespace Tavrel.Content.Quests;

/// <summary>Catches: the step only counts while they hold. Those in the lower half also undo what has been done of it, when they break.</summary>
internal static class StepCatches
{
    /// <summary>Between these hours, also across midnight.</summary>
    public static Step Between(this Step step, int from, int to) => step.Only(new Catch.Hours(from, to));

    /// <param name="weather">As in <see cref="Climates"/>: Clear, Breezy, Rain, Fog.</param>
    public static Step During(this Step step, string weather) => step.Only(new Catch.Weather(weather));

    public static Step Wearing(this Step step, params ItemName[] items) => step.Only(new Catch.Worn(items));

    /// <summary>Only counts with that weapon or tool in his hand.</summary>
    public static Step Using(this Step step, ItemName weapon) => step.Only(new Catch.InHand(weapon));

    public static Step ByBoat(this Step step) => step.Only(new Catch.ByBoat());

    public static Step Sneaking(this Step step) => step.Only(new Catch.Sneaking());

    /// <summary>Whoever speaks to him with an enemy beside him is told to see to that first.</summary>
    public static Step InPeace(this Step step) => step.Only(new Catch.Peace());

    public static Step Unseen(this Step step) => step.Only(new Catch.Unseen());

    /// <param name="camera">By the message of its report.</param>
    public static Step UnseenBy(this Step step, string camera) => step.Only(new Catch.Unreported(camera));

    public static Step Unhurt(this Step step) => step.Only(new Catch.Unhurt());

    /// <summary>Nobody of that breed may be laid to rest meanwhile.</summary>
    public static Step Sparing(this Step step, Breed breed) => step.Only(new Catch.Sparing(breed));

    private static Step Only(this Step step, Catch rule)
    {
        var node = step.Node;
        var objective = (Objective)node.Objective!;
        if (objective is Objective.Use { Thing: QuestFind })
            throw new InvalidOperationException($"{node.Id}: what is picked up is gone, whether it counts or not.");
        node.Objective = objective with { Catches = [.. objective.Catches, rule] };
        for (int i = 0; i < node.Conditions.Count; i++) node.Conditions[i] = step.Strict(node.Conditions[i]);
        if (rule.Loss != null) node.Conditions.Add(new LossCondition(rule, node.Id));
        return step;
    }

    /// <summary>The step's condition, with an eye on its catches. One on the use of a thing looks at them anyway.</summary>
    private static QuestCondition Strict(this Step step, QuestCondition condition)
    {
        switch (condition)
        {
            case TestQuestCondition test:
                return test.While(() => ((Objective)step.Node.Objective!).MayCount);
            case MessageQuestCondition message:
                return new DeedCondition(null, new CounterMessage(message.Message, message.Parameter, Value: message.Value));
            case CounterQuestCondition { Counter: var name } when step.CounterOf(name) is { Messages: { Count: > 0 } messages }:
                var deeds = new DeedCondition(name, [.. messages]);
                messages.Clear();
                return deeds;
            default:
                return condition;
        }
    }
}
