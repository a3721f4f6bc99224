using Tavrel.Game.Characters;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>Whoever is bent over a box sees nobody come. So he hears them, before the first blow, and is told that the box can wait.</summary>
public sealed partial class PlayerMainCharacterController
{
    private bool hasLookedUp;

    private void LookUpFromSearch()
    {
        if (!IsSearching) hasLookedUp = false;
        else if (!hasLookedUp && Pursuer is { } enemy)
        {
            hasLookedUp = true;
            enemy.Object.Get<EnemyAudioController>()?.PlayHeroSpotted();
            Status.Instance?.AddQuestMessage("EventShowMessage/Message_SearchCanWait");
        }
    }
}
