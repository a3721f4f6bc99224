namespace Tavrel.Content.Building;

/// <summary>Puts the builder into the home scene, with its grid, its camera and its windows; and says what a new game's house is.</summary>
[ContentModule]
internal static class HomeGrid
{
    private const float Cell = BuiltTemplates.Cell;
    private const int Columns = 26, Rows = 29;

    /// <summary>Wider than elsewhere: house, wheel and pier are in one picture.</summary>
    private const float FieldOfView = 36;

    /// <summary>The south-western corner of cell (0, 0), which doesn't exist.</summary>
    private static readonly Vector3 origin = new(-51, 0, -1);

    /// <summary>
    /// From what the building camera looks at to where it is; and its angles. It looks nearly north, so that the keys follow the grid.
    /// </summary>
    private static readonly Vector3 view = new(2.8f, 20, -13.2f), viewAngles = new(56, 348, 0);

    public static void Register() => Catalogue.Add<Func<BuildingCollection>>(BuildingCollection.DefaultLayout, () => FirstHouse);

    public static Vector2 Centre(int i, int j) => new(origin.X + (i + 0.5f) * Cell, origin.Z + (j + 0.5f) * Cell);

    /// <summary>How far outside the grid a point lies; negative inside.</summary>
    public static float Outside(float x, float z)
    {
        Vector2 low = Centre(1, 1), high = Centre(Columns, Rows);
        return MathF.Max(MathF.Max(low.X - x, x - high.X), MathF.Max(low.Y - z, z - high.Y)) - Cell / 2;
    }

    /// <summary>Call it last: whatever stands on the grid by then keeps its cells from being built on.</summary>
    public static BuildingAssistant Put(Site site)
    {
        foreach (var thing in site.Ground.Children)
            if (Outside(thing.Position.X, thing.Position.Z) < 0 && (thing.Get<NavWall>() != null || thing.Get<InteractionObject>() != null))
                thing.Add<ObstacleCellController>();
        site.Land.IsMown = (x, z) => Outside(x, z) < 0.2f;

        var root = new SceneObject("BuildingAssistant") { LocalPosition = origin };
        var builder = root.Add<BuildingAssistant>(builder =>
        {
            builder.lastI = Columns;
            builder.lastJ = Rows;
            builder.cellWidth = builder.cellHeight = Cell;
            builder.floorHeight = BuiltTemplates.FloorHeight;
            builder.cellModel = HomeModels.GridCell;
            builder.edgeModel = HomeModels.GridEdge(Columns * Cell, Rows * Cell);
            builder.buildingsCont = new("Buildings", root);
            builder.furnitureFixedPoints = new("FixedPoints", root);
            builder.gridCont = Hidden("Grid");
            builder.roofShingleCont = Hidden("Roofs");
            builder.selectIndicator = Hidden("SelectIndicator");
        });
        builder.selectIndicator.Add<SelectItemController>(frame => frame.corners = [.. Enumerable.Range(0, 4).Select(corner =>
        {
            var mark = BuiltTemplates.Part(frame.Object, "Corner", HomeModels.SelectCorner).Object;
            mark.LocalRotation = Euler.Of(corner * 90);
            return mark;
        })]);
        BuildingScreen.Build(builder, Placed<Status>(site), PutCamera(Placed<CameraController>(site)));
        new SceneObject("Work lamp", root).Add<WorkLamp>();
        return builder;

        SceneObject Hidden(string name)
        {
            var holder = new SceneObject(name, root);
            holder.SetActive(false);
            return holder;
        }
    }

    /// <summary>Places in the world at which fixed furniture of that kind hangs, facing south.</summary>
    public static void FixedPoints(this BuildingAssistant builder, ItemName item, params Vector3[] places)
    {
        var group = new SceneObject(item.ToString(), builder.furnitureFixedPoints);
        group.Add<FurnitureFixedPoints>(all => all.points =
            [.. places.Select(place => new FixedPoint(new("Point", group) { Position = place, LocalRotation = Euler.Of(180) }))]);
    }

    /// <summary>While a scene is built, the world doesn't know its objects yet.</summary>
    private static T Placed<T>(Site site) where T : Component => site.Ground.Scene.Roots.Select(root => root.Get<T>()).OfType<T>().First();

    private static BuildingCameraController PutCamera(CameraController hero)
    {
        Vector2 low = Centre(1, 1), high = Centre(Columns, Rows);
        hero.FOV = FieldOfView;
        return hero.Object.Add<BuildingCameraController>(camera =>
        {
            camera.buildingOffsetPos = view - hero.offset;
            camera.buildingOffsetRotation = viewAngles - hero.Rotation;
            camera.cameraMoverDeltaX = view.X;
            camera.cameraMoverDeltaZ = view.Z;
            camera.minPosX = low.X + view.X;
            camera.maxPosX = high.X + view.X;
            camera.minPosZ = low.Y + view.Z + Cell;
            camera.maxPosZ = high.Y + view.Z;
        });
    }

    private static BuildingCollection FirstHouse() => new()
    {
        buildingItems = [.. Table.ReadAll("first-house.tsv").Select(row => new BuildingItem
        {
            blueprintName = row["blueprint"], uniqueName = row["name"] is "" ? row["blueprint"] : row["name"], cellI = row.Whole("i"),
            cellJ = row.Whole("j"), rotateAngle = row.Real("angle"), position = row.Word<Game.Building.Cell.Positions>("side"),
            durability = row.Real("durability"),
        })],
    };
}
