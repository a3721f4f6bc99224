/*
 * Toggles the crafting window, unless the hero is dead or the location loader is on show, then
 * tells the lessons of the press and ends the crafting hint if it is up.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Interface;

/// <summary>The way into the book of blueprints.</summary>
public sealed partial class Status
{
    public Button? BlueprintsButton;

    public void OnCrafting()
    {
        if (Hero is { IsDead: true } || LocationLoader.Instance is { IsShown: true }) return;
        InventoryManager.instance?.craftingStandard?.window.Toggle();
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Blueprints));
        if (CraftTutorial is { IsActiveSelf: true }) DisableCraftHint();
    }
}
