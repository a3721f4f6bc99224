using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>
/// A body that crumbles before anybody has searched it looks like lost loot. So when a fight is over, the hero is told how many had nothing on them.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const float SecondsOfPeace = 1;

    private int emptyBodies;
    private double fellAt;

    /// <summary>Somebody has died beside the hero without anything to take.</summary>
    public void CountEmptyBody()
    {
        emptyBodies++;
        fellAt = GameTime.Now;
    }

    private void TellOfEmptyBodies()
    {
        if (emptyBodies == 0 || GameTime.Now - fellAt < SecondsOfPeace || HuntingEnemiesCount > 0) return;
        string words = Translations.Format(emptyBodies == 1 ? "Hud/EmptyBody" : "Hud/EmptyBodies");
        Status.Instance?.ItemFeed?.Add(new(Translations.Fill(words, ("count", emptyBodies))));
        emptyBodies = 0;
    }
}
