using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

/// <summary>
/// What fights cost one who holds the key, one who leaves them to auto mode, and one who steps out of the blows.
/// To tune the tables, name a file for the sheet, and after it a kind if that alone is of interest:
/// <c>LULL_ARENA="/tmp/arena.txt Guard" ./test ArenaTests</c>
/// </summary>
public sealed class ArenaTests : InTheRing
{
    private static readonly (int Level, Tier Foes, ItemName[] Gear)[] heroes =
    [
        (1, Tier.T1, [Weapons_Hatchet]), (5, Tier.T1, [Weapons_GearAxe, Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans]),
        (10, Tier.T2, [Weapons_GearAxe, Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans, Clothes_BootsReinforced, Clothes_Cowboyhat]),
        (20, Tier.T3, [Weapons_Ax, Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants, Clothes_TirereinforcedBoots, Clothes_FootballHelmet]),
        (24, Tier.T4, [Weapons_Ax, Clothes_MetalBarrelArmorForTheChestSection, Clothes_MetalBarreledTrousers, Clothes_Motorcyclehelmet]),
        (28, Tier.T4, [Weapons_Mace, Clothes_MetalBarrelArmorForTheChestSection, Clothes_MetalBarreledTrousers, Clothes_MilitaryBoots]),
        (32, Tier.T4, [Weapons_ElectricTomahawk, Clothes_MilitaryBodyArmor, Clothes_MilitaryPants, Clothes_MilitaryBoots, Clothes_MilitaryHelmet]),
        (33, Tier.T5, [Weapons_ElectricTomahawk, Clothes_MilitaryBodyArmor, Clothes_MilitaryPants, Clothes_MilitaryBoots, Clothes_MilitaryHelmet]),
        (36, Tier.T5, [Weapons_TitaniumTomahawk, Clothes_AssaultBodyArmor, Clothes_AssaultPants, Clothes_AssaultBoots, Clothes_AssaultHelmet]),
    ];

    private static readonly ItemName[] weapons =
    [
        Weapons_Cutter, Weapons_Machete, Weapons_Hatchet, Weapons_Cudgel, Weapons_Shovel, Weapons_BambooSpear, Weapons_HomemadeRevolver,
        Weapons_HomemadeCrossbow,
    ];

    private static readonly string[] groups =
    [
        "Woodcutter Woodcutter", "Woodcutter Woodcutter Woodcutter", "Miner Miner Clerk", "Rat Rat Rat", "Wolf Wolf", "Runner Clerk Clerk",
        "Cook Woodcutter Woodcutter", "Spitter Bather Bather", "Bruiser Miner Miner", "Guard Guard",
        "Woodcutter Woodcutter Woodcutter Woodcutter", "Miner Miner Clerk Clerk", "Cook Woodcutter Woodcutter Woodcutter",
    ];

    private readonly Random dice = new(5);

    private enum Player { Holds, Auto, Fences, FencesSlowly, Stalks }

    [Theory]
    [InlineData("Woodcutter Woodcutter Woodcutter"), InlineData("Miner Miner Clerk"), InlineData("Runner Clerk Clerk"), InlineData("Wolf Wolf"),
     InlineData("Guard Guard"), InlineData("Flush")]
    public void Whoever_steps_out_of_the_blows_pays_a_third_at_most(string group)
    {
        float held = Fights(Player.Holds, group).Damage, fenced = Fights(Player.Fences, group).Damage;
        Assert.True(fenced * 3 <= held, $"{fenced:0} of {held:0}");
    }

    [Fact]
    public void The_sheet()
    {
        if (Environment.GetEnvironmentVariable("LULL_ARENA")?.Split(' ') is not [var file, .. var sought]) return;
        using var sheet = File.CreateText(file);
        sheet.WriteLine("# level or weapon, foes; then damage, seconds, blows and fights won of 4 for each player");
        string[] fights = [.. Bestiary.All.Where(kind => Bestiary.HasTiers(kind.Breed))
            .Select(kind => Bestiary.NameOf(kind.Breed, kind.Trade)).Distinct().Concat(groups)
            .Where(foes => Array.TrueForAll(sought, foes.Contains))];
        foreach (var (level, tier, gear) in heroes)
            foreach (string foes in fights)
                Row($"{level}", foes, tier, gear, Player.Holds, Player.Auto, Player.Fences, Player.FencesSlowly);
        foreach (var weapon in weapons)
            foreach (string foes in fights)
                Row($"{weapon}", foes, Tier.T1, [weapon], foes.Contains(' ') ? [Player.Holds, Player.Fences]
                    : [Player.Holds, Player.Fences, Player.Stalks]);

        void Row(string hero, string foes, Tier tier, ItemName[] gear, params Player[] players) =>
            sheet.WriteLine($"{hero}\t{foes}\t" + string.Join('\t', players.Select(player => Fights(player, foes, tier, gear))
                .Select(end => $"{end.Damage:0} {end.Seconds:0.0} {end.Blows:0} {end.Won}")));
    }

    /// <returns>The means of four fights.</returns>
    private (float Damage, float Seconds, float Blows, int Won) Fights(Player player, string foes, Tier tier = Tier.T1, params ItemName[] gear)
    {
        string[] keys = [.. foes.Split(' ').Select(name => $"Enemies/{name}_{tier}")];
        var ends = Enumerable.Range(0, 4).Select(_ => Fight(player, keys, gear is [] ? heroes[0].Gear : gear)).ToList();
        return (ends.Average(end => end.Damage), ends.Average(end => end.Seconds), (float)ends.Average(end => end.Blows), ends.Count(end => end.Won));
    }

    /// <summary>He is healed at once, so that also a lost fight shows its whole price.</summary>
    private (float Damage, float Seconds, int Blows, bool Won) Fight(Player player, string[] keys, ItemName[] gear)
    {
        Belongings.LoseAll();
        foreach (var thing in gear) Wear(thing);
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

        var fencer = player >= Player.Fences ? new Fencer(game, foes, player == Player.FencesSlowly ? 3 : 1) : null;
        if (player == Player.Holds) Controls.Press(Controls.Actions[GameKeys.Attack][0]);
        while (!Array.TrueForAll(foes, foe => foe.IsDead) && GameTime.Now - began < 90)
        {
            State.SaveHP(100);
            fencer?.Decide();
            if (player == Player.Auto && !Hero.AutoFlag && IsIdle) Hero.Auto();
            game.Step();
        }

        var end = (wounds, (float)(GameTime.Now - began), Blows.Count, wounds < 100 && Array.TrueForAll(foes, foe => foe.IsDead));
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
