namespace Tavrel.Content.Items;

/// <summary>Makes the database of items out of the tables in this folder. Each item is a template: "Items/Food_Beer".</summary>
public static class ItemWorkshop
{
    /// <summary>By number; 0 is no tier, 9 the special one.</summary>
    private static readonly string[] Tiers = ["", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"];

    /// <summary>The numbers are worked out on another core while the game starts.</summary>
    public static void Register()
    {
        var lines = Task.Run(() => ItemTables.Read(ContentFolder.Of("Items")));
        Catalogue.Add(ItemManager.DatabaseKey, () => Make(lines.GetAwaiter().GetResult()));
    }

    private static ItemDatabase Make(IReadOnlyList<ItemLine> lines)
    {
        string folder = ContentFolder.Of("Items");
        var stats = Table.Read(Path.Combine(folder, "stats.tsv")).Select(Stat).ToDictionary(stat => stat.statName);
        var categories = Table.Read(Path.Combine(folder, "categories.tsv"))
            .Select(row => new ItemCategory((uint)row.Whole("id"), row["name"], row["icon"], row.Real("cooldown")))
            .ToDictionary(category => category.name);
        var tiers = Tiers.Select((name, tier) => new ItemRarity((uint)tier, name, Colour(tier))).ToArray();
        var places = Enum.GetValues<EquipmentName>().ToDictionary(place => place.ToString(), place => new EquipmentType(place.ToString(), place, []));
        var gold = new CurrencyDefinition
        {
            ID = 0, singleName = "gold", pluralName = "gold", icon = "coins", allowFractions = false, autoConvertFractions = false,
        };
        var modifications = Table.Read(Path.Combine(folder, "modifications.tsv")).ToDictionary(row => row["modification"]);

        InventoryItemBase[] items = [.. lines.Select(Template)];
        return new()
        {
            items = items,
            craftingCategories = BuildingTable.Describe(new BlueprintTables(items, gold).Read()),
            rarities = tiers,
            categories = [.. categories.Values],
            statDefinitions = [.. stats.Values],
            equipmentTypes = [.. places.Values],
            currencies = [gold],
        };

        InventoryItemBase Template(ItemLine line)
        {
            string key = "Items/" + line.Name;
            Catalogue.Add(key, () =>
            {
                var made = new SceneObject(line.Name);
                Make(made, line);
                return made;
            });
            return Catalogue.Template(key)!.Need<InventoryItemBase>();
        }

        void Make(SceneObject made, ItemLine line)
        {
            switch (line.Kind)
            {
                case "Equippable":
                    made.Add<EquippableInventoryItem>(item =>
                    {
                        Fill(item, line);
                        item.equipmentType = places[line.Traits["slot"]];
                        item.instrument = line.Word("tool", RequiredInstrument.None);
                        item.extendBySlots = line.Count("room", 0);
                        item.playOnEquip = Audio.Info("item-equip");
                    });
                    break;
                case "Consumable":
                    made.Add<ConsumableInventoryItem>(item =>
                    {
                        Fill(item, line, ActionEffect.Restore);
                        item.audioClipWhenUsed = Audio.Info(ThroatSound(line));
                    });
                    if (line.Traits.ContainsKey("teaches"))
                        made.Add<LearnBlueprintByUsingItem>(lesson =>
                        {
                            lesson.teaches = line.Word("teaches", default(ItemName));
                            lesson.blueprintCount = line.Count("pieces", 1);
                        });
                    break;
                case "Pouch":
                    made.Add<ItemPouchInventoryItem>(item =>
                    {
                        Fill(item, line);
                        item.generateItems = true;
                        item.filterGroups = [.. line.List("holds").Select(goods => Goods(goods, line))];
                        item.maxAmountTotal = item.filterGroups.Sum(group => group.maxAmount);
                        item.audioClipWhenUsed = Audio.Info("paper");
                    });
                    break;
                default:
                    if (line.Id == (int)ItemName.Resources_Gold)
                        made.Add<CurrencyInventoryItem>(item =>
                        {
                            Fill(item, line);
                            item.currency = gold;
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
                    else made.Add<UnusableInventoryItem>(item =>
                    {
                        Fill(item, line);
                        item.isThrown = line.Word("tool", RequiredInstrument.None) == RequiredInstrument.DevilsBrew;
                    });
                    break;
            }
        }

        // "Food:1-3": one to three different things of that category, of those that are sold for less than half the parcel's price.
        InventoryItemGeneratorFilterGroup Goods(string text, ItemLine parcel)
        {
            var category = text.Split(':')[0];
            var amount = text.Split(':')[1].Split('-');
            return new()
            {
                minAmount = int.Parse(amount[0]), maxAmount = int.Parse(amount[^1]), minStackSize = 1, maxStackSize = 4,
                filters = new()
                {
                    filters =
                    [
                        new(RestrictionType.Category, ItemFilter.FilterType.Equal) { categoryValue = categories[category] },
                        new(RestrictionType.Stat, ItemFilter.FilterType.GreatherThan) { statDefinitionValue = stats["Coins"] },
                        new(RestrictionType.Stat, ItemFilter.FilterType.LessThan)
                            { statDefinitionValue = stats["Coins"], floatValue = (float)parcel.Number("Coins") / 2 },
                    ],
                },
            };
        }

        void Fill(InventoryItemBase item, ItemLine line, ActionEffect effect = ActionEffect.Add)
        {
            item.ID = (uint)line.Id;
            item.name = line.Name;
            item.icon = line.Icon;
            item.category = categories[line.Category];
            item.rarity = tiers[line.Tier];
            item.maxStackSize = (uint)line.Stack;
            item.stats = [.. line.Stats.Select(stat => new StatDecorator(stats[stat.Key], stat.Value, effect))];
            item.fuel = line.Traits.ContainsKey("fuel");
            item.isUniqueQuestItem = line.Traits.ContainsKey("quest");
            item.baseForCraft = line.Traits.ContainsKey("base");
            item.ItemFaction = line.Word("faction", RaidFactions.None);
            item.UsedBodyParts = line.Words<BodyParts>("covers");

            item.WeaponModificationType = line.Word("modification", WeaponModification.None);
            item.WeaponSubtype = line.Word("weapon", WeaponSubtype.None);
            item.weaponType = item.WeaponSubtype switch
            {
                WeaponSubtype.None => line.Family == "melee-part" ? WeaponType.Melee : WeaponType.None, // says which desk makes it
                >= WeaponSubtype.Crossbow => WeaponType.Range,
                _ => WeaponType.Melee,
            };
            item.MeleeType = line.Word("hands", MeleeType.None);
            item.WeaponModifications = [.. line.List("takes").Select(name => Modification(modifications[name], line))];
            foreach (var setting in item.WeaponModifications)
                if (!item.AvailableWeaponModificationSlots.Contains(setting.ModificationSlot))
                    item.AvailableWeaponModificationSlots.Add(setting.ModificationSlot);
        }
    }

    private static string ThroatSound(ItemLine line) => line.Family switch
    {
        "fruit" or "raw-food" or "tin" or "meal" => "eat",
        "blueprint" => "paper",
        "medicine" when line.Icon.Contains("bandage") => "bandage",
        "medicine" when line.Icon.Contains("syringe") || line.Icon.Contains("stimul") => "syringe",
        "medicine" => "pills",
        _ => "drink",
    };

    private static uint Colour(int tier) => (uint)(tier switch { 0 => Palette.Dust, 9 => Palette.Tier(0), _ => Palette.Tier(Math.Min(tier, 5)) });

    private static StatDefinition Stat(TableRow row) => new()
    {
        ID = row.Whole("id"), statName = row["name"], category = row["group"], icon = row["icon"] is "" ? null : row["icon"],
        showInUI = row.Whole("shown") == 1, baseValue = row.Real("start"), maxValue = row.Real("most"),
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

        double Share(string stat) => weapon.Number(stat) * row.Number(stat) / 100;
    }
}
