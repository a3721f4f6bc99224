using Tavrel.Game.Characters;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>
/// Whoever is bent over a box sees nobody come. So he hears them, before the first blow, and is told that the box can wait. A small find that lies
/// open beside him is put away.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private bool wasAtBox, hasLookedUp;

    private void LookUpFromSearch()
    {
        var find = InventoryWindow.Instance is { ShowsFind: true, window.isVisible: true } bag ? bag : null;
        bool isAtBox = IsSearching || find != null, begins = isAtBox && !wasAtBox;
        wasAtBox = isAtBox;
        if (begins) hasLookedUp = Pursuer != null; // whom he sees already
        if (!isAtBox || hasLookedUp || Pursuer is not { } enemy) return;
        hasLookedUp = true;
        find?.Hide();
        enemy.Object.Get<EnemyAudioController>()?.PlayHeroSpotted();
        Status.Instance?.AddQuestMessage("EventShowMessage/Message_SearchCanWait");
    }
}
