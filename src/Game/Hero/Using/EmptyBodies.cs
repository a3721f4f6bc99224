using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>
/// A beast or two has nothing on it. Whoever presses the use key for one that has just fallen is told so, and isn't led to some plant instead.
/// </summary>
public sealed class EmptyBodies
{
    private const float Seconds = 3;

    /// <summary>The words drift upwards, and stay on the body: above it may lie another.</summary>
    private static readonly Vector3 beneath = new(0, -0.6f, 0);

    private double fellAt = double.NegativeInfinity;
    private LootCharacterController? last;

    internal bool HasOneJustFallen => GameTime.Now - fellAt < Seconds;

    /// <summary>Somebody has died beside the hero without anything to take.</summary>
    public void Add(LootCharacterController body) => (last, fellAt) = (body, GameTime.Now);

    public void Forget() => (last, fellAt) = (null, double.NegativeInfinity);

    /// <summary>The player has pressed the use key, and there is nothing else for it.</summary>
    internal void Tell()
    {
        if (!HasOneJustFallen || last.OrNone() is not { } body) return;
        WorldSpaceNotifications.ShowNotification(Translations.Format("Hud/EmptyBody"), (body.ragdollDie?.Middle ?? body.Position) + beneath, NotificationType.Text, Seconds);
        last = null;
    }
}
