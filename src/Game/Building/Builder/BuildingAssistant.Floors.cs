using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>Floors stand on piles: what one walks on up there, and the steps that a house of earlier days is given.</summary>
public sealed partial class BuildingAssistant
{
    private const string StepsKey = "HomeHasSteps", Steps = "Ladder";
    private const float Thickness = 0.12f;

    private readonly record struct Deck(int I, int J, int Columns, int Rows);

    /// <summary>Floors side by side are one surface: a full grid costs no more to walk on than a few large rooms.</summary>
    private readonly Dictionary<Deck, SceneObject> decks = [];
    private int laidAt = -1;

    /// <summary>How high one stands there: on a floor, or on the ground.</summary>
    public float HeightAt(Vector3 point) => CellAt(point) is { } cell ? HeightAt(cell) : 0;

    private float HeightAt(Cell cell) => BuildingDataModel.IsFloorExistInCell(cell.mapJ, cell.mapI) ? floorHeight : 0;

    private void LayDecks()
    {
        if (laidAt == BuildingDataModel.Changes) return;
        laidAt = BuildingDataModel.Changes;
        var wanted = Decks().ToHashSet();
        foreach (var (deck, old) in decks.Where(deck => !wanted.Contains(deck.Key)).ToArray())
        {
            decks.Remove(deck);
            old.SetActive(false);
            old.Destroy();
        }
        foreach (var deck in wanted)
            if (!decks.ContainsKey(deck)) decks[deck] = Lay(deck);
        foreach (var drawn in gridCont.Children)
            if (drawn.Get<CellController>() is { cell: var cell }) drawn.LocalPosition = cell.Centre with { Y = HeightAt(cell) };
    }

    /// <summary>Each run of floors in a row, joined to the equal runs of the rows above it.</summary>
    private IEnumerable<Deck> Decks()
    {
        Dictionary<(int I, int Columns), Deck> open = [];
        for (int j = 1; j <= lastJ + 1; j++)
        {
            Dictionary<(int I, int Columns), Deck> next = [];
            for (int i = 1; i <= lastI && j <= lastJ; i++)
            {
                int columns = 0;
                while (i + columns <= lastI && BuildingDataModel.IsFloorExistInCell(j, i + columns)) columns++;
                if (columns == 0) continue;
                next[(i, columns)] = open.Remove((i, columns), out var below) ? below with { Rows = below.Rows + 1 } : new(i, j, columns, 1);
                i += columns;
            }
            foreach (var done in open.Values) yield return done;
            open = next;
        }
    }

    /// <summary>On the layer of the bedrock: what falls comes to rest on it, and nobody's sight ends there.</summary>
    private SceneObject Lay(Deck deck)
    {
        Vector3 size = new(deck.Columns * cellWidth, Thickness, deck.Rows * cellHeight);
        var deckObject = new SceneObject("Deck", buildingsCont)
        {
            LocalPosition = new(deck.I * cellWidth + size.X / 2, floorHeight, deck.J * cellHeight + size.Z / 2), Layer = PhysicsQuery.HiddenLayer,
        };
        deckObject.Add<NavFloor>(floor => floor.Size = new(size.X, size.Z));
        deckObject.Add<Collider>(boards => { boards.Size = size; boards.Centre = new(0, -Thickness / 2, 0); });
        return deckObject;
    }

    /// <summary>Whoever has pulled down the steps below him jumps. There may be nothing left to build others with.</summary>
    private void LetHeroDown()
    {
        if (PlayerMainCharacterController.Instance is not { } hero || CellAt(hero.Position) is not { } cell || HeightAt(cell) == 0) return;
        var part = ConnectedFloors().Find(part => part.Contains(cell));
        if (part is null || part.Exists(BuildingDataModel.IsFloorConntectedWithLadder)) return;
        var ground = part.SelectMany(floor => Cell.Sides.Select(floor.With)).Where(IsFreeOutside).Select(side => WorldPosition(side.Opposite))
            .OrderBy(place => Vector3.Distance(place, hero.Position)).Take(1).ToArray();
        if (ground is [var place]) Traveller.Place(place);
    }

    // ---- Steps for a house that was built on the ground ----

    /// <summary>What was lost in the house before lay on the ground.</summary>
    private void RaiseLostThings()
    {
        foreach (var thing in World.FindAll<LocationSavingObject>().Where(thing => !thing.isStatic))
            if (HeightAt(thing.Position) is > 0 and var height && thing.Position.Y < height) thing.Position = thing.Position with { Y = height };
    }

    /// <summary>Once in a game, and free: before each outer door, and wherever else nobody could get up.</summary>
    private void GiveSteps()
    {
        if (PlayerPrefsX.GetBool(StepsKey)) return;
        PlayerPrefsX.SetBool(StepsKey, true);
        if (InventoryManager.GetBuildingBlueprint(Steps) is not { } blueprint) return;
        int given = 0;
        foreach (var part in ConnectedFloors())
        {
            var ways = part.SelectMany(floor => Cell.Sides.Select(floor.With)).Where(IsFreeOutside).ToList();
            var doors = ways.FindAll(side => WallAt(side) != null);
            if (doors.Count == 0 && !part.Exists(BuildingDataModel.IsFloorConntectedWithLadder))
                doors = [.. ways.OrderByDescending(IsInFront).Take(1)];
            foreach (var side in doors)
            {
                if (!IsFreeOutside(side)) continue; // two doors may share a corner
                var item = new BuildingItem(Steps, blueprint, CellAt(side.Opposite.mapI, side.Opposite.mapJ)!.With(Cell.Positions.Top), UpTo(side),
                    blueprint.maxDurability);
                BuildingDataModel.AddItemToCollection(item);
                DrawBuildedItem(item);
                given++;
            }
        }
        if (given > 0) StartRoutine(Tell("Building_Popup/StepsForNothing", () => given));
    }

    /// <summary>The floors that one can walk between, through doors and arches too.</summary>
    private List<List<Cell>> ConnectedFloors()
    {
        List<List<Cell>> parts = [];
        HashSet<(int, int)> seen = [];
        foreach (var floor in BuildingDataModel.GetBuiltFloors())
        {
            if (CellAt(floor.cellI, floor.cellJ) is not { } first || !seen.Add((first.mapI, first.mapJ))) continue;
            List<Cell> part = [first];
            for (int at = 0; at < part.Count; at++)
                foreach (var side in Cell.Sides.Select(part[at].With).Where(IsPassable))
                    if (CellAt(side.Opposite.mapI, side.Opposite.mapJ) is { } next && HeightAt(next) > 0 && seen.Add((next.mapI, next.mapJ)))
                        part.Add(next);
            parts.Add(part);
        }
        return parts;
    }

    private bool IsFreeOutside(Cell side) => IsPassable(side)
        && CellAt(side.Opposite.mapI, side.Opposite.mapJ) is { isPlacedSomeResource: false } ground
        && !BuildingDataModel.Covering(ground.mapI, ground.mapJ).Any();

    private BuildingItem? WallAt(Cell side) => BuildingDataModel.AnchoredAt(side.mapI, side.mapJ)
        .Concat(BuildingDataModel.AnchoredAt(side.Opposite.mapI, side.Opposite.mapJ))
        .FirstOrDefault(item => item.Kind == ConstructionTypes.Construction && (item.StandsOn(side) || item.StandsOn(side.Opposite)));

    private bool IsPassable(Cell side) => WallAt(side) == null || IsDoor(side);

    private bool IsDoor(Cell side) => WallAt(side) is { blueprintName: var name } && (name.StartsWith("Door") || name.StartsWith("Arch"));

    /// <summary>Towards the viewer: there he sees them.</summary>
    private static int IsInFront(Cell side) => side.position switch { Cell.Positions.Bottom => 2, Cell.Positions.Right => 1, _ => 0 };

    /// <summary>How steps are turned that lead up over that side of a floor.</summary>
    private static float UpTo(Cell side) => side.position switch
    {
        Cell.Positions.Bottom => 0, Cell.Positions.Left => 90, Cell.Positions.Top => 180, _ => 270,
    };
}
