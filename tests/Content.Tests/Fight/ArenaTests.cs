using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

/// <summary>
/// What fights cost one who holds the key, one who leaves them to auto mode, and one who steps out of the blows.
/// To tune the tables, name a file for the sheet, and after it the kinds and the hero's levels that are of interest, if not all:
/// <c>LULL_ARENA="/tmp/arena.txt Guard Clerk 28" ./test ArenaTests</c>
/// </summary>
public sealed class ArenaTests : InTheRing
{
    /// <summary>As the story's scripted player stands there; those with more skill as people do who explore.</summary>
    private static readonly Fighter[] heroes =
    [
        new(1, 100, 0, Tier.T1, [Weapons_Machete]),
        new(1, 100, 0, Tier.T1, [Weapons_SmugglingPistol, Clothes_ReinforcedTshirt]),
        new(3, 110, 17, Tier.T1, [Weapons_BoneAx, Clothes_ReinforcedTshirt, Clothes_CargoPants, Clothes_MilitaryHelmet]),
        new(4, 110, 17, Tier.T1, [Weapons_Hatchet, Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans, Clothes_BootsReinforced]),
        new(5, 110, 17, Tier.T1, [Weapons_LetterOpener, Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans, Clothes_BootsReinforced, Clothes_Cowboyhat]),
        new(6, 115, 17, Tier.T2, [Weapons_Hatchet, Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans, Clothes_BootsReinforced, Clothes_MilitaryHelmet]),
        new(7, 115, 17, Tier.T2, [Weapons_HomemadeSword, Clothes_ThoracicTireArmor, Clothes_ReinforcedJeans, Clothes_BootsReinforced,
            Clothes_MilitaryHelmet]),
        new(8, 115, 17, Tier.T2, [Weapons_GearAxe, Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants, Clothes_BootsReinforced, Clothes_Cowboyhat]),
        new(12, 115, 19, Tier.T2, [Weapons_Bat, Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants, Clothes_BootsReinforced, Clothes_Cowboyhat]),
        new(16, 122, 19, Tier.T3, [Weapons_Sledgehammer, Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants, Clothes_BootsReinforced, Clothes_Cowboyhat]),
        new(19, 122, 21, Tier.T3, [Weapons_AlienShockBaton, Clothes_ThoracicTireArmor, Clothes_MetalBarreledTrousers, Clothes_TirereinforcedBoots,
            Clothes_SmugglerCaptainBandana]),
        new(23, 130, 21, Tier.T3, [Weapons_HuntingRifle, Clothes_MetalBarrelArmorForTheChestSection, Clothes_MetalBarreledTrousers,
            Clothes_TirereinforcedBoots, Clothes_Motorcyclehelmet]),
        new(26, 130, 21, Tier.T3, [Weapons_BatWithChains, Clothes_MetalBarrelArmorForTheChestSection, Clothes_MetalBarreledTrousers,
            Clothes_TirereinforcedBoots, Clothes_Motorcyclehelmet]),
        new(27, 135, 21, Tier.T4, [Weapons_TollBarrier, Clothes_MilitaryBodyArmor, Clothes_MetalBarreledTrousers,
            Clothes_BootsReinforcedWithMetalElements, Clothes_MilitaryHelmet], Hurry: 18, Skin: 12),
        new(30, 135, 21, Tier.T4, [Weapons_StunBaton, Clothes_AssaultBodyArmor, Clothes_MilitaryPants, Clothes_AssaultBoots, Clothes_AssaultHelmet],
            Hurry: 22, Skin: 16),
        new(28, 130, 21, Tier.T4, [Weapons_TollBarrier, Clothes_ObserversRaincoat, Clothes_MetalBarreledTrousers,
            Clothes_BootsReinforcedWithMetalElements, Clothes_Motorcyclehelmet]),
        new(29, 130, 21, Tier.T4, [Weapons_Ax, Clothes_ObserversRaincoat, Clothes_AGROfficerTrousers, Clothes_BootsReinforcedWithMetalElements,
            Clothes_AGROfficerCap]),
        new(31, 130, 21, Tier.T4, [Weapons_SVD, Clothes_ObserversRaincoat, Clothes_AGROfficerTrousers, Clothes_MilitaryBoots, Clothes_AGROfficerCap]),
        new(32, 130, 21, Tier.T4, [Weapons_Mace, Clothes_ObserversRaincoat, Clothes_AGROfficerTrousers, Clothes_MilitaryBoots, Clothes_AGROfficerCap]),
        new(33, 130, 23, Tier.T5, [Weapons_AnvilHammer, Clothes_ObserversRaincoat, Clothes_AssaultPants, Clothes_MilitaryBoots, Clothes_AGROfficerCap]),
        new(35, 130, 23, Tier.T5, [Weapons_TitaniumSword, Clothes_ObserversRaincoat, Clothes_AssaultPants, Clothes_AssaultBoots, Clothes_AGROfficerCap]),
    ];

    private static readonly ItemName[] weapons =
    [
        Weapons_Cutter, Weapons_Machete, Weapons_Hatchet, Weapons_Cudgel, Weapons_Shovel, Weapons_BambooSpear, Weapons_HomemadeRevolver,
        Weapons_HomemadeCrossbow,
    ];

    /// <summary>For one who shoots and walks back, by the tier of his enemies.</summary>
    private static readonly ItemName[] guns =
        [Weapons_HomemadeRevolver, Weapons_HomemadeRevolver, Weapons_ServiceRevolver, Weapons_Revolver, Weapons_NavalPistol, Weapons_SpecialForcesPistol];

    private static readonly string[] groups =
    [
        "Clerk Clerk", "Woodcutter Woodcutter", "Woodcutter Woodcutter Woodcutter", "Miner Miner Clerk", "Cultist Cultist Preacher", "Rat Rat Rat", "Wolf Wolf", "Runner Clerk Clerk",
        "Cook Woodcutter Woodcutter", "Spitter Bather Bather", "Bruiser Miner Miner", "Guard Guard", "Guard Guard Guard", "Cultist Probationer Preacher",
        "Woodcutter Woodcutter Woodcutter Woodcutter", "Miner Miner Clerk Clerk", "Cook Woodcutter Woodcutter Woodcutter",
        "Wildman Wildman", "Crawler Crawler", "Patient Patient", "Miner Miner Miner Miner",
    ];

    private readonly Random dice = new(5);

    /// <param name="Might">What his skill adds to a blow, in percent.</param>
    /// <param name="Hurry">What it adds to his pace.</param>
    /// <param name="Skin">What it takes from the blows that he gets.</param>
    private sealed record Fighter(int Level, int Health, int Might, Tier Foes, ItemName[] Gear, int Hurry = 0, int Skin = 0);

    internal enum Player { Holds, Auto, Fences, FencesSlowly, Stalks, Repeats, Retreats, Dances }

    [Theory]
    [InlineData("Woodcutter Woodcutter Woodcutter"), InlineData("Miner Miner Clerk"), InlineData("Runner Clerk Clerk"), InlineData("Wolf Wolf"),
     InlineData("Guard Guard"), InlineData("Flush")]
    public void Whoever_steps_out_of_the_blows_pays_a_third_at_most(string group)
    {
        float held = Fights(Player.Holds, group).Damage, fenced = Fights(Player.Fences, group).Damage;
        Assert.True(fenced * 3 <= held, $"{fenced:0} of {held:0}");
    }

    [Theory, InlineData("Miner Miner Miner Miner"), InlineData("Woodcutter Woodcutter Woodcutter Woodcutter")]
    public void From_the_third_tier_on_who_only_steps_back_and_strikes_pays_for_it_and_who_looks_does_not(string group)
    {
        var hero = Array.Find(heroes, hero => hero.Level == 26);
        Assert.InRange(Fights(Player.Dances, group, hero).Damage, 45, 200);
        Assert.InRange(Fights(Player.Fences, group, hero).Damage, 0, 15);
    }

    [Fact]
    public void The_sheet()
    {
        if (Environment.GetEnvironmentVariable("LULL_ARENA")?.Split(' ') is not [var file, .. var sought]) return;
        using var sheet = File.CreateText(file);
        sheet.WriteLine("# level and weapon, foes; then percent of health lost, seconds, blows and fights won of 4 for each player");
        string[] kinds = Array.FindAll(sought, word => !int.TryParse(word, out _)), levels = [.. sought.Except(kinds)];
        string[] fights = [.. Bestiary.All.Where(kind => Bestiary.HasTiers(kind.Breed))
            .Select(kind => Bestiary.NameOf(kind.Breed, kind.Trade)).Distinct().Concat(groups)
            .Where(foes => kinds.Length == 0 || Array.Exists(kinds, kind => kind == foes || kind == "groups" && foes.Contains(' ')))];
        foreach (var hero in Array.FindAll(heroes, hero => levels.Length == 0 || levels.Contains($"{hero.Level}")))
            foreach (string foes in fights)
                Row($"{hero.Level} {hero.Gear[0]}", foes, hero, Player.Holds, Player.Auto, Player.Fences, Player.FencesSlowly, Player.Repeats, Player.Retreats, Player.Dances);
        foreach (var weapon in levels.Length == 0 ? weapons : [])
            foreach (string foes in fights)
                Row($"{weapon}", foes, heroes[0] with { Gear = [weapon] }, foes.Contains(' ') ? [Player.Holds, Player.Fences]
                    : [Player.Holds, Player.Fences, Player.Stalks]);

        void Row(string name, string foes, Fighter hero, params Player[] players) =>
            sheet.WriteLine($"{name}\t{foes}\t" + string.Join('\t', players.Select(player => Fights(player, foes, hero))
                .Select(end => $"{end.Damage:0} {end.Seconds:0.0} {end.Blows:0} {end.Won}")));
    }

    /// <returns>The means of four fights.</returns>
    private (float Damage, float Seconds, float Blows, int Won) Fights(Player player, string foes, Fighter? hero = null)
    {
        hero ??= heroes[0];
        if (player == Player.Retreats) hero = hero with { Gear = [guns[(int)hero.Foes], .. hero.Gear[1..]] };
        string[] keys = [.. foes.Split(' ').Select(name => $"Enemies/{name}_{hero.Foes}")];
        var ends = Enumerable.Range(0, 4).Select(_ => Fight(player, keys, hero)).ToList();
        return (ends.Average(end => end.Damage), ends.Average(end => end.Seconds), (float)ends.Average(end => end.Blows), ends.Count(end => end.Won));
    }

    /// <summary>He is healed at once, so that also a lost fight shows its whole price.</summary>
    /// <returns>The damage in percent of his health.</returns>
    private (float Damage, float Seconds, int Blows, bool Won) Fight(Player player, string[] keys, Fighter hero)
    {
        Belongings.LoseAll();
        foreach (var thing in hero.Gear) Wear(thing);
        Set(Stats.meleePerk_DamageIncrease, hero.Might);
        Set(Stats.meleePerk_AttackSpeedIncrease, hero.Hurry);
        Set(Stats.endurancePerk_MeleeDamageReduction, hero.Skin);
        game.PutHero(default);
        State.SaveHP(100);
        game.Wait(0.5f);
        Blows.Clear();
        int wounds = 0;
        void Wounded(int damage, DamageType kind) => wounds += damage;
        Hero.OnWounded += Wounded;

        bool isStalked = player == Player.Stalks;
        var foes = keys.Select((key, i) => Catalogue.Template(key)!.Copy(
            new((i - (keys.Length - 1) / 2f) * 1.6f + dice.NextSingle() * 0.6f, 0, 5.5f + dice.NextSingle() + i % 2), Euler.Of(isStalked ? 0 : 180))
            .Need<EnemyCharacterController>()).ToArray();
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = !isStalked;
        game.Step();
        double began = GameTime.Now;
        if (isStalked) StrikeFromBehind(foes[0]);

        var habit = player is Player.Repeats or Player.Retreats or Player.Dances ? new OneAnswer(game, foes, player, () => Blows.Count) : null;
        var fencer = player is Player.Fences or Player.FencesSlowly or Player.Stalks ? new Fencer(game, foes, player == Player.FencesSlowly ? 3 : 1) : null;
        if (player == Player.Holds) Controls.Press(Controls.Actions[GameKeys.Attack][0]);
        while (!Array.TrueForAll(foes, foe => foe.IsDead) && GameTime.Now - began < 90)
        {
            State.SaveHP(100);
            fencer?.Decide();
            habit?.Decide();
            if (player == Player.Auto && !Hero.AutoFlag && IsIdle) Hero.Auto();
            game.Step();
        }

        var end = (100f * wounds / hero.Health, (float)(GameTime.Now - began), Blows.Count,
            wounds < hero.Health && Array.TrueForAll(foes, foe => foe.IsDead));
        Controls.ReleaseAll();
        game.Halt();
        Hero.OnWounded -= Wounded;
        Hero.DisableAuto();
        foreach (var foe in foes) foe.Object.Destroy();
        UntilIdle(5);
        return end;
    }

    private void StrikeFromBehind(EnemyCharacterController foe)
    {
        Hero.Sneak();
        while (!foe.movementController!.isHunting && Hero.GapTo(foe) > Hero.currentWeaponRange - 0.1f)
        {
            game.Steer(foe.Position);
            game.Step();
        }
        game.Halt();
        game.Hold(GameKeys.Attack, () => Blows.Count > 0 || foe.movementController.isHunting, 5);
    }
}
