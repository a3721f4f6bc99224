/*
 * Sets up what happens when a raid site grows loud. Register files a porter template for each
 * tier. NoiseCalls, which Noise calls with the usual owners, makes the objects that hold the
 * waves, the noise controller with its bar, and the spawner with its points. The waves name their
 * enemies by catalogue key, so PorterKey must give the same text in Of as in Register. Building
 * stands apart and makes the roofs' manager and the building's root.
 */
using Neighbor;

namespace Tavrel.Content.Raids;

/// <summary>The noise of a place to rob: its bar, and who comes at each of its four marks.</summary>
[ContentModule]
internal static class NoiseWaves
{
    private const float BarWidth = 440, BarLeft = 64;

    /// <summary>For each wave: the fewest and the most owners, and the night porters whom the din has woken.</summary>
    private static readonly (int Least, int Most, int Porters)[] waves = [(1, 1, 0), (1, 2, 0), (1, 2, 1), (2, 3, 1)];

    public static void Register()
    {
        // The template is built later, from the lambda. Each pass has its own tier variable, so
        // each key builds the porter of its own tier.
        foreach (var tier in Bestiary.Tiers)
            Catalogue.Add(PorterKey(tier), () => EnemyTemplate.Build<EnemyMovementController, EnemySpecialCharacterController>(
                Bestiary.SpeciesOf(Breed.Walker, tier, Trade.Storeman), PorterKey(tier)));
    }

    /// <summary>
    /// Any faction other than AGR gets smugglers, so a new faction would fall to them too.
    /// </summary>
    public static Breed BreedOf(RaidFactions faction) => faction == RaidFactions.AGR ? Breed.Guard : Breed.Smuggler;

    /// <param name="entries">Where they come from.</param>
    public static void Noise(this Site site, params Vector2[] entries) => site.NoiseCalls(BreedOf, entries);

    /// <param name="owners">Who comes for which faction.</param>
    public static void NoiseCalls(this Site site, Func<RaidFactions, Breed> owners, Vector2[] entries)
    {
        // The manager and the controller are put on one object, while the spawner gets another,
        // each saved under its own name.
        var noise = Remembered("NoiseController");
        noise.Add<NoizeWavesManager>(manager => manager.Waves =
            [Of(RaidFactions.AGR, owners(RaidFactions.AGR)), Of(RaidFactions.Smuggler, owners(RaidFactions.Smuggler))]);
        noise.Add<NoiseController>(controller => controller.noiseBarView = Bar());
        Remembered("RaidEnemySpawner").Add<RaidEnemySpawnerBehaviour>(spawner => spawner.pointsSpawn = [.. site.Points(entries)]);
    }

    /// <summary>Where a step file is built, with its roofs.</summary>
    /// <param name="paint">Of the roofs, if it isn't their owner's colour.</param>
    public static void Building<TRoot>(this Site site, Vector3? paint = null) where TRoot : Component, new()
    {
        Remembered("RoofManager").Add<RoofManagerBehaviour>(roofs => roofs.Trim = (roof, cells) =>
        {
            // With no paint given each sheet keeps the colour it has.
            foreach (var sheet in roof.GetAllInChildren<Prop>()) sheet.Paint = paint ?? sheet.Paint;
            RaidParts.Outline(roof, cells);
        });
        var root = new SceneObject("Building");
        root.Add<NeighborLocationBuilder>();
        root.Add<MessageFlag>();
        root.Add<TRoot>();
    }

    private static string PorterKey(Tier tier) => $"Enemies/Raid/Porter_{tier}";

    /// <summary>
    /// The name serves both the object and its saved state, so two objects in a scene should not
    /// share one, and a renamed object is saved under another key.
    /// </summary>
    private static SceneObject Remembered(string name) => new SceneObject(name).Add<LocationSavingObject>(saving => saving.UniqueName = name).Object;

    /// <summary>
    /// Turns each row of waves into one entry per hero tier. Row three, (1, 2, 1), gives one or two
    /// owners and exactly one porter, because the porters' count is passed as both least and most.
    /// In the first two rows the porters' entry stays in the list with a count of 0. Owners and
    /// porters share one tier, the junior of the tier that matches the hero.
    /// </summary>
    private static AllWavesAreFaction Of(RaidFactions faction, Breed owner) => new(faction, Array.ConvertAll(waves, wave => (
        from hero in RaidParts.HeroTiers
        let tier = Bestiary.JuniorOf(Bestiary.TierFor(hero)) // they come in numbers
        select new WavesOnTier(hero,
        [
            new() { Enemies = [new(wave.Least, wave.Most, Bestiary.Key(owner, tier)), new(wave.Porters, wave.Porters, PorterKey(tier))] },
        ])).ToArray()));

    private static NoiseBarView Bar()
    {
        var canvas = new SceneObject("NoiseCanvas").Add<Canvas>(canvas => canvas.Order = -1);
        canvas.Object.Add<GivesWayToWindows>();
        var plate = canvas.Put<Surface>("NoiseBar", plate => { plate.Kind = SurfaceKind.Plate; plate.TakesPointer = false; });
        // The plate is as wide as the bar with its left margin and 32 more on the right: 64 + 440
        // + 32 = 536.
        plate.Area.Place(Side.Top, 0, -150, BarLeft + BarWidth + 32, 76);
        plate.Icon("Icon", "ui-noise", Palette.AmberLit).Area.At(18, 22, 32, 32);
        plate.Text("Caption", TextStyle.Overline, Palette.Dust, "Raiders/Noise").Area.At(BarLeft, 12, 80, 24);
        var slider = plate.Put<Gauge>("Level", gauge => { gauge.Color = Palette.Bad; gauge.Max = 1; gauge.Value = 0; });
        slider.Area.At(BarLeft, 44, BarWidth, 16);
        // Only the plate is hidden. The view sits on the canvas above it, which stays active, and
        // holds the plate as its bar.
        plate.Object.SetActive(false);
        return canvas.Object.Add<NoiseBarView>(view =>
        {
            view.bar = plate.Object;
            view.slider = slider;
            // One skull per threshold, in the same order, so an index into one fits the other.
            view.skulls = Array.ConvertAll(NoizeWavesManager.Thresholds, Skull);
        });

        SceneObject Skull(int threshold)
        {
            var mark = plate.Icon("Mark", "ui-skull", Palette.Ash.WithAlpha(110));
            // Thresholds are hundredths of the bar, though the gauge runs from 0 to 1. A threshold
            // of 50 gives 64 + 220 - 13 = 271, where 13 is half the mark and centres it.
            mark.Area.At(BarLeft + BarWidth * threshold / 100 - 13, 12, 26, 26);
            // The pale mark stays in view. The red skull that fills it starts switched off, and it
            // is this one that goes to the view.
            return mark.Icon("Skull", "ui-skull", Palette.Bad).Area.Fill().Object.Off();
        }
    }
}
