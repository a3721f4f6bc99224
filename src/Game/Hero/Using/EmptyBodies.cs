using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>
/// A body that crumbles before anybody has searched it looks like lost loot. So when a fight is over, the hero is told how many had nothing on them.
/// Of a single one it is said where it lies, unless it is gone by then, another one that can be searched lies beside it, or he is speaking of what he has found on one.
/// </summary>
public sealed class EmptyBodies
{
    private const float SecondsOfPeace = 1, SecondsToRead = 3;

    /// <summary>Nearer to another body, "this one" could be either.</summary>
    private const float Beside = 3;

    /// <summary>The words drift upwards, and stay on the body: above it may lie another.</summary>
    private static readonly Vector3 beneath = new(0, -0.6f, 0);

    private int count;
    private double fellAt = double.NegativeInfinity;
    private LootCharacterController? last;

    /// <summary>Somebody has died beside the hero without anything to take.</summary>
    public void Add(LootCharacterController body)
    {
        count++;
        last = body;
        fellAt = GameTime.Now;
    }

    public void Forget() => (count, fellAt) = (0, double.NegativeInfinity);

    /// <summary>One has just fallen, perhaps to a shot: the use key is meant for that body, and for no plant over there.</summary>
    internal bool HasOneJustFallen => GameTime.Now - fellAt < SecondsToRead;

    /// <summary>Each frame.</summary>
    /// <param name="isAsked">The player has pressed the use key for one.</param>
    internal void Tell(PlayerMainCharacterController hero, bool isAsked = false)
    {
        if (CutScene.IsAhead || CutScene.IsPlaying) Forget(); // they are shown, and then buried or left behind
        bool isFight = hero.HuntingEnemiesCount > 0;
        if (count == 0 || !isAsked && (GameTime.Now - fellAt < SecondsOfPeace || isFight)) return;
        bool isAlone = count == 1 && last.OrNone() is { } one && !IsBesideAnother(one, hero) && !HeroRemarks.HasJustSpokenOfABox;
        if (isFight && !isAlone) return; // which of them had nothing is no matter now
        if (isAlone && last is { } body)
            WorldSpaceNotifications.ShowNotification(Translations.Format("Hud/EmptyBody"), PlaceOf(body) + beneath, NotificationType.Text, SecondsToRead);
        else if (count == 1) Status.Instance?.ItemFeed?.Add(new(Translations.Format("Hud/EmptyAmongOthers")));
        else Status.Instance?.ItemFeed?.Add(new(Translations.Fill(Translations.Format("Hud/EmptyBodies"), ("count", count))));
        count = 0;
    }

    private static Vector3 PlaceOf(LootCharacterController body) => body.ragdollDie?.Middle ?? body.Position;

    private static bool IsBesideAnother(LootCharacterController body, PlayerMainCharacterController hero) =>
        hero.interactionTarget.OrNone()?.Get<MonsterLootObject>() is { IsFreshBody: true } other && Vector3.Distance(other.Position, PlaceOf(body)) < Beside;
}
