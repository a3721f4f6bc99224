/*
 * Lists the looks that containers can have, each joining meshes from ContainerParts with a size, a
 * hinge, an open pose and sounds. ContainerLook takes the models from a shape, and moves the lid
 * from Hinge by OpenShift while turning it by OpenTurn. Case makes the boxes with hinged lids from
 * a few measures, and Part turns a mesh maker into a model. The fields are set in the order in
 * which they stand, so one whose value is used directly must come before its users.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Loot;

/// <summary>Every kind has a colour and an outline of its own, so that the player learns what to walk towards.</summary>
internal static class ContainerShapes
{
    /// <summary>
    /// Must stay above WeaponCase, which copies its value at once; set later, it would still be
    /// zero there.
    /// </summary>
    private static readonly Vector3 Olive = Rgb(0x66733F);

    /// <summary>
    /// The open lid leans against the right side. Its middle comes down to 0.68 - 0.27 = 0.41, and
    /// at 62 degrees its half width of 0.46 reaches 0.406 lower, so that its edge just meets the
    /// ground. A new size or turn needs a new OpenShift.
    /// </summary>
    public static readonly ContainerShape SupplyCrate = new(new(0.9f, 0.72f, 0.8f),
        Part(() => ContainerParts.Crate(new(0.9f, 0.68f, 0.8f), Plank, Navy), 0.8f), Part(() => ContainerParts.Boards(0.92f, 0.82f, Plank, Navy)),
        Part(() => ContainerParts.Goods(1, new(0.7f, 0.54f, 0.6f), Sacking, Steel, Linen, Rust)), new(0, 0.68f, 0))
    { OpenTurn = new(0, 0, -62), OpenShift = new(0.69f, -0.27f, 0), SearchSound = "drawer" };

    public static readonly ContainerShape AirCrate = new(new(1.8f, 1.4f, 1.8f), Part(ContainerParts.AirCrate, 1.4f), Part(ContainerParts.AirCrateLid),
        Part(() => ContainerParts.Goods(15, new(1.5f, 1.1f, 1.5f), Sacking, Red, Linen, Steel)), new(0, 1.3f, 0))
    { OpenTurn = new(0, 0, -62), OpenShift = new(1.25f, -0.5f, 0), SearchSound = "drawer" };

    /// <summary>
    /// This lid leans at the back instead: its middle ends at 0.25 and 0.57 behind, with the lower
    /// edge close to the ground.
    /// </summary>
    public static readonly ContainerShape FoodCrate = new(new(0.95f, 0.5f, 0.65f),
        Part(() => ContainerParts.Crate(new(0.95f, 0.46f, 0.65f), Heartwood, LeafDark), 0.75f),
        Part(() => ContainerParts.Boards(0.97f, 0.67f, Heartwood, LeafDark)),
        Part(() => ContainerParts.Goods(2, new(0.75f, 0.34f, 0.45f), Red, Mustard, Glass, Orange)), new(0, 0.46f, 0))
    { OpenTurn = new(-46, 0, 0), OpenShift = new(0, -0.21f, -0.57f), SearchSound = "drawer" };

    public static readonly ContainerShape ToolChest = Case(3, new(0.95f, 0.45f, 0.5f), Red, Steel, [Steel, Iron, Plank], "locker");
    public static readonly ContainerShape Suitcase = Case(4, new(0.85f, 0.3f, 0.6f), Teal, Leather, [Linen, Denim, Berry]);
    public static readonly ContainerShape WeaponCase = Case(5, new(1.3f, 0.36f, 0.5f), Olive, Charcoal, [Iron, PlankDark, Brass], "locker");
    public static readonly ContainerShape SealedChest = Case(6, new(1.1f, 0.66f, 0.7f), BarkDark * 1.25f, Brass, [Brass, Linen, Tin]);
    public static readonly ContainerShape Strongbox = Case(7, new(0.7f, 0.6f, 0.55f), Slate, Brass, [Brass, Paper, Tin], "lock-open");
    public static readonly ContainerShape HomeBox = Case(8, new(0.95f, 0.56f, 0.58f), Plank, Iron, [Linen, Sacking, Teal]);
    public static readonly ContainerShape StartBox = Case(9, new(1.05f, 0.6f, 0.62f), Red * 0.9f, Brass, [Linen, Paper, Denim]);

    public static readonly ContainerShape GreenBox = Case(11, new(0.8f, 0.5f, 0.55f), LeafDark, Mustard, [Glass, Paper, Glass], "locker");

    /// <summary>
    /// Worked out like the crate: the lid's middle drops to 0.3, and its radius of 0.31 at 70
    /// degrees takes up about 0.29 of that.
    /// </summary>
    public static readonly ContainerShape Barrel = new(new(0.7f, 0.9f, 0.7f), Part(ContainerParts.Cask, 0.6f), Part(ContainerParts.CaskLid),
        Part(() => ContainerParts.Goods(10, new(0.36f, 0.72f, 0.36f), Glass, Charcoal, Glass)), new(0, 0.88f, 0))
    { OpenTurn = new(0, 0, -70), OpenShift = new(0.49f, -0.58f, 0), SearchSound = "drawer" };

    public static readonly ContainerShape Sacks = new(new(1.1f, 0.6f, 0.8f), Part(ContainerParts.Sacks, 0.8f), Part(ContainerParts.SackNeck),
        Part(ContainerParts.SackGoods), new(0, 0.6f, -0.12f))
    { OpenTurn = new(-125, 0, 0), OpenShift = new(0, -0.03f, -0.03f), SearchSound = "bandage", OpenSound = "paper" };

    public static readonly ContainerShape Satchel = new(new(0.7f, 0.42f, 0.4f), Part(ContainerParts.SatchelBag, 0.6f), Part(ContainerParts.SatchelFlap),
        Part(() => ContainerParts.Goods(12, new(0.5f, 0.26f, 0.2f), Glass, Linen, Brass)), new(0, 0.36f, -0.13f))
    { OpenTurn = new(-150, 0, 0), SearchSound = "bandage", OpenSound = "paper" };

    /// <summary>
    /// A door hung on its left edge needs a negative turn about Y to swing out towards +Z; a
    /// positive one would push it into the cabinet.
    /// </summary>
    public static readonly ContainerShape MedicineCabinet = new(new(0.7f, 1.3f, 0.42f), Part(ContainerParts.Cabinet, 0.6f),
        Part(ContainerParts.CabinetDoor), Part(ContainerParts.CabinetGoods), new(-0.34f, 0.4f, 0.21f))
    { OpenTurn = new(0, -118, 0), SearchSound = "pill-bottles", OpenSound = "locker" };

    public static readonly ContainerShape Safe = new(new(1.05f, 1.35f, 0.85f), Part(ContainerParts.SafeBody, 0.8f), Part(ContainerParts.SafeDoor),
        Part(ContainerParts.SafeGoods), new(-0.44f, 0.12f, 0.4f)) { OpenTurn = new(0, -125, 0), OpenSound = "gate-open", CloseSound = "locker" };

    /// <summary>Turf on a lid. Nobody sees it who doesn't know.</summary>
    public static readonly ContainerShape Hatch = new(new(1.5f, 0.14f, 1.3f), Part(ContainerParts.HatchFrame), Part(ContainerParts.HatchLid),
        Part(ContainerParts.HatchGoods), new(0, 0.06f, -0.6f)) { OpenTurn = new(-105, 0, 0) };

    /// <summary>One of Owen's, as the wind has left it: its lid is the bent tin between the arms.</summary>
    public static readonly ContainerShape CrashedDrone = new(new(1.1f, 0.4f, 0.9f), Part(ContainerParts.CrashedDrone), Part(ContainerParts.DroneLid),
        Part(() => ContainerParts.Goods(14, new(0.4f, 0.16f, 0.3f), Copper, Steel, Copper)), new(0, 0.24f, -0.22f))
    { OpenTurn = new(-115, 0, 0), OpenSound = "locker" };

    /// <summary>A man's height, and grey, with a number on the door.</summary>
    public static readonly ContainerShape Locker = new(new(0.62f, 1.7f, 0.5f), Part(ContainerParts.Locker, 0.6f), Part(ContainerParts.LockerDoor),
        Part(ContainerParts.LockerGoods), new(-0.29f, 0.06f, 0.24f)) { OpenTurn = new(0, -112, 0), OpenSound = "locker" };

    /// <summary>
    /// Both sizes are read from the shapes that these parts belong on, so the chains and the dial
    /// follow when a box is resized.
    /// </summary>
    public static readonly Model Chains = Part(() => ContainerParts.Chains(SealedChest.Size)), Dial = Part(() => ContainerParts.Dial(Strongbox.Size)),
        Remains = Part(ContainerParts.DroppedBag, 0.6f);

    /// <summary>A box whose upper quarter is a lid on hinges.</summary>
    private static ContainerShape Case(int seed, Vector3 size, Vector3 paint, Vector3 trim, Vector3[] goods, string sound = "chest-open")
    {
        // The two shares must add up to 1 to keep the full height: a suitcase of 0.3 has a tub of
        // 0.216 and a lid of 0.084.
        var tub = size with { Y = size.Y * 0.72f };
        var lid = size with { Y = size.Y * 0.28f };
        // The goods stand 0.13 below the rim, which is the height of the tallest item, so that
        // none pokes into the lid. They keep 0.1 away from the outer face on each side. The hinge
        // lies on the rim's back edge, where Lid has its origin.
        return new(size, Part(() => ContainerParts.Tub(tub, paint, trim), size.X * 0.75f), Part(() => ContainerParts.Lid(lid, paint, trim)),
            Part(() => ContainerParts.Goods(seed, tub - new Vector3(0.2f, 0.13f, 0.2f), goods)), new(0, tub.Y, -size.Z / 2)) { OpenSound = sound };
    }

    /// <summary>
    /// A part without shade is loose. Lids must leave it out, as they move; most bodies give one.
    /// </summary>
    private static Model Part(Func<MeshKit> make, float shade = 0) => new(make, shade: shade, loose: shade == 0);
}
