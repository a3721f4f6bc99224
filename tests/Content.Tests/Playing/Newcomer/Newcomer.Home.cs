/*
 * Balances his bag against the chests at home. KeepHouse visits each chest worth opening, puts
 * away what IsSpare allows, takes out what IsLacking asks for, and then spends skill points
 * through Learn. Both tests rest on IsCovered, which asks whether the rest of the bag already does
 * an item's job. The shared set of needed items keeps a quest's goods from being stored. When
 * PlansAhead is set, Unpack does all of this instead.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>Between two trips: he stores what he has brought, packs what he lacks, and learns something.</summary>
internal sealed partial class Newcomer
{
    private static readonly string[] favourites = ["SoundConstitution", "FollowThrough", "PostmansLegs", "GoodMemory", "SmallSips", "FeetUp"];

    public static IEnumerable<InventoryItemBase> Stored => Chests.SelectMany(chest => chest.boxTrigger!.items).OfType<InventoryItemBase>();

    private static IEnumerable<ContainerObject> Chests =>
        World.FindAll<ContainerObject>().Where(box => HomeStock.Boxes.Contains(box.boxTrigger)).OrderBy(Away);

    private static bool IsOwn(ContainerObject box) => HomeStock.Boxes.Contains(box.boxTrigger) || box.Object.Get<PottingCrate>() != null;

    public void KeepHouse()
    {
        if (PlansAhead)
        {
            Unpack();
            return;
        }
        // The copy fixes the order of the visits, which would otherwise depend on where he stands
        // when the chests are listed.
        foreach (var chest in Chests.ToArray())
        {
            var box = chest.boxTrigger!;
            // A chest is skipped if he can neither store something in it nor take something that
            // he lacks.
            if (!(Room(box) > 0 && Bag.Held.Any(IsSpare)) && !box.items.Any(item => item != null && IsLacking(item))) continue;
            if (Chests.Any(other => other != chest && TakesTheKey(other, chest) && Vector3.Distance(other.Position, chest.Position) < 3)) continue;
            if (World.FindAll<NPC_InteractionObject>().Exists(one => Vector3.Distance(one.Position, chest.Position) < 2)) continue; // he would talk to him
            if (!Open(chest)) continue;
            game.Press(GameKeys.PutAway);
            // The least worthy goes in first and, below, the worthiest comes out first, so that
            // room which runs short goes to the better things. Both lists are copied because
            // moving items changes them.
            foreach (var item in Bag.Held.OrderBy(Worth).ToArray())
                if (IsSpare(item) && Box.CanAddItem(item)) Handle("double", item);
            foreach (var item in Box.Held.OrderByDescending(Worth).ToArray())
                if (IsLacking(item)) Handle("double", item);
            CloseBag();
            Tend();
        }
        Learn(favourites);
        Diary.Note($"sets out with {List(Bag.Held.Append(InventoryManager.GetCurrentSkillbarItem()))}; health {State.HP:0}");
    }

    /// <summary>
    /// An errand's box wins over any chest; otherwise a filled box wins over an empty one.
    /// </summary>
    private static bool TakesTheKey(ContainerObject other, ContainerObject chest) => other.IsErrand || IsEmpty(chest) && !IsEmpty(other);

    private static bool IsEmpty(ContainerObject chest) => chest.boxTrigger!.items.All(static item => item == null);

    /// <summary>Between two that stand side by side he clicks on the one that he means.</summary>
    private bool Open(ContainerObject chest)
    {
        const float Beside = 1.05f;
        bool IsNamed() => Hero.interactionTarget == chest.Object;
        OpenWayTo(chest.Position);
        // He may stop 3 away once the chest is his target. If something else is, he comes within
        // 1.05, from where he clicks on the chest itself.
        if (!Go(() => chest.Position, () => Away(chest) < (IsNamed() ? 3 : Beside), chest.boxTrigger!.uniqueName)) return false;
        string what = "opening " + chest.boxTrigger.uniqueName;
        if (IsNamed()) return Hold(GameKeys.Interact, () => IsBagOpen, 8, what);
        Controls.MovePointer(Camera.Main!.ToScreen(chest.Position + Vector3.UnitY * 0.4f));
        game.Press(Key.MouseLeft);
        return Keep(() => { }, () => IsBagOpen, 8, what);
    }

    /// <summary>He takes along one tool of a kind, one weapon to spare, and sixty points' worth for each need.</summary>
    private static bool IsCovered(InventoryItemBase item)
    {
        // The item itself is left out, so the question is whether he could do without it. A tool
        // is covered by another with the same ID, in the bag or in his hand, and a weapon by any
        // other in the bag that isn't a tool.
        var others = Bag.Held.Where(other => other != item).ToList();
        if (IsTool(item)) return others.Append(Weapon).Any(other => other?.ID == item.ID);
        if (Punch(item) > 0) return others.Any(other => Punch(other) > 0 && !IsTool(other));
        // Two others worth 30 each make 60 and cover the need, while one alone doesn't. An item
        // that helps with no need passes as covered.
        return needs.All(need => !Helps(item, need) || Supply(need) >= 60);

        float Supply(string need) => others.Where(other => Helps(other, need)).Sum(other => Stat(other, need) * other.currentStackSize);
        static bool IsTool(InventoryItemBase item) => item is EquippableInventoryItem { instrument: not RequiredInstrument.None };
    }

    private bool IsSpare(InventoryItemBase item) => !needed.Contains((ItemName)item.ID) && !IsBetter(item) && IsCovered(item);

    /// <summary>
    /// Unlike IsSpare, this ignores the needed items: they are kept, but not taken out of a chest
    /// here.
    /// </summary>
    private static bool IsLacking(InventoryItemBase item) => IsBetter(item) || !IsCovered(item);

    private void Learn(string[] names)
    {
        var choices = from name in names
            from page in Perks.Instance!.perks
            from card in page.Value
            where card.nameKey == name && Perks.WhatHinders(card) == Perks.Hindrance.None
            select (page.Key, card);
        // The query runs afresh in each round, so a perk just learnt drops out and one that it
        // unlocks can come in. He takes the first in the order of the names, and stops when none
        // is free of hindrances.
        while (choices.ToArray() is [var (tab, perk), ..])
        {
            int points = State.skill_points;
            Settle();
            game.Press(GameKeys.Skills);
            game.Click(tab.ToString());
            game.Click(perk.nameKey);
            game.Click("Learn");
            game.Wait(Reading);
            game.Press(Key.Escape);
            game.Wait(0.5f);
            // Exactly one point has to be gone; this also catches a click that had no effect,
            // which would otherwise repeat the round for ever.
            Assert.Equal(points - 1, State.skill_points);
            Diary.Count("skills");
        }
    }
}
