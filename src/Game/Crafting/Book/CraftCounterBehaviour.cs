using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>On a button that opens the book: its badge says how many blueprints can be learned, from when there is a new one until he has seen it.</summary>
public sealed class CraftCounterBehaviour : Component
{
    public void RecalculateLernPoint() =>
        Object.Need<Button>().Badge = GameManager.Instance is { HasNewPlans: true } game ? game.CountLearnable(-1) : 0;

    protected override void Started() => RecalculateLernPoint();
    protected override void SwitchedOff() => EventManager.StopListening(CraftingWindowStandard.LearnableChanged, RecalculateLernPoint);

    protected override void SwitchedOn()
    {
        EventManager.StartListening(CraftingWindowStandard.LearnableChanged, RecalculateLernPoint);
        RecalculateLernPoint();
    }
}
