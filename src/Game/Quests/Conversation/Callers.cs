using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>
/// Whoever speaks up without having been asked, and not about what the hero is doing, waits here for a quiet moment: in no fight, talk or
/// window, not while he sneaks, some time after the hero has arrived, when he stands still, and one at a time. What has happened is in the journal already.
/// </summary>
public sealed class Callers : Component
{
    private const float SecondsToArrive = 30, SecondsOfQuiet = 6, SecondsBetween = 150, SecondsOfRest = 1.5f;

    /// <summary>Whoever never stands still is called all the same.</summary>
    private const float MostSecondsToAHalt = 90;

    private static readonly InstanceHolder<Callers> only = new();

    private readonly Queue<(Action Speak, Func<bool> IsStillSo)> waiting = new();
    private string place = "";
    private double arrived, disturbed, unquiet, answered = double.NegativeInfinity;

    /// <summary>A task goes on here at this moment, if only before his eyes, or somebody counts on the hero.</summary>
    private static bool IsInTheMiddle => QuestJournal.Instance?.Quests.Any(static quest => quest.State == QuestState.Active && quest.Nodes.Exists(static node =>
        node is { State: QuestNodeState.Active, Objective: ILeadsOn { IsUrgent: true } or ILeadsOn { IsAwaited: true } }
        && (node.Place ?? Scenes.Active.Name) == Scenes.Active.Name)) == true;

    private static bool IsDisturbed => QuestAlertUI.IsWindowOpen || QuestAlertUI.Instance is { isShowed: true } or { alertMessagesList.Count: > 0 }
        || QuestAlertUI.Instance is { Attention.HasJustFought: true } || IsInTheMiddle || QuestAlertUI.IsStoryUnderWay || CutScene.IsPlaying || CameraController.Instance is { IsWitnessing: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } or { IsPressed: true } or { IsSneaking: true } or { HuntingEnemiesCount: > 0 } || Attention.IsThreatened;

    /// <param name="isStillSo">Whether there is any sense in saying it by then.</param>
    public static void Add(Action speak, Func<bool>? isStillSo = null)
    {
        if (only.Value is not { } callers) return;
        if (callers.waiting.Count == 0) callers.disturbed = GameTime.RealNow; // nobody has watched until now whether it was quiet
        callers.waiting.Enqueue((speak, isStillSo ?? (static () => true)));
    }

    protected override void Created() => only.Claim(this);

    protected override void Frame()
    {
        double now = GameTime.RealNow;
        if (LocationLoader.Instance is { IsShown: true } || place != Scenes.Active.Name) (place, arrived) = (Scenes.Active.Name, now);
        if (waiting.Count > 0 && IsDisturbed) disturbed = now;
        if (waiting.Count == 0 || QuestAlertUI.Instance is { Attention.IsAtPeace: true } || now - arrived < SecondsToArrive
            || now - disturbed < SecondsOfQuiet || now - answered < SecondsBetween)
        {
            unquiet = now;
            return;
        }
        if (QuestAlertUI.Instance is { Attention.SecondsAtRest: < SecondsOfRest } && now - unquiet < MostSecondsToAHalt) return;
        while (waiting.TryDequeue(out var call))
        {
            if (!call.IsStillSo()) continue;
            answered = now;
            call.Speak();
            return;
        }
    }
}
