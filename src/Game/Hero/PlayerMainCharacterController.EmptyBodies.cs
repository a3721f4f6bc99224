using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>
/// A body that crumbles before anybody has searched it looks like lost loot. So when a fight is over, the hero is told how many had nothing on them.
/// Of a single one it is said where that lay, since the hero may already be at another.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const float SecondsOfPeace = 1, SecondsToRead = 3;

    /// <summary>The words drift upwards, and stay on the body: above it may lie another.</summary>
    private static readonly Vector3 beneath = new(0, -0.6f, 0);

    private int emptyBodies;
    private double fellAt;
    private Vector3 lastEmptyBody;

    /// <summary>Somebody has died beside the hero without anything to take.</summary>
    public void CountEmptyBody(Vector3 at)
    {
        emptyBodies++;
        lastEmptyBody = at;
        fellAt = GameTime.Now;
    }

    private void TellOfEmptyBodies()
    {
        if (emptyBodies == 0 || GameTime.Now - fellAt < SecondsOfPeace || HuntingEnemiesCount > 0) return;
        if (emptyBodies == 1) WorldSpaceNotifications.ShowNotification(Translations.Format("Hud/EmptyBody"), lastEmptyBody + beneath, NotificationType.Text, SecondsToRead);
        else Status.Instance?.ItemFeed?.Add(new(Translations.Fill(Translations.Format("Hud/EmptyBodies"), ("count", emptyBodies))));
        emptyBodies = 0;
    }
}
