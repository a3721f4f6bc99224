/*
 * Builds the template of an item from its ItemLine. Template files a builder under the item's name
 * and asks for the result at once; the builder runs Make, which picks the component by the line's
 * Kind. Each way goes through Fill for what all items share, and Fill ends with FillWeapon. Stats,
 * categories, tiers, places and modifications are taken from the one ItemVocabulary, so items
 * share those objects, and a name that its tables lack throws instead of being passed over.
 */
namespace Tavrel.Content.Items;

/// <summary>Makes the template of an item out of its line.</summary>
internal sealed class ItemMaker(ItemVocabulary parts)
{
    public InventoryItemBase Template(ItemLine line)
    {
        string key = "Items/" + line.Name;
        Catalogue.Add(key, () =>
        {
            var made = new SceneObject(line.Name);
            Make(made, line);
            return made;
        });
        // Finds the component by its base class, so each branch of Make has to add one that
        // derives from InventoryItemBase.
        return Catalogue.Template(key)!.Need<InventoryItemBase>();
    }

    private void Make(SceneObject made, ItemLine line)
    {
        switch (line.Kind)
        {
            case "Equippable": MakeGear(made, line); break;
            case "Consumable": MakeConsumable(made, line); break;
            case "Pouch": MakePouch(made, line); break;
            default: MakePlain(made, line); break;
        }
    }

    private void MakeGear(SceneObject made, ItemLine line) => made.Add<EquippableInventoryItem>(item =>
    {
        Fill(item, line);
        // Gear must have a "slot" trait, spelt like a value of EquipmentName; otherwise the lookup
        // throws.
        item.equipmentType = parts.Places[line.Traits["slot"]];
        item.instrument = line.Word("tool", RequiredInstrument.None);
        item.extendBySlots = line.Count("room", 0);
        item.playOnEquip = Audio.Info("item-equip");
    });

    private void MakeConsumable(SceneObject made, ItemLine line)
    {
        made.Add<ConsumableInventoryItem>(item =>
        {
            // The stats of a consumable are marked Restore, where all other kinds keep Fill's
            // default, Add.
            Fill(item, line, ActionEffect.Restore);
            item.audioClipWhenUsed = Audio.Info(ThroatSound(line));
        });
        // Only what teaches gets a second component beside the item itself. Without "pieces" it
        // counts as one piece of the blueprint.
        if (!line.Traits.ContainsKey("teaches")) return;
        made.Add<LearnBlueprintByUsingItem>(lesson =>
        {
            lesson.teaches = line.Word("teaches", default(ItemName));
            lesson.blueprintCount = line.Count("pieces", 1);
        });
    }

    private void MakePouch(SceneObject made, ItemLine line) => made.Add<ItemPouchInventoryItem>(item =>
    {
        Fill(item, line);
        item.generateItems = true;
        item.filterGroups = [.. line.List("holds").Select(goods => Goods(goods, line))];
        // Comes after filterGroups, because it adds them up: groups of "1-3" and "1-2" kinds allow
        // 3 + 2 = 5 in all, unless the line sets "most".
        item.maxAmountTotal = (int)line.Count("most", (uint)item.filterGroups.Sum(group => group.maxAmount));
        item.audioClipWhenUsed = Audio.Info("paper");
    });

    /// <summary>
    /// The first test that fits decides: gold by its id, then whatever has a "plays" trait, even if
    /// its family is "kit", then kits. The rest can't be used.
    /// </summary>
    private void MakePlain(SceneObject made, ItemLine line)
    {
        if (line.Id == (int)ItemName.Resources_Gold)
            made.Add<CurrencyInventoryItem>(item =>
            {
                Fill(item, line);
                item.currency = parts.Gold;
            });
        else if (line.Traits.TryGetValue("plays", out string? sound))
            made.Add<HoldfastQuestItem>(item =>
            {
                Fill(item, line);
                item.message = "UseItem";
                item.parameter = line.Name;
                item.reduceOnUse = false;
                item.audioClipWhenUsed = Audio.Info(sound);
            });
        else if (line.Family == "kit") made.Add<InventoryItemBase>(item => Fill(item, line)); // its window does the work
        else
            made.Add<UnusableInventoryItem>(item =>
            {
                Fill(item, line);
                item.isThrown = line.Word("tool", RequiredInstrument.None) == RequiredInstrument.DevilsBrew;
            });
    }

    /// <summary>
    /// "Food:1-3x2-4": stacks of two to four of one to three different things of that category, each sold for less than half the parcel's price. A third number
    /// is the least price, or both limits, a fourth how often at least Jill has it: what many have a use for, and a fifth how likely each thing is.
    /// </summary>
    private InventoryItemGeneratorFilterGroup Goods(string text, ItemLine parcel)
    {
        var category = text.Split(':')[0];
        // "Food:1-3x2-4" falls into the kinds 1 and 3 and the pieces 2 and 4. What follows is
        // known only by its place, so a fourth number needs a third before it.
        string[] amounts = text.Split(':')[1].Split('x'), kinds = amounts[0].Split('-'), pieces = amounts[1].Split('-');
        // With no third number the price must be above 0 and below half the parcel's: under 15 for
        // a parcel of 30 coins. "10" raises only the lower limit, "10-20" sets both.
        float[] prices = amounts.Length > 2 ? Array.ConvertAll(amounts[2].Split('-'), Number) : [0];
        List<ItemFilter> filters =
        [
            new(RestrictionType.Category, ItemFilter.FilterType.Equal) { categoryValue = parts.Categories[category] },
            Stat("Coins", ItemFilter.FilterType.GreatherThan, prices[0]),
            Stat("Coins", ItemFilter.FilterType.LessThan, prices.Length > 1 ? prices[1] : (float)parcel.Number("Coins") / 2),
        ];
        if (amounts.Length > 3) filters.Add(Stat("Probability CapShop", ItemFilter.FilterType.GreatherThan, Number(amounts[3])));
        // [0] and [^1] are the same entry when there is no dash, so "2" means from 2 to 2.
        // maxStackSize is kept one above what is written: "2-4" gives 2 and 5.
        return new()
        {
            minAmount = int.Parse(kinds[0]), maxAmount = int.Parse(kinds[^1]), minStackSize = int.Parse(pieces[0]), maxStackSize = int.Parse(pieces[^1]) + 1,
            filters = new() { filters = [.. filters] }, itemsChanceFactor = amounts.Length > 4 ? Number(amounts[4]) : 1,
        };

        ItemFilter Stat(string name, ItemFilter.FilterType compares, float value) =>
            new(RestrictionType.Stat, compares) { statDefinitionValue = parts.Stats[name], floatValue = value };

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    private void Fill(InventoryItemBase item, ItemLine line, ActionEffect effect = ActionEffect.Add)
    {
        item.ID = (uint)line.Id;
        item.name = line.Name;
        item.icon = line.Icon;
        item.category = parts.Categories[line.Category];
        // Tiers is an array by number, so a tier outside 0 to 9 throws.
        item.rarity = parts.Tiers[line.Tier];
        item.maxStackSize = (uint)line.Stack;
        item.stats = [.. line.Stats.Select(stat => new StatDecorator(parts.Stats[stat.Key], stat.Value, effect))];
        // For "fuel", "quest" and "base" it counts only that the word is there; a value after it
        // is ignored.
        item.fuel = line.Traits.ContainsKey("fuel");
        item.isUniqueQuestItem = line.Traits.ContainsKey("quest");
        item.Keeping = line.Word("keep", Keeping.None);
        item.baseForCraft = line.Traits.ContainsKey("base");
        item.ItemFaction = line.Word("faction", RaidFactions.None);
        item.UsedBodyParts = line.Words<BodyParts>("covers");
        FillWeapon(item, line);
    }

    /// <summary>What only weapons and their parts have. For all others, nothing of it stands in the line.</summary>
    private void FillWeapon(InventoryItemBase item, ItemLine line)
    {
        item.WeaponModificationType = line.Word("modification", WeaponModification.None);
        item.WeaponSubtype = line.Word("weapon", WeaponSubtype.None);
        // The order of WeaponSubtype matters: Crossbow and everything numbered above it shoots,
        // everything below it except None is for close fighting. A new subtype has to be put on
        // the right side.
        item.weaponType = item.WeaponSubtype switch
        {
            WeaponSubtype.None => line.Family == "melee-part" ? WeaponType.Melee : WeaponType.None, // says which desk makes it
            >= WeaponSubtype.Crossbow => WeaponType.Range,
            _ => WeaponType.Melee,
        };
        item.MeleeType = line.Word("hands", MeleeType.None);
        item.WeaponModifications = [.. line.List("takes").Select(name => Modification(parts.Modifications[name], line))];
        // Several modifications may fit the same slot, which is to be listed once.
        foreach (var setting in item.WeaponModifications)
            if (!item.AvailableWeaponModificationSlots.Contains(setting.ModificationSlot))
                item.AvailableWeaponModificationSlots.Add(setting.ModificationSlot);
    }

    /// <summary>
    /// Medicine is told apart by its icon's name, and the arms are tried from the top, so the plain
    /// "medicine" has to stay below the two with a condition. Any family not named here sounds like
    /// a drink.
    /// </summary>
    private static string ThroatSound(ItemLine line) => line.Family switch
    {
        "fruit" or "raw-food" or "tin" or "meal" => "eat",
        "blueprint" => "paper",
        "medicine" when line.Icon.Contains("bandage") => "bandage",
        "medicine" when line.Icon.Contains("syringe") || line.Icon.Contains("stimul") => "syringe",
        "medicine" => "pills",
        _ => "drink",
    };

    private static WeaponModificationSettings Modification(TableRow row, ItemLine weapon)
    {
        var kind = row.Word<WeaponModification>("modification");
        return new()
        {
            WeaponMod = kind,
            ModificationSlot = SettingsForModificationWindow.matchModSlots[kind],
            Damage = (int)Math.Round(Share("Damage")),
            AttackSpeed = (float)Math.Round(Share("Attack Speed"), 2),
            Range = (float)Math.Round(Share("Attack Range"), 1),
            Durability = (int)Math.Round(Share("Durability")),
        };

        // The table holds percentages of the weapon's own number, in columns named like the stats:
        // 15 on a Damage of 40 adds 6. For a stat the weapon lacks it is 0. Math.Round takes
        // halves to the even number, so 2.5 becomes 2.
        double Share(string stat) => weapon.Number(stat) * row.Number(stat) / 100;
    }
}
