namespace Tavrel.Content.Quests;

/// <summary>Further steps, mostly wanted by the small quests of a <see cref="QuestTable"/>.</summary>
internal abstract partial class QuestStory
{
    /// <summary>Pick, fell or mine so many with his own hands. What he has already doesn't count.</summary>
    protected Step Gather(string node, ItemSet set) =>
        Count(node, new Objective.Gather(set), set.amount, new("GetResourceID", $"{(int)set.item}", CounterChange.AddValue));

    /// <summary>Take so many apart, at a desk at home.</summary>
    protected Step Strip(string node, ItemSet set)
    {
        In(SceneName.Home);
        return Count(node, new Objective.Strip(set), set.amount, new("DisassembleTrash", $"{set.item}"));
    }

    /// <summary>Break a device of that kind, one for each such step.</summary>
    protected Step Smash(string node, string kind) => Step(node, new Objective.Smash(kind), On("EnemyDead:" + kind));

    /// <summary>Use a repair kit on any weapon or garment that needs it.</summary>
    protected Step Mend(string node) => Step(node, new Objective.Apply(ItemName.Resources_WeaponRepairKit),
        new RepairCondition(ofTheHouse: false));

    /// <summary>
    /// Stand there for so many seconds on end. Whoever takes a step or looks for finds begins anew, and in a window no time passes. Meanwhile he hears
    /// node/Meanwhile/1….
    /// </summary>
    /// <param name="within">The middles of the ground that counts, if that isn't the spot with the mark.</param>
    protected Step Stand(string node, Spot spot, int seconds, float radius = 1.8f, params Spot[] within)
    {
        const float Sway = 0.2f, UntilTheNextLook = 1.5f;
        Vector3 before = default;
        var heard = Lines(node + "/Meanwhile");
        var step = Step(node, new Objective.Stand(spot, seconds), new TestQuestCondition(quest =>
        {
            var stood = quest.GetCounter(node)!;
            var hero = PlayerMainCharacterController.Instance;
            var at = hero?.Position ?? default;
            bool isStill = Vector3.Distance(at, before) < Sway && hero is not { IsLooting: true };
            before = at;
            bool isThere = within.Length == 0 ? IsNear(spot, radius) : Array.Exists(within, place => IsNear(place, radius));
            if (!isStill || !isThere)
            {
                stood.Value = 0;
                return false;
            }
            if (Controls.IsInWindow) return false;
            bool hasStood = ++stood.Value >= seconds;
            if (hasStood) return true;
            hero?.WaitsUntil = GameTime.Now + UntilTheNextLook;
            PassTheTime(quest, heard, stood.Value, seconds);
            return false;
        }));
        Definition.Counters.Add(new(node, seconds));
        Suffix(step.Node, quest => "\n" + Translations.Fill(Translations.Format("Quest/Stood"), ("stood", quest.GetCounter(node)!.Value), ("seconds", seconds)));
        return step;
    }

    /// <summary>The lines come at equal distances, and stop nobody.</summary>
    private static void PassTheTime(Quest quest, List<QuestContent> lines, int stood, int seconds)
    {
        const int First = 2;
        if (lines.Count == 0 || stood < First) return;
        var (next, rest) = Math.DivRem(stood - First, seconds / lines.Count);
        if (rest == 0 && next < lines.Count) Status.Instance?.PassingTalk?.Show(SpokenLine.Of(lines)[next], quest.Title, static () => { });
    }

    /// <summary>Get from one spot to the other without leaving the place.</summary>
    /// <param name="startsWithin">How near he has to come to the first one, if not just as near as to the other.</param>
    protected Step Cross(string node, Spot from, Spot to, float radius = 3.5f, float? startsWithin = null)
    {
        Definition.Counters.Add(new(node, 1));
        return Step(node, new Objective.Cross(from, to, () => Running?.GetCounter(node)?.Value == 1), new TestQuestCondition(quest =>
        {
            var isUnderWay = quest.GetCounter(node)!;
            if (!HasArrived(from)) isUnderWay.Value = 0;
            else if (IsNear(from, startsWithin ?? radius)) isUnderWay.Value = 1;
            return isUnderWay.Value == 1 && IsNear(to, radius);
        }));
    }
}
