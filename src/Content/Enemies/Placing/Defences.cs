namespace Tavrel.Content.Enemies;

/// <summary>A box that is defended against waves.</summary>
[ContentModule]
internal static class Defences
{
    private const float Notices = 7;

    /// <summary>The display hangs high above its own foot, over the crate's far edge, and is larger than one on a wall.</summary>
    private const float Foot = -0.55f, Behind = -1, DisplaySize = 1.4f;

    private static readonly Model[] pauses = Numbers(Paints.Slime, most: 60), foes = Numbers(Paints.Red * 1.2f, most: 20);
    private static readonly Model takeMeAway =
        new(() => Ward.DarkDisplay(1.9f).Shine(Paints.Slime).Letters("TAKE ME/AWAY", new(0, 1.72f, 0.215f), 0.2f));

    /// <summary>The breeds that can be sent against a box.</summary>
    private static readonly Breed[] raiders = [Breed.Walker, Breed.Runner, Breed.Cook, Breed.Bruiser, Breed.Crawler, Breed.Wolf];

    public static void Register()
    {
        foreach (var (breed, tier, trade) in Bestiary.All.Where(kind => raiders.Contains(kind.Breed)))
        {
            string key = RaiderKey(Bestiary.Key(breed, tier, trade));
            Catalogue.Add(key, () => BoxRaider(Bestiary.SpeciesOf(breed, tier, trade), key));
        }
    }

    /// <summary>
    /// The quest sends "CargoFind" in the place, waits for "Found:Cargo", and has a node for each wave: see <see cref="ReflectionWaveControl"/>.
    /// </summary>
    /// <param name="reward">What the box turns into at the end; its loot follows from <paramref name="table"/> and the hero's tier.</param>
    public static DefendBoxControler DefendedBox(
        this Site site, string quest, SceneObject reward, string table, Vector2[] from, params Squad[][] waves)
    {
        var cargo = new SceneObject("Defended box", site.Ground) { LocalPosition = reward.LocalPosition, LocalRotation = reward.LocalRotation };
        var closed = new SceneObject("Closed", cargo);
        var (body, lid) = Containers.Close(closed, reward.Need<ContainerLook>().Shape);
        body.StaysWhole = lid.StaysWhole = true;
        reward.HeldBack();
        var display = new SceneObject("Display", cargo) { LocalPosition = new(0, Foot, Behind), LocalScale = new(DisplaySize) }.Add<ViewRefWave>();
        var face = display.Object.Add<Prop>(prop => (prop.Model, prop.StaysWhole) = (Stock.DarkDisplay, true));
        display.Changed += (sign, number) => face.Model = sign switch
        {
            WaveDisplay.Pause => pauses[Math.Min(number, pauses.Length - 1)],
            WaveDisplay.Enemies => foes[Math.Min(number, foes.Length - 1)],
            WaveDisplay.Done => takeMeAway,
            _ => Stock.DarkDisplay,
        };
        var control = site.Point("Waves", default).Add<ReflectionWaveControl>(control =>
        {
            control.QuestID = quest;
            control.spawnerPoints = site.Points(from);
            control.waveSet =
                [.. waves.Select(squads => new WaveSettings([.. Spawners.EventTiers.Select(tier => Composition(squads, tier, site.AtLeast(tier)))]))];
        });
        display.refWaveScript = control;
        return control.defBoxScript = cargo.Add<DefendBoxControler>(box =>
        {
            box.waves = control;
            box.modelBox = closed;
            box.Loot = reward.Need<InventoryItemPercentageLootGenerator>();
            box.LootSettings = LootTables.ByHero(table, site.Island);
        });
    }

    /// <summary>A container that is switched off and empty until a script fills it.</summary>
    public static SceneObject HeldBack(this SceneObject container)
    {
        container.Need<ContainerObject>().GenerateLoot = false;
        container.SetActive(false);
        return container;
    }

    private static Model[] Numbers(Vector3 colour, int most) =>
        [.. Enumerable.Range(0, most + 1).Select(number => new Model(() => Ward.Display(number, colour)))];

    private static string RaiderKey(string key) => key.Replace("Enemies/", "BoxRaiders/");

    private static WaveSpawnSettings Composition(Squad[] squads, Tier drawn, Tier tier) => new()
    {
        WaveTier = drawn,
        EnemySettings =
            [.. squads.Select(squad => new WaveEnemySettings { Enemy = RaiderKey(squad.Key(tier)), Count = squad.Count })],
    };

    private static SceneObject BoxRaider(Species species, string key)
    {
        var raider = EnemyTemplate.Build<AdditionalRefWaveEnemiesController, EnemyCharacterController>(species, key);
        raider.Need<EnemyMovementController>().SearchRange = Notices;
        return raider;
    }
}
