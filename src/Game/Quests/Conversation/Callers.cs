using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>
/// Whoever speaks up without having been asked, and not about what the hero is doing, waits here for a quiet moment: in no fight, talk or
/// window, some time after the hero has arrived, and one at a time. What has happened is in the journal already.
/// </summary>
public sealed class Callers : Component
{
    private const float SecondsToArrive = 30, SecondsOfQuiet = 6, SecondsBetween = 150;

    private static readonly InstanceHolder<Callers> only = new();

    private readonly List<Call> waiting = [];
    private string place = "";
    private double arrived, disturbed, answered = double.NegativeInfinity;

    public static int Waiting => only.Value?.waiting.Count ?? 0;

    private static bool IsDisturbed => QuestAlertUI.IsWindowOpen || QuestAlertUI.Instance is { isShowed: true } or { alertMessagesList.Count: > 0 }
        || CutScene.IsPlaying || CameraController.Instance is { IsWitnessing: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } or { IsPressed: true } or { HuntingEnemiesCount: > 0 };

    /// <param name="caller">Of two calls by one caller, only the later is made.</param>
    /// <param name="isForHere">It comes again on the next arrival, and is forgotten when the hero leaves.</param>
    public static void Add(string caller, Action speak, bool isForHere = false)
    {
        if (only.Value is not { } callers) return;
        callers.waiting.RemoveAll(call => call.Caller == caller);
        callers.waiting.Add(new(caller, speak, isForHere ? Scenes.Active.Name : null));
    }

    protected override void Created() => only.Claim(this);

    protected override void Frame()
    {
        double now = GameTime.RealNow;
        if (LocationLoader.Instance is { IsShown: true } || place != Scenes.Active.Name) Arrive(now);
        if (waiting.Count == 0) return;
        if (IsDisturbed) disturbed = now;
        if (now - arrived < SecondsToArrive || now - disturbed < SecondsOfQuiet || now - answered < SecondsBetween) return;
        var next = waiting[0];
        waiting.RemoveAt(0);
        answered = now;
        next.Speak();
    }

    private void Arrive(double now)
    {
        arrived = now;
        if (place == Scenes.Active.Name) return;
        place = Scenes.Active.Name;
        waiting.RemoveAll(call => call.Place != null && call.Place != place);
    }

    private sealed record Call(string Caller, Action Speak, string? Place);
}
