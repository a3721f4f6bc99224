using Tavrel.Game.Characters;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// While somebody speaks or a film plays, the fallen who lie against a person who sits or lies there himself aren't seen. Whoever crumbles is gone by then.
/// </summary>
public sealed class ClearsTheStage : Component
{
    private const float Against = 1.8f, SecondsBetweenLooks = 0.2f;

    private readonly List<DissolveEnemyHelper> hidden = [];
    private double nextLook;

    protected override void Frame()
    {
        bool isOn = QuestWindows.IsTalk || CutScene.IsPlaying;
        if (isOn && GameTime.RealNow >= nextLook) Hide();
        else if (!isOn && hidden.Count > 0) Show();
    }

    private void Hide()
    {
        nextLook = GameTime.RealNow + SecondsBetweenLooks;
        List<EnemyCharacterController> fallen = World.FindAll<EnemyCharacterController>()
            .FindAll(static one => one is { IsDead: true, dissolveEnemyHelper: not null } && one.Object != CutScene.InView);
        if (fallen.Count == 0) return;
        var people = World.FindAll<ISpeaker>().FindAll(static one => one is { TurnsToTalk: false } and not CreatureCharacterController);
        foreach (var one in fallen)
        {
            if (one.dissolveEnemyHelper.OrNone() is not { } remains || !people.Exists(person => Vector3.Distance(person.Position, one.Position) < Against)) continue;
            if (remains.isDissolveActive)
            {
                remains.Object.Destroy();
                continue;
            }
            if (!hidden.Contains(remains)) hidden.Add(remains);
            foreach (var part in remains.visualMeshs) part.Fade = 1;
        }
    }

    private void Show()
    {
        foreach (var remains in hidden)
            if (remains != null)
                foreach (var part in remains.visualMeshs) part.Fade = remains.rangeDesolve;
        hidden.Clear();
    }
}
