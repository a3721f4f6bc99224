using Equip = Tavrel.Game.Characters.SurvivorCharacterController.SurvivorEquip;

namespace Tavrel.Content.Enemies;

/// <summary>People of a faction who come for the hero wherever he is, in gear of their own that they leave behind.</summary>
[ContentModule]
public static class Bots
{
    private static readonly Lazy<TableRow[]> gear = new(() => [.. Table.ReadAll("bots.tsv")]);
    private static readonly Vector3[] skins = [Paints.Skin, Paints.SkinDark, Vector3.Lerp(Paints.Skin, Paints.SkinDark, 0.45f)];

    public static readonly Breed[] Factions = [Breed.Guard, Breed.Smuggler, Breed.Striker, Breed.Cultist, Breed.Marauder, Breed.Wildman];

    /// <summary>Places remember their bots by this, so it never changes.</summary>
    public static string Key(Breed faction, Tier tier = Tier.T1) => $"Enemies/Bots/{faction}_{tier}";

    /// <summary>One of the AGR or the smugglers who breaks into Home. He can't be killed, and no place remembers him.</summary>
    public static string RaiderKey(Breed faction, Tier tier = Tier.T1) => $"Enemies/Raiders/{faction}_{tier}";

    /// <summary>One who belongs to the scene, and keeps the gear that he drew on the first visit. He hunts as soon as he is switched on.</summary>
    public static SceneObject Place(Breed faction, Tier tier, float x, float z, float yaw, string uniqueName) =>
        Catalogue.Template(Key(faction, tier))!.Copy(new(x, 0, z), Euler.Of(yaw), setup: bot =>
        {
            bot.Need<LocationSavingObject>().UniqueName = uniqueName;
            Remember<SaverLoaderSurvivor>(bot, uniqueName + " gear");
            Remember<SaverLoaderSurvivorDeathAppearance>(bot, uniqueName + " corpse");
        });

    public static void Register()
    {
        foreach (var faction in Factions)
        {
            foreach (int variant in Enumerable.Range(0, skins.Length)) Catalogue.Add(LookKey(faction, variant), () => Look(faction, variant));
            foreach (var tier in Bestiary.Tiers)
                Catalogue.Add(Key(faction, tier),
                    () => Build<SurvivorMovementController, SurvivorCharacterController>(faction, tier, Key(faction, tier)).Object);
        }
        foreach (var faction in (Breed[])[Breed.Guard, Breed.Smuggler])
        foreach (var tier in Bestiary.Tiers)
            Catalogue.Add(RaiderKey(faction, tier), () => Raider(faction, tier));
    }

    private static SceneObject Raider(Breed faction, Tier tier)
    {
        var raider = Build<RaiderMovementController, RaiderCharacterController>(faction, tier, savedAs: null);
        raider.WeaponItems = [raider.WeaponItems[^1]];
        raider.WrekingWeaponPrefab = ItemName.Weapons_FireAxe;
        raider.Object.Add<HomesEnemyAggressiveHelper>();
        return raider.Object;
    }

    internal static TBot Build<TLegs, TBot>(Breed faction, Tier tier, string? savedAs)
        where TLegs : SurvivorMovementController, new() where TBot : SurvivorCharacterController, new()
    {
        var bot = EnemyTemplate.Fighter<TLegs, TBot>(Bestiary.SpeciesOf(faction, tier), savedAs);
        var row = gear.Value.First(row => row["breed"] == $"{faction}" && row["tiers"].Contains($"{(int)tier}"));
        bot.Object.Need<Animator>().Controller = BotStates.Machine;
        bot.Object.Need<Creature>().Tool = null;
        bot.Object.Need<TLegs>().MovingSpeed = 3.3f;
        bot.Object.Add<Gunfire>();
        bot.Object.Add<WeaponSign>();
        bot.StartHealth = int.Parse(row["health"].Split(' ')[row["tiers"].Split(' ').IndexOf($"{(int)tier}")], CultureInfo.InvariantCulture);
        bot.Experience *= 2;
        bot.Armor = 0;
        bot.SurvivorVariant = [.. Enumerable.Range(0, skins.Length).Select(variant => LookKey(faction, variant))];
        bot.HeadItems = Candidates("head");
        bot.BodyItems = Candidates("body");
        bot.LegsItems = Candidates("legs");
        bot.BootsItems = Candidates("boots");
        bot.WeaponItems = Candidates("weapons", "Weapons_", chance: 100);
        return bot;

        List<Equip> Candidates(string column, string prefix = "Clothes_", float chance = 50) =>
            [.. row[column].Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(name => new Equip(row.Known<ItemName>(prefix + name), Chance: chance))];
    }

    private static string LookKey(Breed faction, int variant) => $"Enemies/Bots/Looks/{faction} {variant}";

    private static SceneObject Look(Breed faction, int variant)
    {
        var uniform = Natures.Of(faction, default, Tier.T1).Outfit! with { Skin = skins[variant], Beard = variant != 1, Habit = Postures.Upright };
        var root = new SceneObject("Look");
        root.Add<SurvivorPartsHolder>(holder =>
        {
            holder.WeaponEquipTransform = EnemyTemplate.Hand(root, People.Model(uniform));
            holder.Dress = pieces => People.Model(Wardrobe.Dress(Without(uniform, pieces), pieces.OfType<EquippableInventoryItem>()));
        });
        return root;
    }

    /// <summary>A hat of his own takes the place of his faction's.</summary>
    private static Outfit Without(Outfit uniform, IReadOnlyList<InventoryItemBase> pieces) =>
        pieces.Any(piece => piece is EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Head })
            ? uniform with { Wear = uniform.Wear[..^1] } : uniform;

    private static void Remember<T>(SceneObject bot, string name) where T : SaverLoaderZombie, new()
    {
        var memory = new SceneObject(typeof(T).Name, bot);
        memory.Add<LocationSavingObject>(saving => saving.UniqueName = name);
        memory.Add<T>();
    }

    /// <summary>Fits the sign of a coming attack to the weapon that he has drawn.</summary>
    private sealed class WeaponSign : Component
    {
        // Event of his clips.
        private void BlowBegun()
        {
            var bot = Object.Need<SurvivorCharacterController>();
            EnemyTemplate.ShowReach(Object, bot.currentWeaponRange, bot.survivorMovement.currentWeaponType.FirstType is 6 or 8);
        }
    }
}
