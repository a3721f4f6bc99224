using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>On a button that opens the book: its badge says how many blueprints can be learned.</summary>
public sealed class CraftCounterBehaviour : Component
{
    public void RecalculateLernPoint() => Object.Need<Button>().Badge = GameManager.Instance?.CountLearnable(-1) ?? 0;

    protected override void Started() => RecalculateLernPoint();
    protected override void SwitchedOff() => EventManager.StopListening(CraftingWindowStandard.LearnableChanged, RecalculateLernPoint);

    protected override void SwitchedOn()
    {
        EventManager.StartListening(CraftingWindowStandard.LearnableChanged, RecalculateLernPoint);
        RecalculateLernPoint();
    }
}
