namespace Tavrel.Content.Items;

/// <summary>Makes the database of items out of the tables in this folder. Each item is a template: "Items/Food_Beer".</summary>
public static class ItemWorkshop
{
    /// <summary>By number; 0 is no tier, 9 the special one.</summary>
    private static readonly string[] Tiers = ["", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"];

    public static void Register() => Catalogue.Add(ItemManager.DatabaseKey, Make);

    public static ItemDatabase Make()
    {
        string folder = ContentFolder.Of("Items");
        var stats = Table.Read(Path.Combine(folder, "stats.tsv")).Select(Stat).ToDictionary(stat => stat.statName);
        var categories = Table.Read(Path.Combine(folder, "categories.tsv"))
            .Select(row => new ItemCategory((uint)row.Whole("id"), row["name"], row["icon"], (float)row.Number("cooldown"))).ToDictionary(category => category.name);
        var tiers = Tiers.Select((name, tier) => new ItemRarity((uint)tier, name, Colour(tier))).ToArray();
        var modifications = Table.Read(Path.Combine(folder, "modifications.tsv")).ToDictionary(row => row["modification"]);

        return new()
        {
            items = [.. ItemTables.Read(folder).Select(Template)],
            rarities = tiers,
            categories = [.. categories.Values],
            statDefinitions = [.. stats.Values],
            equipmentTypes = [.. Enum.GetValues<EquipmentName>().Select(place => new EquipmentType(place.ToString(), place, []))],
            currencies = [new() { ID = 0, singleName = "gold", pluralName = "gold", icon = "coins", allowFractions = false, autoConvertFractions = false }],
        };

        InventoryItemBase Template(ItemLine line)
        {
            string key = "Items/" + line.Name;
            Catalogue.Add(key, () =>
            {
                var made = new SceneObject(line.Name);
                made.Add<InventoryItemBase>(item => Fill(item, line));
                return made;
            });
            return Catalogue.Template(key)!.Need<InventoryItemBase>();
        }

        void Fill(InventoryItemBase item, ItemLine line)
        {
            (item.ID, item.name, item.icon) = ((uint)line.Id, line.Name, line.Icon);
            (item.category, item.rarity, item.maxStackSize) = (categories[line.Category], tiers[line.Tier], (uint)line.Stack);
            item.stats = [.. line.Stats.Select(stat => new StatDecorator(stats[stat.Key], stat.Value))];
            (item.fuel, item.isUniqueQuestItem, item.baseForCraft) = (line.Traits.ContainsKey("fuel"), line.Traits.ContainsKey("quest"), line.Traits.ContainsKey("base"));
            item.ItemFaction = line.Word("faction", RaidFactions.None);
            item.UsedBodyParts = line.Words<BodyParts>("covers");

            item.WeaponModificationType = line.Word("modification", WeaponModification.None);
            item.WeaponSubtype = line.Word("weapon", WeaponSubtype.None);
            item.weaponType = item.WeaponSubtype switch { WeaponSubtype.None => WeaponType.None, >= WeaponSubtype.Crossbow => WeaponType.Range, _ => WeaponType.Melee };
            item.MeleeType = line.Word("hands", MeleeType.None);
            item.WeaponModifications = [.. line.List("takes").Select(name => Modification(modifications[name], line))];
            foreach (var setting in item.WeaponModifications)
                if (!item.AvailableWeaponModificationSlots.Contains(setting.ModificationSlot)) item.AvailableWeaponModificationSlots.Add(setting.ModificationSlot);
        }
    }

    private static uint Colour(int tier) => (uint)(tier switch { 0 => Palette.Dust, 9 => Palette.Tier(0), _ => Palette.Tier(Math.Min(tier, 5)) });

    private static StatDefinition Stat(TableRow row) => new()
    {
        ID = row.Whole("id"), statName = row["name"], category = row["group"], icon = row["icon"] is "" ? null : row["icon"],
        showInUI = row.Whole("shown") == 1, baseValue = (float)row.Number("start"), maxValue = (float)row.Number("most"),
    };

    private static WeaponModificationSettings Modification(TableRow row, ItemLine weapon)
    {
        return new()
        {
            WeaponMod = Enum.Parse<WeaponModification>(row["modification"]),
            ModificationSlot = Enum.Parse<WeaponModificationSlot>(row["place"]),
            Damage = (int)Math.Round(Share("Damage")),
            AttackSpeed = (float)Math.Round(Share("Attack Speed"), 2),
            Range = (float)Math.Round(Share("Attack Range"), 1),
            Durability = (int)Math.Round(Share("Durability")),
        };

        double Share(string stat) => weapon.Number(stat) * row.Number(stat) / 100;
    }
}
