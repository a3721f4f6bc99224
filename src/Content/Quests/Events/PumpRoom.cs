/*
 * Builds both states of the pump room at once and hands the pieces to a ToTheBottomHelper. Build
 * leaves the plain door on and switches the card slot, console, water and crack off, so the room
 * begins dry. The local At hangs each piece on the stage set's root, while the models and Water
 * supply the shapes. Repairing the crack is answered here too, by swapping the hole for boards.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The east end of the ship's laboratory: dry behind a plain door, or flooded behind one that asks for a card.</summary>
internal static class PumpRoom
{
    /// <summary>The names of their objects.</summary>
    public const string Console = "Bilge pump", Crack = "Crack in the hull";

    /// <summary>
    /// Height of the water's surface; the ripples and floating things are placed by it, so they
    /// follow when it changes.
    /// </summary>
    private const float Depth = 0.42f;

    /// <summary>
    /// Flat points whose Y is depth. The shore lies 2.5 beyond the door, which leaves a dry strip
    /// between them.
    /// </summary>
    private static readonly Vector2 door = new(13, 5), shore = new(15.5f, 5);

    private static readonly Model lever = Stock.Low(() => new MeshKit(2350).Paint(Iron).Cuboid(0, 0, 0, 0.7f, 0.24f, 0.5f, 0.03f)
            .Paint(Teal).Cuboid(0, 0.24f, 0, 0.5f, 0.7f, 0.3f, 0.03f).Shine(Red, 0.6f).Blob(new(-0.12f, 0.98f, 0), new(0.14f), 0)
            .Paint(Mustard).Rod(new(0.16f, 0.6f, 0.1f), new(0.34f, 1.4f, 0.2f), 0.045f).Blob(new(0.34f, 1.4f, 0.2f), new(0.16f), 0), 0.7f, 1.4f,
                0.5f),
        reader = new(() => new MeshKit(2351).Paint(Charcoal).Cuboid(0, 0, 0, 0.3f, 1.2f, 0.3f, 0.03f).Shine(Mint, 0.9f)
            .Cuboid(0, 0.95f, 0.16f, 0.2f, 0.12f, 0.02f),
            loose: true),
        water = new(Water, loose: true),
        hole = new(() => new MeshKit(2353).Paint(Charcoal * 0.3f).Blade(new(-0.5f, 0.5f, 0), new(-0.1f, 0.42f, 0), new(0.1f, 1.5f, 0))
            .Blade(new(0.6f, 0.7f, 0), new(-0.1f, 0.42f, 0), new(0.1f, 1.5f, 0)).Blade(new(0.3f, 0.1f, 0), new(0.2f, 0.6f, 0), new(-0.4f, 0.6f, 0)),
                loose: true),
        patch = new(() =>
        {
            var kit = new MeshKit(2354);
            // Each board is set within its own using scope, so its shift and tilt end before the
            // next one begins and do not add up.
            foreach (var (y, turn) in ((float, float)[])[(0.3f, 4), (0.7f, -6), (1.1f, 3)])
                using (kit.At(new(0, y, 0.05f), new(0, 0, turn))) kit.Paint(Plank).Cuboid(0, 0, 0, 1.6f, 0.26f, 0.07f, 0.02f);
            return kit;
        }, loose: true);

    public static void Build(ToTheBottomHelper script, StageSet set, string crackName)
    {
        var site = set.Site;
        script.KeyCardDoor_animator = Shutters.Locked(At("Pump room door", door, 90), width: 2).Need<Animator>();
        // Stands 0.3 before the shutter, at (12.7, 5), and is not switched off, unlike the card
        // slot.
        script.StandartDoor = At("Bar", door - new Vector2(0.3f, 0), 270);
        script.StandartDoor.Add<Prop>(bar => bar.Model = Places.ShipLaboratory.Bulkhead).Object.WithRemarks("Verb/Read", "PumpRoomDoor");
        script.KeyCardDoor = At("Card slot", door - new Vector2(0.4f, 1.4f), 270).Off();
        script.KeyCardDoor.Part("Reader", reader);

        script.PumpConsole = At(Console, new(14.2f, 6.9f), 150).Off();
        script.PumpConsole.Part("Lever", lever);
        script.PumpConsole.Usable<SimpleInteractionObject>("Verb/Pull", "Thing/BilgePump", use =>
        {
            use.interactionType = InteractionType.Interacting;
            use.InteractionTime = 1.5f;
            use.IgnoreAuto = true;
        }).Object.Add<ToTheBottomOnApplayInteraction>();

        script.Water = At("Flood", shore, 0).Off();
        script.Water.Part("Surface", water);
        // In this lambda shore means the collider, not the field. It makes a wall 1 high along the
        // water's edge, from depth 2 to 8, and since it sits on the flood object it is there only
        // with the water.
        script.Water.Add<Collider>(shore => { shore.Size = new(0.3f, 1, 6); shore.Centre = new(0, 0.5f, 0); });
        script.Water.Add<NavGate>();
        // Placed in the site's coordinates, then hung on the water, so the light comes and goes
        // with the flood. The dripping below is not, and is heard in either state.
        site.Lamp(17, 1.4f, 5, new(0.5f, 2.2f, 2), 6, 0.3f).Object.Into(script.Water);
        site.Hum("dripping", 16, 1, 5, far: 14);

        var crack = script.Crack = At(Crack, new(17, 7.7f), 180).Off();
        // Kept in a variable, like the boards, because the message handler below has to reach
        // both.
        var leak = crack.Part("Hole", hole);
        leak.Emits(ParticleStyle.Splash with { Life = 0.7f, Fall = 6, Rise = 0.4f, SizeFrom = 0.05f, SizeTo = 0.16f, Glows = true }, 50,
            new(0, 0.8f, 0.1f), always: true, push: new(0, 0, 2));
        var boards = crack.Part("Boards", patch).Off();
        crack.ToRepair(ToTheBottomHelper.Quest, crackName, RepairOptions.Set4, ItemName.Resources_WoodPlank).Add<ToTheBottomOnApplayInteraction_2>();
        // Waits for the message that the repair is done. The hole goes off and the boards come on,
        // while the crack object itself stays.
        crack.Add<QuestMessageEvent>(wire =>
        {
            (wire.messageText, wire.parameterText) = ("ToTheBottom", "Done");
            wire.onMessage += () =>
            {
                leak.SetActive(false);
                boards.SetActive(true);
            };
        });

        SceneObject At(string name, Vector2 place, float turn) =>
            new(name, set.Root) { LocalPosition = new(place.X, 0, place.Y), LocalRotation = Euler.Of(turn) };
    }

    /// <summary>Behind three boards that keep it on its side of the room. A slipper and some minutes float on it.</summary>
    private static MeshKit Water()
    {
        // Centre of the water, which is 3.3 wide and so runs from 0.1 to 3.4, just past the boards
        // at 0. These stack to 0.26 + 0.24 = 0.5, above the surface at 0.42.
        const float Middle = 1.75f;
        var kit = new MeshKit(2352).Paint(PlankDark).Cuboid(0, 0, 0, 0.1f, 0.26f, 5.8f, 0.02f).Paint(Plank)
            .Cuboid(0, 0.26f, 0, 0.09f, 0.24f, 5.8f, 0.02f);
        kit.Shine(Rgb(0x2C6860), 0.12f).Cuboid(Middle, 0, 0, 3.3f, Depth, 5.8f);
        // A ripple's centre strays at most 1.3 and half its length is at most 0.35; together 1.65,
        // half the water's width, so none sticks out.
        for (int ripple = 0; ripple < 18; ripple++)
            kit.Shine(Rgb(0x6CB0A4), 0.2f).Cuboid(Middle + kit.Dice(-1.3f, 1.3f), Depth, kit.Dice(-2.6f, 2.6f), kit.Dice(0.3f, 0.7f), 0.012f, 0.05f);
        // Set slightly below the surface, so that the slipper looks afloat; the papers lie right
        // on it.
        return kit.Paint(Red).Cuboid(Middle + 0.5f, Depth - 0.03f, 1.1f, 0.2f, 0.1f, 0.42f, 0.04f)
            .Paint(Paper).Cuboid(Middle - 0.8f, Depth, -1.4f, 0.36f, 0.02f, 0.26f).Cuboid(Middle - 0.2f, Depth, -0.6f, 0.26f, 0.02f, 0.36f)
            .Paint(Brass).Column(Middle + 0.9f, Depth - 0.1f, -0.9f, 0.24f, 0.16f);
    }
}
