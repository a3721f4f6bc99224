using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>A remark whose moment is over isn't made any more. It stands with what was said before, for whoever looks there.</summary>
public sealed partial class QuestAlertUI
{
    /// <summary>For so long, words on the end of a step or task are news.</summary>
    private const float SecondsOfNews = 20;

    /// <summary>What comes of two steps in one moment is said together.</summary>
    private const float SecondsOfAMoment = 1;

    /// <summary>After this a line has been noticed, and may be read to its end.</summary>
    private const float SecondsToNotice = 2;

    private AlertMessage? shown;
    private double shownAt;

    private void ForgetThePast()
    {
        if (isPassing && GameTime.RealNow - shownAt < SecondsToNotice && IsPast(shown!)) Close();
        for (int i = alertMessagesList.Count - 1; i >= 0; i--)
        {
            var alert = alertMessagesList[i];
            if (!IsPast(alert)) continue;
            alertMessagesList.RemoveAt(i);
            begun++;
            view.Remember(SpokenLine.Of(alert.contents)[0]);
        }
    }

    /// <summary>One plain line about a step, after which the next is done too, and that has words of its own or was a while ago.</summary>
    private bool IsPast(AlertMessage alert)
    {
        if (alert.contents is not [BodyContent { Quest: { } about, Node: { State: QuestNodeState.True } step }] || !HasGoneOn(about, step)) return false;
        if (!IsOldNews(alert) && !alertMessagesList.Exists(other => other.questID == alert.questID && other.Since > alert.Since + SecondsOfAMoment)) return false;
        return SpokenLine.Of(alert.contents) is [{ Prefix: MessagePrefix.None, IsGrave: false } line] && !Begins(about, line);
    }

    private static bool IsOldNews(AlertMessage alert) => GameTime.RealNow - alert.Since > SecondsOfNews;

    /// <summary>Steps that ask for nothing only join others, or end the quest.</summary>
    private static bool HasGoneOn(Quest about, QuestNode step) => step.Next.Exists(id => about.GetNode(id) is { State: QuestNodeState.True } next
        && (next.Conditions.Count > 0 || next.Kind != QuestNodeKind.Step || HasGoneOn(about, next)));
}
