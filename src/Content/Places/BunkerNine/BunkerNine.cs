using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Bunker Nine: the Insurer's archive. Three mouths lead from the counter in the south to the stacks, and one is open at a visit: yellow through
/// fire, red through beams, green through gas. Around the stacks lie the herbs, the stamping desk with its store, and Agata's corner; the Volunteer
/// has the north.
/// </summary>
internal sealed partial class BunkerNine : Place
{
    /// <summary>The middles of the three mouths, and where their doors are.</summary>
    private const float Yellow = -24, Red = 0, Green = 24, Counter = -40;

    private const float GunRange = 4.4f;

    private static readonly Vector3 tungsten = new(2.6f, 1.7f, 0.75f), alarm = new(4.2f, 0.4f, 0.3f);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Bunker Nine", nameKey = LocationNameKey.MilitaryBunker, sceneToLoad = SceneName.Military_bunker, difficulty = DifficultyLevels.D6,
        updateDelay = 4 * 3600, AdditionalStepsForUpdating = [new DeleteMilitaryBunkerWayAction()],
        _iconsItems = [Resources_Lead, Resources_Herbs, Trash_OldNewspapers, Resources_CircuitBoard],
    };

    public override int MinLevel => 28;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-2, -4, Turn: 14, Distance: 1.5f);

    protected override Site Build()
    {
        var site = new Site(TerrainPalette.Buried with { IsSteel = true }, growth: 0, size: 128);
        site.Light(indoors: new(0.085f, 0.075f, 0.06f));
        var house = new House(site, Masonry.Concrete, -32, 40, floorPlan);
        site.Walkable(house.Floor + Region.Box(11, -45, 1.6f, 3));
        site.Land.Darken(!(house.Floor + SealedRooms(site)).Cached);
        Lobby(site);
        Ways(site);
        Stacks(site);
        Herbs(site, house);
        StampingDesk(site);
        Claims(site, house);
        Carrier(site);
        RefusedClaims(site);
        AgatasCorner(site);
        Volunteer(site);
        Sight(site);
        site.Names(("Stacks", 0, -4), ("StampingDesk", 26, 0), ("Herbs", -26, 2));

        site.Arrive(Scene, new(4.8f, -41.6f), new(0, -40));
        site.Exit(SceneName.MapScene, new(11, -45.4f), new(2, 1));
        return site;
    }
}
