using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>A remark whose moment is over passes by quickly, and lets what the hero has to say of the next step follow.</summary>
public sealed partial class QuestAlertUI
{
    /// <summary>What comes of two steps in one moment is said together. After some more, nobody stops him for the first.</summary>
    private const float SecondsOfAMoment = 1, SecondsToBeNews = 4;

    private AlertMessage? shown;
    private readonly List<AlertMessage> overtaken = [];

    /// <summary>One plain line about a step, after which the next is done too.</summary>
    private bool IsPast(AlertMessage alert) =>
        alert.contents is [BodyContent { Quest: { } about, Node: { State: QuestNodeState.True } step }] && HasGoneOn(about, step)
        && (HasMoreToSay(alert) || IsFound(alert) || GameTime.RealNow - alert.Since > SecondsToBeNews)
        && alert is { Lines: [{ Prefix: MessagePrefix.None, IsGrave: false }], IsOpening: false };

    /// <summary>It says where something is that the hero has emptied by now.</summary>
    private static bool IsFound(AlertMessage alert) => alert.contents is [BodyContent { Quest: { } about, Node: { } step }]
        && step.Next.Exists(id => about.GetNode(id) is { State: QuestNodeState.True, Objective: ILeadsOn { IsFind: true } });

    /// <summary>The next step has words of its own, which wait.</summary>
    private bool HasMoreToSay(AlertMessage alert) =>
        alertMessagesList.Exists(other => other.questID == alert.questID && other.Since > alert.Since + SecondsOfAMoment);

    /// <summary>Somebody was to tell the hero of what he has done by now, or he has gone on to what answers him. The next words of the quest show it.</summary>
    private bool IsTooLate(AlertMessage alert)
    {
        if (!IsPast(alert)) return false;
        return IsFound(alert) || IsCalledTooLate(alert) || HasMoreToSay(alert)
            && (Attention.IsAsked && IsBesideThePoint(alert) || alert.Lines[0].Speaker is not (TypeCharacter.Hero or TypeCharacter.UNKnown));
    }

    /// <summary>Somebody who isn't beside the hero was to call out what comes next, and that has long been over.</summary>
    private static bool IsCalledTooLate(AlertMessage alert) => alert is { IsOldNews: true, IsThought: false } && ConversationView.HowHeIsHeard(alert.Lines[0].Speaker) != null;

    /// <summary>Nobody is stopped for such words. They stand above the next ones of their quest, like what has been read already.</summary>
    private void Overtake()
    {
        for (int i = 0; i < alertMessagesList.Count; i++)
        {
            if (!IsTooLate(alertMessagesList[i])) continue;
            overtaken.Add(alertMessagesList[i]);
            alertMessagesList.RemoveAt(i--);
        }
    }

    private void ShowOvertaken()
    {
        foreach (var alert in overtaken) if (alert.questID == told) view.ShowEarlier(alert.Lines[0]);
        overtaken.RemoveAll(alert => alert.questID == told);
    }

    /// <summary>Steps that ask for nothing only join others, or end the quest.</summary>
    private static bool HasGoneOn(Quest about, QuestNode step) => step.Next.Exists(id => about.GetNode(id) is { State: QuestNodeState.True } next
        && (next.Conditions.Count > 0 || next.Kind != QuestNodeKind.Step || HasGoneOn(about, next)));
}
