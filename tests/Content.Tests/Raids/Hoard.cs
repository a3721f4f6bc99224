using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Raids;

/// <summary>A home worth robbing, and a count of what it holds.</summary>
internal static class Hoard
{
    private static readonly ItemName[] goods =
        [Weapons_Pistol, Weapons_AK74, Weapons_BoneAx, Clothes_CombatReefer, Clothes_AGRCap, Resources_Wood, Resources_Rope, Resources_Nails];

    private static IEnumerable<BoxTrigger> Boxes => HomeStock.Boxes;

    /// <summary>In the boxes of the open home.</summary>
    public static long Count => Boxes.SelectMany(box => box.items).Sum(item => item?.currentStackSize ?? 0);

    public static long Shown => World.Find<RaiderStealItemsPopup>()!.robberingItems.Sum(taken => taken.Amount);

    public static void Fill()
    {
        foreach (var box in Boxes)
        {
            foreach (var item in goods.Concat(goods)) box.AddItem((int)item, Math.Min(10, ItemManager.database[item].maxStackSize));
            box.ChangedBoxCollection();
            box.saveableObject?.Save();
        }
        PlayerPrefsExtend.Save();
    }

    /// <summary>Hears everybody out, and closes the journal if it has opened.</summary>
    public static void Listen(this Playthrough game)
    {
        for (int quiet = 0; quiet < 4; quiet++)
        {
            game.Wait(0.3f);
            if (!QuestWindows.IsAnyVisible) continue;
            game.Press(QuestWindows.Journal is { IsVisible: true } ? Key.Escape : Controls.Actions[GameKeys.Interact][0]);
            quiet = 0;
        }
    }

    /// <summary>As if he had travelled there.</summary>
    public static void Visit(this Playthrough game, string scene, string mapKey = "Home")
    {
        PlayerPrefsExtend.SetString("CurrentLocation", mapKey);
        game.Restart(scene);
        game.Wait(0.5f);
    }
}
