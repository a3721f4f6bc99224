using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>On a button that opens the book: its badge says how many blueprints can be learned, and is faint while none of them is new to him.</summary>
public sealed class CraftCounterBehaviour : Component
{
    public void RecalculateLernPoint()
    {
        var button = Object.Need<Button>();
        button.Badge = GameManager.Instance?.CountLearnable(-1) ?? 0;
        button.IsBadgeSeen = GameManager.Instance is { HasNewPlans: false };
    }

    protected override void Started() => RecalculateLernPoint();
    protected override void SwitchedOff() => EventManager.StopListening(CraftingWindowStandard.LearnableChanged, RecalculateLernPoint);

    protected override void SwitchedOn()
    {
        EventManager.StartListening(CraftingWindowStandard.LearnableChanged, RecalculateLernPoint);
        RecalculateLernPoint();
    }
}
