/*
 * Draws the props as models, from a striped hat to a whole plane. Each Model is handed a function
 * that builds its mesh with a MeshKit, where Paint or Shine sets the colour for the shapes after
 * it, until the next one. A kit.At inside a using moves and turns only what is drawn within it.
 * Some models belong together and share numbers: the tray and its cups through CupsOnTheTray and
 * OnTheTray, the plane and its propeller through PropellerAt. Hat and OnePaddle draw into the kit
 * they are given, so that one shape serves alone and in a group.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the quests just across the bridge.</summary>
internal static partial class QuestProps
{
    /// <summary>Taped to a board, in a tidy hand.</summary>
    public static readonly Model TapedNote = new(() => new MeshKit(2500).Paint(Weathered).Cuboid(0, 0, 0, 0.08f, 1.2f, 0.08f)
        .Paint(Plank).Cuboid(0, 0.85f, 0.05f, 0.6f, 0.5f, 0.04f).Shine(Paper, 0.35f).Cuboid(0, 0.92f, 0.09f, 0.42f, 0.36f, 0.01f)
        .Paint(Mustard).Cuboid(-0.2f, 1.22f, 0.1f, 0.16f, 0.06f, 0.01f).Cuboid(0.2f, 1.22f, 0.1f, 0.16f, 0.06f, 0.01f), loose: true);

    /// <summary>A winch in an open cabinet, with its wires hanging out.</summary>
    public static readonly Model DishCrank = new(() =>
    {
        // The dark plate's face lies at z 0.26, a hair before the cabinet's own at 0.25, and so
        // reads as the opening. The crank starts at x 0.45, which is the side of a cabinet 0.9
        // wide.
        var kit = new MeshKit(2501).Paint(Teal).Cuboid(0, 0, 0, 0.9f, 1.1f, 0.5f, 0.04f).Paint(Charcoal).Cuboid(0, 0.25f, 0.24f, 0.66f, 0.7f, 0.04f)
            .Paint(Steel).Rod(new(0.45f, 0.75f, 0), new(0.75f, 0.75f, 0), 0.05f, 7).Rod(new(0.72f, 0.75f, 0), new(0.72f, 1.2f, 0), 0.04f, 6)
            .Paint(Red).Rod(new(0.68f, 1.2f, 0), new(0.98f, 1.2f, 0), 0.06f, 7);
        // The wires start just before the dark plate, at z 0.28, and fall outward to 0.5. Index 1
        // is the red one, 0 and 2 are copper.
        return kit.Repeat(3, 0.2f, (x, i) => kit.Paint(i == 1 ? Red : Copper).Rod(new(x, 0.8f, 0.28f), new(x + 0.08f, 0.35f, 0.5f), 0.02f, 4))
            .Shine(Flame).Blob(new(-0.3f, 1.14f, 0), new(0.14f), 0, 0);
    }, loose: true);

    /// <summary>One, striped.</summary>
    public static readonly Model PartyHat = new(() => Hat(new MeshKit(2502), Pink, Mustard), loose: true);

    /// <summary>A box of them, one fallen out.</summary>
    public static readonly Model PaperHats = new(() =>
    {
        var kit = new MeshKit(2503).Paint(Sacking).Cuboid(0, 0, 0, 0.9f, 0.4f, 0.6f, 0.02f);
        // The index spreads the hats: 0, 1 and 2 stand at z -0.1, 0 and 0.1 and pitch by -12, 0
        // and 12 degrees, so that they don't look stacked by a machine. The using ends each
        // placement before the next hat, or the shifts would add up.
        foreach (var (index, x) in new[] { -0.25f, 0.05f, 0.3f }.Index())
            using (kit.At(new(x, 0.3f, index * 0.1f - 0.1f), new(index * 12 - 12, 0, 8))) Hat(kit, index == 1 ? Teal : Pink, Mustard);
        // The box ends at x 0.45, so this one at 0.75 lies clear of it, rolled 82 degrees and thus
        // almost flat on its side.
        using (kit.At(new(0.75f, 0.15f, 0.3f), new(0, 40, 82))) Hat(kit, Red, Paper);
        return kit;
    }, loose: true);

    /// <summary>
    /// Two treads: the upper rests on the side boards, which are 0.5 high, and the lower is set
    /// forward to z 0.34 to be stepped on first.
    /// </summary>
    public static readonly Model StepStool = new(() => new MeshKit(2504).Paint(Plank).Cuboid(0, 0.5f, 0, 0.7f, 0.06f, 0.45f)
        .Cuboid(0, 0.24f, 0.34f, 0.7f, 0.05f, 0.3f).Paint(PlankDark).Cuboid(-0.31f, 0, 0.08f, 0.05f, 0.5f, 0.6f)
        .Cuboid(0.31f, 0, 0.08f, 0.05f, 0.5f, 0.6f), loose: true);

    /// <summary>Open on the grass, with photographs clipped to the sheets.</summary>
    public static readonly Model Applications = new(() =>
    {
        // The two covers, 0.56 wide and centred 0.3 to either side, leave a gap of 0.04 between
        // them for the fold.
        var kit = new MeshKit(2505).Paint(Mustard).Cuboid(-0.3f, 0, 0, 0.56f, 0.04f, 0.76f).Cuboid(0.3f, 0, 0, 0.56f, 0.04f, 0.76f);
        // Sheets begin at 0.04, the thickness of the covers. The left pile is 0.03 thick, so the
        // photograph lies at 0.07 and its clip at 0.08; on the right pile, only 0.02 thick, the
        // same things would have to begin at 0.06.
        return kit.Shine(Paper, 0.3f).Cuboid(-0.28f, 0.04f, 0.02f, 0.44f, 0.03f, 0.62f).Cuboid(0.34f, 0.04f, -0.03f, 0.44f, 0.02f, 0.62f)
            .Paint(Charcoal).Cuboid(-0.38f, 0.07f, 0.2f, 0.14f, 0.01f, 0.18f).Paint(Steel).Cuboid(-0.38f, 0.08f, 0.28f, 0.04f, 0.01f, 0.08f);
    }, loose: true);

    /// <summary>Five small glasses on a tray, on a folded stand.</summary>
    public static readonly Model ToastTray = new(() =>
    {
        // Two crossed pairs of legs, at z 0.2 and -0.2, reach up to 0.7, where the tray begins.
        // Its top is therefore at 0.74, the height from which everything on it is reckoned.
        var kit = new MeshKit(2506).Paint(Weathered).Rod(new(-0.3f, 0, 0.2f), new(0.3f, 0.7f, 0.2f), 0.03f, 5)
            .Rod(new(0.3f, 0, 0.2f), new(-0.3f, 0.7f, 0.2f), 0.03f, 5).Rod(new(-0.3f, 0, -0.2f), new(0.3f, 0.7f, -0.2f), 0.03f, 5)
            .Rod(new(0.3f, 0, -0.2f), new(-0.3f, 0.7f, -0.2f), 0.03f, 5).Paint(Brass).Cuboid(0, 0.7f, 0, 0.9f, 0.04f, 0.6f, 0.01f);
        // The only glass of full height that belongs to the tray itself, off in a corner. The
        // other four are in ToastCups, so that they can be shown or left out apart from the tray.
        kit.Paint(Teal).Column(0.36f, 0.74f, -0.16f, 0.34f, 0.07f, 7);
        // Flat discs under the places of the four cups. With a radius of 0.085 against the cup's
        // 0.05 they show around a cup, and still mark the place when there is none.
        for (int i = 0; i < CupsOnTheTray; i++) kit.Column(OnTheTray(i).X, 0.74f, OnTheTray(i).Z, 0.015f, 0.085f, 9);
        return kit;
    }, loose: true);

    /// <summary>
    /// Counts both the discs on the tray and the cups of ToastCups. A fifth would get x 0.5 from
    /// OnTheTray, beyond the tray's edge at 0.45, so a higher number needs another spacing too.
    /// </summary>
    public const int CupsOnTheTray = 4;

    /// <summary>The four cups on that tray, one of them, and one in the grass.</summary>
    public static readonly Model ToastCups = new(() =>
    {
        var kit = new MeshKit(2536).Shine(Mint, 0.5f);
        // Drawn in the tray's own coordinates, so this model fits only if it is placed and turned
        // exactly as ToastTray is. FullCup is the same cup at the origin, to be put at OnTheTray
        // of one index.
        for (int i = 0; i < CupsOnTheTray; i++) kit.Column(OnTheTray(i).X, OnTheTray(i).Y, OnTheTray(i).Z, 0.18f, 0.05f, 7);
        return kit;
    }, loose: true), FullCup = new(() => new MeshKit(2572).Shine(Mint, 0.5f).Column(0, 0, 0, 0.18f, 0.05f, 7), loose: true),
        EmptyCup = new(() => new MeshKit(2537).Paint(Mint).Tube(new(0, 0.04f, 0), new(0.18f, 0.05f, 0), 0.045f, 0.06f, 7)
            .Paint(Teal * 0.6f).Tube(new(0.175f, 0.05f, 0), new(0.185f, 0.05f, 0), 0.045f, 0.045f, 7), loose: true);

    /// <summary>
    /// Counts from 0, and is relative to the tray's origin. Cups stand 0.2 apart in a zigzag: 0
    /// gives x -0.3 and z -0.08, 3 gives x 0.3 and z 0.08. The height is just above the tray's top
    /// at 0.74 and within the discs, which end at 0.755, so no gap shows.
    /// </summary>
    public static Vector3 OnTheTray(int cup) => new(cup * 0.2f - 0.3f, 0.75f, cup % 2 * 0.16f - 0.08f);

    /// <summary>One of them in somebody's hand.</summary>
    public static readonly Model ToastCup = new(() => new MeshKit(2538).Shine(Mint, 0.3f).Tube(new(-0.05f, -0.05f, 0.03f), new(-0.05f, 0.15f, 0.03f), 0.055f, 0.065f, 7),
        loose: true);

    /// <summary>What turns a rotor.</summary>
    public static readonly Model Rotor = new(() => new MeshKit(2507).Paint(Copper).Tube(new(0, -0.1f, 0), new(0, 0.14f, 0), 0.13f, 0.13f, 9)
        .Paint(Steel).Tube(new(0, 0.14f, 0), new(0, 0.26f, 0), 0.03f, 0.03f, 5), loose: true);

    /// <summary>Blown off a drone, and weighted with a pebble.</summary>
    public static readonly Model HintCard = new(() => new MeshKit(2508).Shine(Paper, 0.45f).Cuboid(0, 0.03f, 0, 0.5f, 0.02f, 0.34f)
        .Paint(Orange).Cuboid(0, 0.05f, 0.12f, 0.46f, 0.005f, 0.04f).Paint(Stone).Blob(new(0.18f, 0.08f, -0.08f), new(0.13f, 0.1f, 0.12f), 0.2f),
        loose: true);

    /// <summary>A biscuit tin with four rotors and a lamp. It has been mended more often than built.</summary>
    public static readonly Model OwensDrone = new(() =>
    {
        var kit = new MeshKit(2509).Paint(Orange).Cuboid(0, 0, 0, 0.5f, 0.24f, 0.4f, 0.04f).Paint(Paper).Cuboid(0, 0.06f, 0.2f, 0.3f, 0.12f, 0.01f)
            .Shine(Flame).Blob(new(0, -0.04f, 0.12f), new(0.16f), 0, 0).Paint(Mustard).Cuboid(0.1f, 0.24f, 0, 0.2f, 0.02f, 0.42f);
        // One arm with its rotor, drawn four times around the upright axis. It starts at 0.12,
        // inside the body, so that no gap shows at the joint. Only the rotor of index 2 is red.
        return kit.Around(4, i => kit.Paint(Steel).Rod(new(0.12f, 0.16f, 0.12f), new(0.5f, 0.26f, 0.5f), 0.025f, 5)
            .Paint(i == 2 ? Red : Teal).Tube(new(0.5f, 0.3f, 0.5f), new(0.5f, 0.32f, 0.5f), 0.3f, 0.3f, 9));
    }, loose: true);

    /// <summary>What is seen of a lamp in fog.</summary>
    public static readonly Model LampGlow = new(() => new MeshKit(2516).Shine(Flame).Blob(default, new(0.5f), 0, 0), loose: true);

    /// <summary>Tied with string, and with a pad of forms on top.</summary>
    public static readonly Model OwensBox = new(() => new MeshKit(2510).Paint(Sacking).Cuboid(0, 0, 0, 0.8f, 0.55f, 0.6f, 0.02f)
        .Paint(Red).Cuboid(0, 0.005f, 0, 0.04f, 0.56f, 0.62f).Cuboid(0, 0.005f, 0, 0.82f, 0.56f, 0.04f)
        .Shine(Paper, 0.3f).Cuboid(0.1f, 0.57f, 0.08f, 0.4f, 0.05f, 0.3f), loose: true);

    /// <summary>Two, stuck in the ground beside each other.</summary>
    public static readonly Model Paddles = new(() =>
    {
        var kit = new MeshKit(2511);
        return kit.Repeat(2, 0.7f, (x, i) =>
        {
            // The tilt is 16 degrees for the first and -16 for the second. OnePaddle starts at the
            // origin, so each turns about its foot and stays in the ground there.
            using (kit.At(new(x, 0, 0), new(0, 0, 16 - i * 32)))
                OnePaddle(kit);
        });
    }, loose: true);

    public static readonly Model Paddle = new(() => OnePaddle(new MeshKit(2517)), loose: true);

    /// <summary>For forty, with its wheels down and the reading lamps on. Its propellers are apart, since they turn.</summary>
    public static readonly Model Plane = new(() =>
    {
        // The hull runs along z from the tail at -8.4 to the nose at 7.8, in three tubes that
        // share their end points and a radius of 1 at the joints; change one end and its neighbour
        // must follow. The origin is on the hull's axis and not on the ground: the nose wheel
        // reaches down to -2.24, which is -1.9 less its radius of 0.34. The wing lights are drawn
        // here one by one, since their colours differ.
        var kit = new MeshKit(2513).Paint(Linen, 0.02f).Tube(new(0, 0.5f, -8.4f), new(0, 0, -3.4f), 0.3f, 1, 10).Tube(new(0, 0, -3.4f), new(0, 0, 5.4f), 1, 1, 10)
            .Tube(new(0, 0, 5.4f), new(0, -0.25f, 7.8f), 1, 0.35f, 10)
            .Paint(Navy, 0).Box(new(0, 0.5f, 6.1f), new(1.3f, 0.5f, 0.9f), 0.1f, 0.7f)
            .Paint(Red, 0.02f).Box(new(0, 2.1f, -7.6f), new(0.18f, 2.9f, 1.9f), 0, 0.7f)
            .Paint(Linen, 0.02f).Cuboid(0, 3.4f, -7.7f, 6.4f, 0.16f, 1.5f, 0.04f).Cuboid(0, 0.85f, 1.2f, 18, 0.24f, 2.3f, 0.06f)
            .Paint(Steel).Rod(new(0, -0.8f, 5.4f), new(0, -1.9f, 5.6f), 0.08f).Paint(Tyre).Rod(new(-0.12f, -1.9f, 5.6f), new(0.12f, -1.9f, 5.6f), 0.34f, 8)
            .Shine(Red).Cuboid(-9, 0.85f, 1.4f, 0.3f, 0.26f, 0.8f).Shine(Rgb(0x35D06A)).Cuboid(9, 0.85f, 1.4f, 0.3f, 0.26f, 0.8f);
        // What comes in pairs is written once, for the side where x is positive. PropellerAt is
        // declared further down, and static fields are set in the order of the text, so this
        // function must not run before that field is set, or the engines would end up at zero.
        return kit.Both(() =>
        {
            // The engine ends exactly at PropellerAt, so a propeller put there touches its front.
            // The Shine at the end of this chain draws nothing here; it is the light of the
            // windows below.
            kit.Paint(Red, 0.02f).Cuboid(0.97f, -0.3f, 0.6f, 0.08f, 0.24f, 9.4f).Tube(new(PropellerAt.X, PropellerAt.Y, -0.4f), PropellerAt, 0.3f, 0.52f, 8)
                .Paint(Steel).Rod(new(PropellerAt.X, 0.4f, 1.4f), new(PropellerAt.X, -1.8f, 1.2f), 0.09f)
                .Paint(Tyre).Rod(new(PropellerAt.X - 0.18f, -1.8f, 1.2f), new(PropellerAt.X + 0.18f, -1.8f, 1.2f), 0.42f, 8).Shine(Flame, 0.9f);
            // Nine windows in a row. The step runs along z here, the length of the hull, and not
            // along x as in the other uses of Repeat.
            kit.Repeat(9, 0.9f, (z, _) => kit.Cuboid(0.95f, 0.16f, 0.8f + z, 0.1f, 0.36f, 0.4f));
        });
    }, loose: true);

    /// <summary>Where the right one turns, before its engine.</summary>
    public static readonly Vector3 PropellerAt = new(3.3f, 0.7f, 3.2f);

    /// <summary>
    /// The back of the hub is at the origin and its axis is z, so it is set down at PropellerAt and
    /// turned about z. The blades reach 1.7 from the axis, which at x 3.3 leaves them clear of a
    /// hull with a radius of 1.
    /// </summary>
    public static readonly Model Propeller = new(() => new MeshKit(2524).Paint(Charcoal).Tube(default, new(0, 0, 0.5f), 0.26f, 0.06f, 7)
        .Box(new(0, 0, 0.15f), new(0.26f, 3.4f, 0.06f)).Box(new(0, 0, 0.15f), new(3.4f, 0.26f, 0.06f)), loose: true);

    /// <summary>Sawn flat, with a painted number.</summary>
    public static Model NumberedStump(int number) => numberedStumps[number - 1];

    /// <summary>
    /// The numbers 1 to 3 lie at the indices 0 to 2, hence the subtraction in NumberedStump; any
    /// other number throws there. Solid is as high as the bark, 0.46, but at 0.56 narrower than the
    /// foot, which is 0.92 across.
    /// </summary>
    private static readonly Model[] numberedStumps = [.. Enumerable.Range(1, 3).Select(number => new Model(() => new MeshKit(2512 + number)
        .Paint(BarkDark).Lathe(9, (0, 0.46f), (0.14f, 0.36f), (0.46f, 0.34f)).Paint(Heartwood).Lathe(9, (0.46f, 0.33f), (0.48f, 0))
        .Paint(Paper).Cuboid(0, 0.14f, 0.36f, 0.3f, 0.26f, 0.03f).Paint(Navy, 0).Letters($"{number}", new(0, 0.36f, 0.385f), 0.2f), loose: true) { Solid = new(0.56f, 0.46f, 0.56f) })];

    /// <summary>On a bent neck, with a button to hold down.</summary>
    public static readonly Model DeskMicrophone = new(() => new MeshKit(2520).Paint(Iron).Cuboid(0, 0, 0, 0.5f, 0.9f, 0.4f, 0.03f)
        .Paint(Charcoal).Rod(new(0, 0.9f, 0), new(0, 1.25f, 0.12f), 0.025f, 5).Paint(Steel).Blob(new(0, 1.32f, 0.16f), new(0.16f, 0.22f, 0.16f), 0, 0)
        .Shine(Red).Cuboid(0.14f, 0.9f, 0.1f, 0.1f, 0.04f, 0.1f), loose: true);

    /// <summary>Brass, low down in a board that is painted like rock.</summary>
    public static readonly Model Letterslot = new(() => new MeshKit(2521).Paint(Rgb(0x70504E), 0.1f).Cuboid(0, 0, -0.05f, 1.5f, 1.9f, 0.06f)
        .Paint(Brass).Cuboid(0, 0.5f, 0, 0.56f, 0.18f, 0.04f).Paint(Pitch).Cuboid(0, 0.55f, 0.03f, 0.42f, 0.07f, 0.02f)
        .Shine(Flame, 0.4f).Cuboid(0.66f, 0.1f, -0.01f, 0.03f, 1.6f, 0.02f), loose: true);

    /// <summary>A picture hangs out of it, still damp.</summary>
    public static readonly Model Printer = new(() => new MeshKit(2522).Paint(Iron).Cuboid(0, 0, 0, 0.9f, 0.8f, 0.6f, 0.04f)
        .Paint(Charcoal).Cuboid(0, 0.5f, 0.3f, 0.6f, 0.06f, 0.03f).Shine(Paper, 0.4f).Cuboid(0, 0.24f, 0.34f, 0.46f, 0.3f, 0.015f)
        .Paint(Teal).Cuboid(0, 0.28f, 0.355f, 0.36f, 0.2f, 0.01f).Shine(Red).Cuboid(0.32f, 0.8f, 0.12f, 0.08f, 0.05f, 0.08f), loose: true);

    /// <summary>Four plates on a cloth. One is clean, and three have a film on them.</summary>
    public static readonly Model FourPlaces = new(() =>
    {
        var kit = new MeshKit(2523).Paint(Linen).Cuboid(0, 0, 0, 2, 0.03f, 1.2f);
        // The order counts: index 0, at x -0.6 and z -0.3, is the clean plate, and the others get
        // the colour of ash.
        foreach (var (index, (x, z)) in new[] { (-0.6f, -0.3f), (0.6f, -0.3f), (-0.6f, 0.3f), (0.6f, 0.3f) }.Index())
            kit.Paint(index == 0 ? Paper : Ash).Tube(new(x, 0.03f, z), new(x, 0.06f, z), 0.2f, 0.24f, 10)
                .Paint(Steel).Cuboid(x + 0.32f, 0.03f, z, 0.04f, 0.02f, 0.3f);
        return kit.Paint(Teal).Column(0, 0.03f, 0, 0.2f, 0.06f, 7);
    }, loose: true);

    /// <summary>Folded, with a small drawing.</summary>
    public static readonly Model PlaceCard = new(() =>
    {
        var kit = new MeshKit(2524);
        // The two halves stand with their feet 0.18 apart and lean towards each other. For that
        // the shift must have the opposite sign to the lean: -24 goes with z 0.09, and 24 with
        // -0.09.
        foreach (float lean in (float[])[-24, 24])
            using (kit.At(new(0, 0.02f, lean > 0 ? -0.09f : 0.09f), new(lean, 0, 0))) kit.Shine(Paper, 0.4f).Cuboid(0, 0, 0, 0.5f, 0.34f, 0.015f);
        // Drawn after the placements have ended, so it stands upright at z 0.1, just before the
        // front half, and doesn't lean with it.
        return kit.Paint(Red).Cuboid(0, 0.1f, 0.1f, 0.14f, 0.1f, 0.01f);
    }, loose: true);

    /// <summary>White top, gold braid, and a good deal of weather.</summary>
    public static readonly Model CaptainsHat = new(() => new MeshKit(2525).Paint(Navy).Lathe(11, (0.02f, 0.22f), (0.14f, 0.22f))
        .Paint(Linen).Lathe(11, (0.14f, 0.24f), (0.22f, 0.32f), (0.27f, 0.28f), (0.28f, 0))
        .Shine(Brass, 0.3f).Lathe(11, (0.09f, 0.23f), (0.13f, 0.23f))
        .Paint(Charcoal).Cuboid(0, 0.02f, 0.26f, 0.34f, 0.03f, 0.16f, 0.01f), loose: true);

    /// <summary>On a board, with a small cross.</summary>
    public static readonly Model Chart = new(() =>
    {
        var kit = new MeshKit(2526).Paint(Plank).Legs(0.9f, 0.5f, 0.72f);
        // All on the board tilts with it by 18 degrees. Each layer starts where the one below
        // ends, at 0.04, 0.05 and 0.06, since faces at the same height would flicker through each
        // other.
        using (kit.At(new(0, 0.76f, 0), new(18, 0, 0)))
            kit.Paint(PlankDark).Cuboid(0, 0, 0, 1.2f, 0.04f, 0.8f).Paint(Rgb(0xA8C4C0)).Cuboid(0, 0.04f, 0, 1.06f, 0.01f, 0.68f)
                .Paint(Mustard).Cuboid(-0.24f, 0.05f, 0.05f, 0.3f, 0.01f, 0.24f).Cuboid(0.22f, 0.05f, -0.06f, 0.34f, 0.01f, 0.3f)
                .Paint(Red).Cuboid(0.1f, 0.06f, 0, 0.12f, 0.01f, 0.03f).Cuboid(0.1f, 0.06f, 0, 0.03f, 0.01f, 0.12f);
        return kit;
    }, loose: true);

    /// <summary>Kept warm under a lid.</summary>
    public static readonly Model CoveredPlate = new(() => new MeshKit(2527).Paint(Plank).Column(0, 0, 0, 0.42f, 0.24f, 9)
        .Paint(Paper).Tube(new(0, 0.42f, 0), new(0, 0.46f, 0), 0.26f, 0.3f, 11)
        .Paint(Steel).Lathe(11, (0.46f, 0.24f), (0.58f, 0.2f), (0.66f, 0.1f), (0.68f, 0))
        .Blob(new(0, 0.7f, 0), new(0.07f), 0, 0), loose: true);

    /// <summary>Off its hook, and swinging.</summary>
    public static readonly Model RingingPhone = new(() => new MeshKit(2528).Paint(Iron).Column(0, 0, 0, 1.1f, 0.05f, 6)
        .Paint(Red).Cuboid(0, 1.05f, 0, 0.4f, 0.5f, 0.24f, 0.03f)
        .Paint(Charcoal).Cuboid(0, 1.56f, 0.05f, 0.44f, 0.09f, 0.12f, 0.02f)
        .Shine(Paper, 0.3f).Tube(new(0, 1.3f, 0.12f), new(0, 1.3f, 0.14f), 0.1f, 0.1f, 9)
        .Shine(Flame).Blob(new(0, 1.7f, 0), new(0.12f), 0, 0), loose: true);

    /// <summary>
    /// The foot of the shaft is at the origin, which Paddles needs for its tilt. The pale bar is
    /// 0.07 deep and the disc 0.04, so the bar shows on both faces.
    /// </summary>
    private static MeshKit OnePaddle(MeshKit kit) => kit.Paint(Plank).Rod(default, new(0, 0.8f, 0), 0.04f, 5).Shine(Orange, 0.5f)
        .Tube(new(0, 1.05f, -0.02f), new(0, 1.05f, 0.02f), 0.3f, 0.3f, 11).Shine(Paper, 0.5f).Cuboid(0, 0.97f, 0, 0.4f, 0.14f, 0.07f);

    /// <summary>
    /// Draws at whatever placement the kit has at the time, standing on the origin. It leaves the
    /// kit painted in Paper, so a caller that goes on drawing has to choose its colour anew.
    /// </summary>
    private static MeshKit Hat(MeshKit kit, Vector3 colour, Vector3 stripe)
    {
        // Each band is 0.16 high and starts with the radius at which the last one ended: 0.24 to
        // 0.18, then 0.12, 0.06 and 0. Four bands thus close the cone at a height of 0.64; a fifth
        // would have a negative radius.
        for (int band = 0; band < 4; band++)
            kit.Paint(band % 2 == 0 ? colour : stripe)
                .Tube(new(0, band * 0.16f, 0), new(0, band * 0.16f + 0.16f, 0), 0.24f - band * 0.06f, 0.18f - band * 0.06f, 8);
        return kit.Paint(Paper).Blob(new(0, 0.66f, 0), new(0.14f), 0.1f, 0);
    }
}
