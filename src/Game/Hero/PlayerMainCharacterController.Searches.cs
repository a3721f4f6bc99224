using Tavrel.Game.Characters;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>Whoever is bent over a box sees nobody come. So he hears them, before the first blow, and is told that the box can wait.</summary>
public sealed partial class PlayerMainCharacterController
{
    private bool wasSearching, hasLookedUp;

    private void LookUpFromSearch()
    {
        bool begins = IsSearching && !wasSearching;
        wasSearching = IsSearching;
        if (begins) hasLookedUp = Pursuer != null; // whom he sees already
        if (!wasSearching || hasLookedUp || Pursuer is not { } enemy) return;
        hasLookedUp = true;
        enemy.Object.Get<EnemyAudioController>()?.PlayHeroSpotted();
        Status.Instance?.AddQuestMessage("EventShowMessage/Message_SearchCanWait");
    }
}
