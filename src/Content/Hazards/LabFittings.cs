/*
 * Puts together glass cases, floor fans and steam vents from models, sounds, animators and the
 * components that run them. The models and state machines are static and shared, while each call
 * of GlassCase, Fan or Vents builds new objects on the site. The state machines only wait for
 * triggers, which these methods never set themselves. Panes draws the glass and the shards from a
 * single side each.
 */
using static Tavrel.Content.Hazards.HazardParts;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>What stands in laboratories and bunkers.</summary>
internal static class LabFittings
{
    /// <summary>
    /// Top is where the pedestal ends and the glass begins, and Half is how far each pane is from
    /// the middle. Pedestal, glass and shards share them and so stay fitted to each other.
    /// </summary>
    private const float Top = 1.1f, GlassHeight = 0.8f, Half = 0.36f;

    private static readonly Model pedestal = new(() => new MeshKit(2060).Paint(Steel).Box(new(0, Top / 2, 0), new(0.7f, Top, 0.7f), 0.03f)
        .Paint(Charcoal).Box(new(0, Top, 0), new(0.84f, 0.08f, 0.84f), 0.02f).Paint(Paper).Mark(new(0, 0.8f, 0.36f), 0.3f, 0.16f), loose: true);

    /// <summary>Its edges and a glint on each pane, so that the herb shows through.</summary>
    private static readonly Model glass = new(() => Panes(kit => kit
        .Tube(new(Half, Top, Half), new(Half, Top + GlassHeight, Half), 0.025f, 0.025f, 4)
        .Tube(new(-Half, Top + GlassHeight, Half), new(Half, Top + GlassHeight, Half), 0.025f, 0.025f, 4)
        .Tube(new(-0.2f, Top + 0.4f, Half), new(0, Top + 0.68f, Half), 0.012f, 0.012f, 3)), loose: true);

    /// <summary>
    /// Panes runs this once for each side, so Dice is asked anew and the four sides differ. The
    /// second blade lies on the floor, outside the pedestal.
    /// </summary>
    private static readonly Model shards = new(() => Panes(kit => kit
        .Blade(new(0.05f, Top, Half), new(Half, Top, Half), new(0.3f, Top + kit.Dice(0.15f, 0.4f), Half))
        .Blade(new(0.2f, 0.03f, 0.6f), new(0.45f, 0.03f, 0.55f), new(0.3f, 0.03f, kit.Dice(0.8f, 1)))), loose: true);

    private static readonly Model fanHousing = new(() => new MeshKit(2062).Paint(Olive).Box(new(0, 0.2f, 0), new(1.5f, 0.4f, 1.5f), 0.04f)
        .Paint(Pitch).Tube(new(0, 0.4f, 0), new(0, 0.41f, 0), 0.64f, 0.64f, 14)
        .Paint(Steel).Box(new(0, 0.56f, 0), new(1.4f, 0.03f, 0.05f)).Box(new(0, 0.56f, 0), new(0.05f, 0.03f, 1.4f)), loose: true);

    /// <summary>
    /// The blades turn at a height of 0.47, between the black disc at 0.41 and the bars at 0.56,
    /// and reach 0.59 outwards, within the disc's 0.64.
    /// </summary>
    private static readonly Model fanBlades = new(() =>
    {
        var kit = new MeshKit(2063).Paint(Tin);
        for (int i = 0; i < 5; i++)
            using (kit.At(new(0, 0.47f, 0), new(0, i * 72, 14))) kit.Box(new(0, 0, 0.32f), new(0.24f, 0.02f, 0.54f));
        return kit;
    }, loose: true);

    /// <summary>
    /// The panes shake by a tenth of their size, between nine and ten times in 0.6 seconds. At t =
    /// 1 the scale becomes zero, which makes them vanish.
    /// </summary>
    private static readonly StateMachine shattering = new()
    {
        States = [new("Whole", null), new("Dead", Move(0.6f, (panes, t) => panes.LocalScale = t < 1 ? new(1 + 0.1f * MathF.Sin(t * 60)) : default))],
        Transitions = [new("Whole", "Dead", "Dead", 0)], Triggers = ["Dead"],
    };

    private static readonly StateMachine turning = new()
    {
        States = [new("Still", null), new("Loop", new() { Name = "turn", Seconds = 0.7f, Loops = true, Moves = Turn })],
        Transitions = [new("Still", "Loop", "Loop", 0), new("Loop", "Still", "Stop", 0)], Triggers = ["Loop", "Stop"],
    };

    /// <param name="herbs">Keys of <see cref="Gatherables"/> that are picked by hand.</param>
    public static BunkerGlassContainerController GlassCase(this Site site, Vector2 at, string uniqueName, params string[] herbs)
    {
        var root = site.Target("Glass case", at, 0.45f);
        root.Shows(pedestal);
        root.Sounds("glass-breaks", always: false);
        root.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        root.Add<GlassConainerSaver>();
        return root.Add<BunkerGlassContainerController>(container =>
        {
            container.LocalizationNameKey = "GlassCase";
            container.StartHealth = 30;
            container.herbPrefabs = herbs;
            // The same glass is there twice, once to stand still and once to shatter. The second,
            // like the shards, begins switched off.
            container.SolidState = root.Shows(glass);
            // The animator sits on the panes and not on the root, because its clip scales the
            // object it is given, and the pedestal has to stay.
            container.BreakingState = root.Shows(glass).Off().Add<Animator>(animator => animator.Controller = shattering);
            container.BrokenState = root.Shows(shards).Off();
        });
    }

    /// <summary>A ventilator in the floor.</summary>
    public static Fan_Bunker Fan(this Site site, Vector2 at)
    {
        var root = site.Hazard("Fan", at);
        // The blades must be shown before the housing, since Turn moves the first child.
        root.Shows(fanBlades);
        root.Shows(fanHousing);
        root.Block(new(1.5f, 0.6f, 1.5f), new(0, 0.3f, 0));
        root.Sounds("wind", always: false);
        root.Add<Animator>(animator => animator.Controller = turning);
        return root.Add<Fan_Bunker>();
    }

    /// <summary>Clouds of steam at these spots, which wait to be shown.</summary>
    public static SmokeTrigger Vents(this Site site, params Vector2[] spots) => site.Point("Vents", default).Add<SmokeTrigger>(vents =>
    {
        foreach (var at in spots)
        {
            // Neither steam nor hiss plays from the start. The sound sits on the emitter's own
            // object, which smokeList leads to.
            var steam = site.Point("Vent", at)
                .Emits(ParticleStyle.Smoke with { SizeFrom = 0.2f, SizeTo = 0.6f, Glows = true }, 7, default);
            steam.Object.Sounds("gas-hiss", loops: true, always: false);
            vents.smokeList.Add(steam);
        }
    });

    /// <summary>
    /// Sets the angle from the share of the round, 0.25 giving 90 degrees. A full round ends at
    /// 360, which looks like 0, so the loop has no jump.
    /// </summary>
    private static void Turn(SceneObject fan, float share) => fan.Children[0].LocalAngles = new(0, 360 * share, 0);

    private static MeshKit Panes(Action<MeshKit> side)
    {
        var kit = new MeshKit(2061).Shine(Mint, 0.5f);
        // A side is drawn once, facing +Z, and repeated at 90 degrees. It therefore brings only
        // one upright, and the four turns give each corner its own.
        for (int i = 0; i < 4; i++)
            using (kit.At(default, new(0, i * 90, 0))) side(kit);
        return kit;
    }
}
