using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// While somebody speaks, is tended, or a film plays, the fallen who lie against a person who sits or lies there himself aren't seen, nor those round one who
/// has the whole stage (<see cref="HasTheStage"/>). Severed limbs, and whoever crumbles, are gone for good.
/// </summary>
public sealed class ClearsTheStage : Component
{
    private const float Against = 1.8f, SecondsBetweenLooks = 0.2f;

    private readonly List<DissolveEnemyHelper> hidden = [];
    private double nextLook;

    protected override void Frame()
    {
        bool isOn = QuestWindows.IsTalk || CutScene.IsPlaying || PlayerMainCharacterController.Instance is { IsTending: true };
        if (isOn && GameTime.RealNow >= nextLook) Hide();
        else if (!isOn && hidden.Count > 0) Show();
    }

    private void Hide()
    {
        nextLook = GameTime.RealNow + SecondsBetweenLooks;
        var people = World.FindAll<ISpeaker>().FindAll(static one => one is { TurnsToTalk: false } and not CreatureCharacterController);
        var stages = World.FindAll<HasTheStage>();
        if (people.Count == 0 && stages.Count == 0) return;
        foreach (var limb in GameManager.GetParentOfTag("PartsOfEnemy")!.Children.ToArray())
            if (IsAgainstSomebody(limb.Position)) limb.Destroy();
        List<EnemyCharacterController> fallen = World.FindAll<EnemyCharacterController>()
            .FindAll(static one => one is { IsDead: true, dissolveEnemyHelper: not null } && one.Object != CutScene.InView);
        foreach (var one in fallen)
        {
            if (one.dissolveEnemyHelper.OrNone() is not { } remains || !IsAgainstSomebody(one.Position)) continue;
            if (remains.isDissolveActive)
            {
                remains.Object.Destroy();
                continue;
            }
            if (!hidden.Contains(remains)) hidden.Add(remains);
            foreach (var part in remains.visualMeshs) part.Fade = 1;
        }

        bool IsAgainstSomebody(Vector3 place) => people.Exists(person => Vector3.Distance(person.Position, place) < Against)
            || stages.Exists(person => Vector3.Distance(person.Position, place) < HasTheStage.Radius);
    }

    private void Show()
    {
        foreach (var remains in hidden)
            if (remains != null)
                foreach (var part in remains.visualMeshs) part.Fade = remains.rangeDesolve;
        hidden.Clear();
    }
}

/// <summary>On somebody whose words matter so much that no fallen enemy lies in the picture meanwhile.</summary>
public sealed class HasTheStage : Component
{
    public const float Radius = 8;
}
