/*
 * Remembers, per scene, which broken things the hero has looked at and which repair set each
 * takes. RepairTrigger notes a thing when it shows the window without a quest or unique name, and
 * RepairUI forgets it once it is paid for. In turns the stored text back into names and parts.
 * Entries join a name and a set number, as in "Lamp|11002;Door|11005".
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>What the hero has found broken on his way and hasn't mended: the card of its place names it, and he keeps its parts with him while he is bound for there.</summary>
public static class FoundBroken
{
    private const char BetweenThings = ';', BeforeParts = '|';

    /// <param name="Name">In the player's language.</param>
    public readonly record struct Thing(string Name, ItemAmountRow[] Parts)
    {
        public bool HasParts => Array.TrueForAll(Parts, static row => InventoryManager.GetItemCount(row.item.ID) >= row.amount);
    }

    public static IEnumerable<Thing> In(SceneName place)
    {
        // An entry with the wrong shape, no translation, no number or no matching blueprint is
        // passed over.
        foreach (string thing in Noted(place))
            if (thing.Split(BeforeParts) is [var term, var set] && Translations.Find(term) is { } name && int.TryParse(set, out int id)
                && ItemManager.database.Crafting(BlueprintCategory.Repair)?.blueprints.FirstOrDefault(plan => plan._ID == id) is { } plan)
                yield return new(name, plan.requiredItems);
    }

    internal static void Note(InteractionObject? thing, RepairOptions set)
    {
        if (thing is not { ObjectName.Length: > 0 } || GameManager.GetActiveSceneName() is var place && place == SceneName.Home) return;
        // Distinct keeps a second look at the same thing from adding a second entry.
        Write(place, Noted(place).Append($"{thing.ObjectName}{BeforeParts}{(int)set}").Distinct());
    }

    internal static void Forget(InteractionObject? thing)
    {
        var place = GameManager.GetActiveSceneName();
        // The separator belongs to the prefix, so forgetting "Door" leaves "DoorFrame|11002"
        // alone.
        if (thing != null) Write(place, Noted(place).Where(noted => !noted.StartsWith(thing.ObjectName + BeforeParts, StringComparison.Ordinal)));
    }

    private static string[] Noted(SceneName place) => PlayerPrefsExtend.GetString(Key(place)).Split(BetweenThings, StringSplitOptions.RemoveEmptyEntries);

    private static void Write(SceneName place, IEnumerable<string> things) => PlayerPrefsExtend.SetString(Key(place), string.Join(BetweenThings, things));

    private static string Key(SceneName place) => "FoundBroken_" + place;
}
