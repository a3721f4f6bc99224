/*
 * Lays out a chalk-marked trial gallery in a cave scene, with rock on both sides and at both ends.
 * Build sets the rock first, then the light and the floor marks, then traps, locks and levers at
 * fixed spots, and last the way in and out. North is positive z, and x falls from the way in
 * towards the painted door. Each lever shares a string with the wave or bot it sets off, so the
 * two must be renamed together.
 */
namespace Tavrel.Content.Places;

/// <summary>A gallery to nowhere, for trials: one of each trap, a spawner of each kind, and the locks. <c>./play --scene Cave1TEST2</c></summary>
internal sealed class BlindDrift : Place
{
    public const string Trial = "BlindDrift";

    private static readonly Model chalk = new(() =>
    {
        var kit = new MeshKit().Paint(Paints.Paper * 0.8f, 0.1f);
        // Seventeen cross lines, at x = -30, -26 and so on to 34. The traps along the north wall
        // stand on them, at 26, 22, 18 and so on, so a moved trap is easily measured.
        for (int x = -30; x <= 34; x += 4) kit.Box(new(x, 0.02f, 0), new(0.06f, 0.02f, 13));
        // Centred on x = 2 and 66 long, these run from -31 to 35, one metre beyond the outermost
        // cross lines.
        for (int z = -4; z <= 4; z += 4) kit.Box(new(2, 0.02f, z), new(66, 0.02f, 0.06f));
        return kit;
    });

    /// <summary>Painted on the rock where the gallery should have gone on.</summary>
    private static readonly Model door = new(() => new MeshKit().Paint(Paints.CaveRock).Box(new(0, 1.4f, -0.3f), new(2.4f, 2.8f, 0.6f), 0.2f)
        .Paint(Paints.Paper).Mark(new(0, 1.1f, 0.01f), 1.4f, 2.2f).Paint(Paints.Teal).Mark(new(0, 1.05f, 0.02f), 1.15f, 2.05f)
        .Paint(Paints.Brass).Mark(new(0.4f, 1.05f, 0.03f), 0.14f, 0.14f));

    public override InnerLocationConfiguration Entry { get; } = new() { name = "Blind Drift", sceneToLoad = SceneName.Cave1TEST2 };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    protected override Site Build()
    {
        var site = new Site(TerrainPalette.Cave, growth: 0, size: 96);
        // Both kinds of row must be equally long: 48 of rock, or 7 + 34 + 7 with the gallery in
        // the middle.
        string rock = new('#', 48), gallery = $"#######{new string('.', 34)}#######";
        _ = new Cave(site, -45, 24, [.. Enumerable.Range(0, 25).Select(row => row is >= 9 and < 16 ? gallery : rock)]);
        site.Light(indoors: new(0.42f, 0.42f, 0.45f));
        site.Put(chalk, 0, 0, 0);
        site.Put(door, -30.8f, 0, 90);

        // Along the north wall what works by a clock, along the south wall what lies in wait. The middle is safe.
        site.Spikes(new(26, 4));
        site.FireJet(new(22, 6), 180);
        site.Darts(new(18, 6), 180, length: 4);
        site.TimedLaser(new(14, 6), 180);
        site.Saw([new(10, 5.5f), new(10, 2.5f), new(6, 2.5f)]);
        site.SteamPipe(new(2, 5), 270);
        site.Jaws(new(26, -4));
        site.Stakes(new(22, -4));
        site.LivePuddle(new(18, -4));
        site.Gas(new(12, -4), new(4, 4));
        site.PulsingGas(new(6, -4), new(4, 4));
        site.Device(new(0, -4), "Amplifier on trial");
        site.Ambush(Bestiary.Key(Breed.Walker, trade: Trade.Miner), -6, -4.5f, 90, "Miner on trial");
        site.SporePlant(new(-16, -4));

        // Beside the way in, what is played.
        site.Safe(30, -3.6f, "Safe on trial");
        site.SlotMachine(27.8f, -2, 120);
        site.Put(Stock.Table, 31, 1.5f).HasTorn(OldStation.TornPlan, "Plan on trial", lift: 0.82f);
        site.Strongbox(33, -1.2f, "Strongbox on trial", "4112", "CodePad/Hint_Policies", turn: 250);
        site.Keypad(new(33, -3.6f), 180, "1234");

        // The levers are at x = 30 to 34 and these spots at -28, so a wave has some 58 metres of
        // gallery to cross.
        Vector2[] farEnd = [new(-28, 4), new(-28, 0), new(-28, -4)];
        site.Lever(30, 5, "TrialWave");
        site.Wave(Trial, "TrialWave", farEnd, (Trade.Miner, 3), (Breed.Runner, 1), (Breed.Preacher, 1));
        site.Lever(32, 5, "TrialGuards");
        // The guards' wave is named BlindDriftGuards, which keeps it apart from the first wave,
        // named by Trial alone.
        site.QuestWave(Trial + "Guards", "TrialGuards", farEnd, (Breed.Guard, 2));
        site.Lever(34, 5, "TrialBot");
        site.Release("TrialBot", Bots.Place(Breed.Smuggler, Tier.T1, -24, 0, 90, "Smuggler on trial"));

        site.Arrive(SceneName.Cave1TEST2, new(28, 0), new(20, 0));
        site.Exit(SceneName.MapScene, new(35, 0), new(1.6f, 4));
        site.Put(Stock.Arrows, 33, 0, 90, 0.8f);
        return site;
    }
}
