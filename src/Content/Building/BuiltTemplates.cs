/*
 * Builds the scene objects for the pieces of the table and registers them in the catalogue. Make
 * takes a Shell, which has the model, the solids and the ruin, lets BuiltFittings and then the
 * registered fittings add to it, and moves the new children under the intact model so that they
 * vanish with it. Models and fittings come in through Add and Fit and are looked up when a
 * template is made, so they have to be there before that, but not before Register.
 */
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Content.Building;

/// <summary>
/// The scene object of everything in pieces.tsv. Its root stands in the middle of its footprint and faces +Z; a wall runs along X.
/// Other fields give an item its model with <see cref="Add"/>, and its workings with <see cref="Fit"/>.
/// </summary>
[ContentModule]
internal static class BuiltTemplates
{
    /// <summary>
    /// Cell is the side of a square of the building grid, by which openings and jambs are measured;
    /// FloorHeight raises the roof above the walls.
    /// </summary>
    public const float Cell = 2, FloorHeight = 1.1f;

    private static readonly PerRun<Dictionary<ItemName, Model>> models = new(() => []);
    private static readonly PerRun<Dictionary<ItemName, Action<SceneObject>?>> fittings = new(() => []);

    public static void Register()
    {
        foreach (var piece in BuildingTable.Pieces.Values) Catalogue.Add(BuildingAssistant.TemplateKey(piece.Item), () => Make(piece));
        Catalogue.Add(BuildingAssistant.RoofShingleTemplate, RoofShingle);
    }

    /// <summary>
    /// A second model for an item replaces the first, while a second fitting is added to the first
    /// and runs after it.
    /// </summary>
    public static void Add(ItemName item, Model model, Action<SceneObject>? fit = null)
    {
        models.Value[item] = model;
        if (fit != null) Fit(item, fit);
    }

    /// <param name="fit">Adds components to the root. Children that it adds disappear with the intact model.</param>
    public static void Fit(ItemName item, Action<SceneObject> fit) => fittings.Value[item] = fittings.Value.GetValueOrDefault(item) + fit;

    /// <summary>
    /// A model given with Add goes before the one in HomeModels. It may be null, and Shell then
    /// takes the workbench.
    /// </summary>
    public static Model? ModelOf(ItemName item) => models.Value.GetValueOrDefault(item) ?? HomeModels.Of(item);

    /// <summary>Only the looks of a piece and what is in the way of it, with its ruin: for houses that are not the hero's.</summary>
    /// <param name="looks">In place of the piece's own model.</param>
    public static SceneObject Shell(ItemName item, Model? looks = null)
    {
        // Throws for an item without a row in the table.
        var piece = BuildingTable.Pieces[item];
        var model = looks ?? ModelOf(item) ?? Stock.Workbench;
        var root = new SceneObject(item.ToString());
        var whole = Part(root, "Model", model).Object;
        // The same measures go to the collider and to the navigation, so what stops a body also
        // stops a path. Flat pieces and stakes have no blocks, and this adds nothing to them.
        foreach (var (size, centre) in Blocks(piece))
        {
            whole.Add<Collider>(solid => { solid.Size = size; solid.Centre = centre; });
            whole.Add<NavWall>(wall => { wall.Size = size; wall.Centre = centre; });
        }
        root.Add<BuildingController>(building =>
        {
            building.buildingModel = whole;
            building.selectSize = piece.Size;
            building.destroyingModel = Holder(root, "Collapse");
            building.destroyedModel = Holder(root, "Ruin");
            building.destroyingTime = Wreckage.SecondsToFall;
            building.destroyingModelPrefab = holder => Wreckage.Collapse(holder, model);
            // Asked when the ruin is made and not now, so an item that the controller is given
            // after this counts.
            building.destroyedModelPrefab = holder => Wreckage.Put(holder, model, canBeCleared: building.buildingItem != null);
        });
        return root;
    }

    /// <summary>
    /// The model may be null, for parts that get theirs later, such as guns on a rack.
    /// </summary>
    public static Prop Part(SceneObject parent, string name, Model? model, Vector3 place = default) =>
        new SceneObject(name, parent) { LocalPosition = place }.Add<Prop>(prop => prop.Model = model);

    /// <summary>
    /// Stands on its parent's ground, as the centre is at half the height; ahead shifts it along Z,
    /// and a negative value puts it behind.
    /// </summary>
    public static SceneObject Volume(SceneObject parent, string name, Vector3 size, float ahead = 0) => new SceneObject(name, parent)
        .Add<Collider>(volume => { volume.IsVolume = true; volume.Size = size; volume.Centre = new(0, size.Y / 2, ahead); }).Object;

    private static SceneObject Make(Piece piece)
    {
        var root = Shell(piece.Item);
        var whole = root.Need<BuildingController>().buildingModel;
        // The children that Shell made. New ones come after them, so skipping this many leaves
        // just what the fittings added.
        int own = root.Children.Count;
        if (piece.Kind == ConstructionTypes.Ladder) root.Add<NavFloor>(steps => steps.Outline = Floors.Slope);
        BuiltFittings.Fit(root, piece);
        fittings.Value.GetValueOrDefault(piece.Item)?.Invoke(root);
        // Copied into an array first, because SetParent changes the very list that is being read.
        foreach (var added in root.Children.Skip(own).Where(child => child.Get<TriggerRangeHandler>() == null).ToArray()) added.SetParent(whole);
        if (root.Get<InteractionObject>() is { } use)
        {
            root.GetOrAdd<ResourceController>();
            // Distance is measured against the width, so that a broad piece can be used from its
            // side: one 3 wide needs at least 1.5 + 0.8 = 2.3. A larger reach is kept.
            use.MaximumInteractionDistance = MathF.Max(use.MaximumInteractionDistance, piece.Size.X / 2 + 0.8f);
        }
        // Has to follow the move above, so that solids added by fittings, such as the gate of a
        // door or the beam of stakes, are found under the model and tagged too.
        if (!piece.Traits.Has("lasts"))
            foreach (var solid in whole.GetAllInChildren<Collider>().Where(collider => !collider.IsVolume)) solid.Object.Tag = "Destructible";
        return root;
    }

    private static (Vector3 Size, Vector3 Centre)[] Blocks(Piece piece)
    {
        var size = piece.Size;
        if (piece.Chain is "Door" or "Arch")
        {
            float jamb = piece.Chain == "Door" ? Walls.Jamb : Walls.ArchPost;
            // Two posts flush with the edges of the cell: a jamb 0.2 wide would have its centres
            // at -0.9 and 0.9, and leave 1.6 free between them.
            return [.. new[] { -1, 1 }.Select(side => (size with { X = jamb }, new Vector3(side * (Cell - jamb) / 2, size.Y / 2, 0)))];
        }
        bool isFlat =
            piece.Kind is ConstructionTypes.Floor or ConstructionTypes.Ladder or ConstructionTypes.FloorCovering or ConstructionTypes.FurnitureFixed;
        // Flat pieces are walked over and so get no block. Stakes get their beam from
        // BuiltFittings. Anything else is one block that stands on the ground.
        return isFlat || piece.Chain == "Stakes" ? [] : [(size, new(0, size.Y / 2, 0))];
    }

    /// <summary>
    /// Inactive from the start, so that neither the collapse nor the ruin shows while the piece is
    /// whole.
    /// </summary>
    private static SceneObject Holder(SceneObject root, string name)
    {
        var holder = new SceneObject(name, root);
        holder.SetActive(false);
        return holder;
    }

    private static SceneObject RoofShingle()
    {
        var tile = new SceneObject("RoofShingle") { LocalPosition = new(0, Walls.Height + FloorHeight, 0) };
        tile.Add<Prop>(prop => prop.Model = HomeModels.Roof);
        // One gutter for each side of a cell, in the order of Cell.Sides, turned by the rotation
        // that belongs to that side.
        tile.Add<RoofShingleController>(roof => roof.gutters = [.. Game.Building.Cell.Sides.Select(side =>
        {
            var gutter = Part(tile, "Gutter" + side, HomeModels.Gutter).Object;
            gutter.LocalAngles = new Game.Building.Cell(0, 0, side).DeltaRotation;
            return gutter;
        })]);
        return tile;
    }
}
