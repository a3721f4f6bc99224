using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the hero has just found, made or been given that is better than what he wears or holds. The key that changes weapons puts it on, without a window:
/// all clothes at the first press, and a weapon at the next. The offer stands until he has taken it, or has gone on without it.
/// </summary>
public sealed class NewGear(PlayerMainCharacterController hero)
{
    /// <summary>After so long, whoever is so far from where he has found it doesn't want it.</summary>
    private const float Seconds = 10, GoneOn = 15;

    private EquippableInventoryItem[] found = [], offered = [];
    private float left;
    private Vector3 foundAt;
    private Scene? foundIn;
    private double offeredAt = double.NegativeInfinity;

    /// <summary>When he last put something on, and how much. Some press once for each piece.</summary>
    private (double At, int Pieces) putOn = (double.NegativeInfinity, 0);

    /// <summary>One for each place of the body. Whoever is hunted has no time for it, and wants his other weapon from that key.</summary>
    public IReadOnlyList<EquippableInventoryItem> Offered => offered.Length > 0 && hero.HuntingEnemiesCount > 0 ? [] : offered;

    /// <summary>What the key was for has just ended.</summary>
    private bool HasJustEnded => Offered.Count == 0 && (GameKeys.Rests(offeredAt) || GameKeys.Rests(putOn.At, putOn.Pieces));

    /// <summary>What he was offered before and hasn't put on yet still counts.</summary>
    public void Add(IEnumerable<InventoryItemBase> things) => Offer(found.Union(things.OfType<EquippableInventoryItem>()));

    /// <summary>Each frame. Under a window nobody reads what is offered.</summary>
    internal void Follow()
    {
        if (found.Length == 0) return;
        if (Offered.Count > 0) offeredAt = GameTime.Now;
        if (!Controls.IsInWindow) left -= GameTime.Delta;
        if (left <= 0 && (foundIn != Scenes.Active || Vector3.Distance(hero.Position, foundAt) > GoneOn)) found = offered = [];
        else if (!Array.TrueForAll(offered, IsForHim)) Offer(found);
    }

    /// <returns>Whether the press was for that: there is something to put on, or was a moment ago.</returns>
    public bool PutOn()
    {
        if (HasJustEnded) return true;
        if (Offered.Count == 0) return false;
        putOn = (GameTime.Now, offered.Length);
        BoxUI.WearAndTell(offered);
        Offer(found.Except(offered));
        return true;
    }

    private void Offer(IEnumerable<EquippableInventoryItem> things)
    {
        var before = offered;
        found = [.. things.Where(IsForHim)];
        offered = [.. BoxUI.BetterAmong(found)];
        if (offered.Except(before).Any()) (left, foundAt, foundIn) = (Seconds, hero.Position, Scenes.Active);
    }

    /// <summary>It is in his bag, and no task wants it.</summary>
    private static bool IsForHim(InventoryItemBase gear) => gear != null && InventoryManager.IsInventoryCollection(gear.itemCollection)
        && InventoryManager.instance?.box?.IsWanted((ItemName)gear.ID) != true;
}
