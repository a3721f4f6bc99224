/*
 * Adds the working parts to a built piece, on top of the model and solids that
 * BuiltTemplates.Shell has made. Fit reads the traits, chain, kind and item of the piece and calls
 * a helper for each thing it does, so one piece can get several fittings. Helpers put components
 * on the root or hang new children under it; BuiltTemplates.Make afterwards moves these children
 * under the intact model, except the one that carries the TriggerRangeHandler.
 */
using static Kestrin.Holdfast.CraftingBlueprint;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Building.BuiltTemplates;

namespace Tavrel.Content.Building;

/// <summary>What a built piece does, by its traits in pieces.tsv: doors swing, boxes and stands hold, lamps shine, stakes hurt.</summary>
internal static class BuiltFittings
{
    private const int RackPlaces = 8, ArmourPlaces = 4;

    /// <summary>
    /// Shared by all armour stands, as the look of a dummy that wears nothing.
    /// </summary>
    private static readonly Outfit bareDummy = Dummy(Wardrobe.Dress([]));

    /// <summary>
    /// Needs a root from Shell, because the child "Model" is looked up below.
    /// </summary>
    public static void Fit(SceneObject root, Piece piece)
    {
        var traits = piece.Traits;
        if (piece.Chain == "Door") Door(root, piece.Level);
        // Levels start at 1 and the models at index 0, here as with the leaves of doors.
        if (piece.Chain == "Floor") root.Add<FloorController>(floor => floor.piles = Part(root, "Piles", HomeModels.Piles[piece.Level - 1]).Object);
        if (piece.Kind == ConstructionTypes.Vehicle) root.Add<StandsOnFloor>(); // the floor below it may be pulled down
        if (piece.Chain == "Window") root.Add<WindowGlow>(glow => glow.Panes = Part(root, "Panes", HomeModels.LitPanes).Object);
        // The number in the trait is the count of slots; at zero no box is added.
        if (traits.Whole("box") is > 0 and var slots) Box(root, piece, slots);
        // The number is the height of the lamp above the foot of the piece, not its brightness,
        // which is the same for all.
        if (traits.Number("light") is > 0 and var height)
            new SceneObject("Light", root)
                { LocalPosition = new(0, height, 0.4f) }.Add<PointLight>(lamp => { lamp.Light = new(2.8f, 1.9f, 0.9f); lamp.Reach = 5; lamp.Halo = 0.6f; });
        // "hunger" chooses the hunger stat and any other text the water stat. The component sits
        // on the model and not on the root.
        if (traits.Text("eases") is { Length: > 0 } need)
            root.Child("Model")!.Add<FurnitureStatAffector>(comfort => comfort._stat = need == "hunger" ? ItemManager.database.Hero.statHunger
                : ItemManager.database.Hero.statWater);
        if (traits.Whole("hurts") is > 0 and var damage) Stakes(root, piece.Size, damage);
        // Things that belong to one item alone and have no trait.
        switch (piece.Item)
        {
            case Furniture_ArmorStand: ArmourStand(root); break;
            case Furniture_ShootingStand: GunRack(root); break;
            case FurnitureCompleted_ImprovedRadio: root.Add<ImprovedRadioController>(); break;
            case Furniture_SignalJammer:
                var aerial = Part(root, "Aerial", Apparatus.JammersAerials, new(0, 0.74f, 0))
                    .Object.Add<RotateObj>(turning => { turning.RotationSpeed = 120; turning.Axis = Vector3.UnitY; });
                root.Add<SignalJammerController>(jammer => jammer.anim = aerial);
                break;
        }
    }

    /// <summary>
    /// Builds a solid gate across the opening, a leaf, and volumes that notice who comes. The
    /// controller gets both the leaf and the gate, so it must be told of them before the two side
    /// volumes can refer to it.
    /// </summary>
    private static void Door(SceneObject root, int level)
    {
        // What is left of a cell between the two jambs, which BuiltTemplates.Blocks makes solid
        // with the same Walls.Jamb.
        const float opening = BuiltTemplates.Cell - 2 * Walls.Jamb;
        var passage = new SceneObject("PassageWay", root);
        // Only as wide as the opening and 0.1 deep, with its centre at half its height of 2, so
        // that it stands on the ground.
        passage.Add<Collider>(solid => { solid.Size = new(opening, 2, 0.1f); solid.Centre = Vector3.UnitY; });
        passage.Add<NavGate>();
        var door = Volume(root, "Doorway", new(opening + 0.3f, 2, 2.6f)).Add<BuildingDoorController>(door =>
        {
            // Placed at the left edge of the opening, so that the leaf turns about its side and
            // not about its middle.
            door.door = Part(root, "Leaf", HomeModels.Leaves[level - 1], new(-opening / 2, 0, 0)).Object;
            door.passageWay = passage;
            door.doorSoundOpen = Audio.Clip("door-open");
            door.doorSoundClose = Audio.Clip("door-close");
        });
        // One volume on either side of the door, reaching from 0.4 to 0.9 away from it; the one
        // towards +Z is the forward side.
        foreach (int side in (int[])[1, -1])
            Volume(root, "Way", new(opening - 0.2f, 2, 0.5f), side * 0.65f)
                .Add<BuildingDoorWayController>(way => { way.door = door; way.isForward = side > 0; });
    }

    /// <summary>The beam of the stakes is solid, so that attackers strike it; only the hero walks round them, so attackers walk into them.</summary>
    private static void Stakes(SceneObject root, Vector3 size, int damage)
    {
        // Blocks gives the chain "Stakes" no solids, so this beam, 0.2 deep, is what can be
        // struck. The volume that hurts keeps the full size of the piece.
        new SceneObject("Stakes", root).Add<Collider>(beam => { beam.Size = size with { Z = 0.2f }; beam.Centre = new(0, size.Y / 2, 0); });
        Volume(root, "Points", size).KeepsHeroClear().Add<StakesDamage>(stakes => stakes.Damage = damage);
    }

    /// <summary>
    /// Makes the piece a container with the given number of slots. Usable comes first and supplies
    /// the Trigger that gets the sound.
    /// </summary>
    private static void Box(SceneObject root, Piece piece, int slots)
    {
        string name = ItemManager.database[piece.Item].nameKeyLocalize;
        Usable(root).useAudioClip = Audio.Info("chest-open");
        var box = root.Add<BoxTrigger>(box =>
        {
            box.BoxSize = slots;
            box.Title = name;
            box.uniqueName = piece.Item == Furniture_Box ? "Simple Box" : piece.Item.ToString();
        });
        root.Add<ContainerObject>(container =>
        {
            container.interactionType = InteractionType.Chest;
            container.IsCheked = true;
            container.ObjectVerb = "Verb/OpenBox";
            container.ObjectName = name;
        });
        // Other pieces with slots end here; only those of the chain "Box" carry a sticker.
        if (piece.Chain != "Box") return;
        // Lies 0.012 above the top of the box, so that it doesn't coincide with the lid. It starts
        // without a model, and StickerLook gets both it and the box.
        var sticker = Part(root, "Sticker", null, new(0, piece.Size.Y + 0.012f, 0));
        root.Add<StickerLook>(look => { look.Box = box; look.Sticker = sticker; });
    }

    private static void ArmourStand(SceneObject root) => Stand<ArmorStandTrigger>(root, Furniture_ArmorStand, StandType.Armor, ArmourPlaces, stand =>
    {
        stand.dummy = new SceneObject("Dummy", root)
            { LocalPosition = new(0, 0.14f, 0) }.Add<Creature>(dummy => dummy.Model = People.Model(bareDummy));
        // Gives the model for whatever is worn; with nothing on the stand it falls back on the
        // shared bare outfit and doesn't dress anew.
        stand.dress = worn => People.Model(worn.Any() ? Dummy(Wardrobe.Dress(worn)) : bareDummy);
    });

    /// <summary>
    /// Gives skin and hair the colour of wood. The expression makes a copy, so the outfit passed in
    /// stays as it was.
    /// </summary>
    private static Outfit Dummy(Outfit worn) => worn with { Skin = Paints.Heartwood, Hair = Paints.Heartwood };

    /// <summary>
    /// Makes the places for guns from right to left, 0.19 apart: x runs from 0.66 for the first to
    /// -0.67 for the eighth. They have no model at first.
    /// </summary>
    private static void GunRack(SceneObject root) => Stand<WeaponStandTrigger>(root, Furniture_ShootingStand, StandType.Shooting, RackPlaces, rack =>
        rack.Positions = [.. Enumerable.Range(0, RackPlaces).Select(place =>
        {
            var gun = Part(root, "Gun", null, new(0.66f - place * 0.19f, 0.55f, 0.06f));
            gun.Object.LocalAngles = new(-96, 0, 0);
            return gun;
        })]);

    /// <summary>
    /// What the two stands have in common. The action show runs last inside the set-up of the
    /// trigger, when type, size and name are already set, and adds what only that stand has.
    /// </summary>
    private static void Stand<T>(SceneObject root, ItemName item, StandType type, int places, Action<T> show) where T : StandTrigger, new()
    {
        Usable(root);
        root.Add<T>(stand =>
        {
            stand.standType = type;
            stand.standSize = places;
            stand.standName = ItemManager.database[item].nameKeyLocalize;
            show(stand);
        });
        root.Add<CraftTableObject>(use => { use.ObjectVerb = "Verb/OpenBox"; use.ObjectName = "ObjectName/Stand"; });
    }

    /// <summary>
    /// Makes a piece something the hero can use, and returns its Trigger. Because of its
    /// TriggerRangeHandler, the child "Range" stays under the root when Make moves the other added
    /// children.
    /// </summary>
    private static Trigger Usable(SceneObject root)
    {
        new SceneObject("Range", root).Add<TriggerRangeHandler>();
        root.Add<ObjectSaverLoader>();
        root.Mark(MarkerKind.Loot);
        return root.Add<Trigger>();
    }
}
