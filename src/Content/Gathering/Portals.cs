/*
 * Builds glowing revolving doors and gives each one its work. Portal, PortalOut and PortalEnd all
 * begin with Drum, which sets up the fixed ring, side blocks, smoke and light and returns their
 * SpawnEnemyPortal; Running then hangs the turning leaves and the pulsing light below that
 * effect's object. Portal moves the hero within the site, PortalOut leads to another scene, and
 * PortalEnd marks where he arrives from one. Brings is chained onto a portal that is already built
 * and makes it a source of enemies.
 */
using static Tavrel.Content.Hazards.HazardParts;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Gathering;

/// <summary>Revolving doors without a building. The Institute moved its staff by them, and some still turn.</summary>
internal static class Portals
{
    /// <summary>
    /// Near is the radius at which Portal's trigger lies; Brings adds 1 to it.
    /// </summary>
    private const float Radius = 1.25f, Height = 2.3f, Near = 5;

    /// <summary>
    /// Light colours, whose parts may pass 1. Only the capital letter tells this mint from the Mint
    /// that the models and particles use.
    /// </summary>
    private static readonly Vector3 mint = new(0.7f, 3, 2.2f), violet = new(1.7f, 0.9f, 3.2f);

    private static readonly Model drum = new(() =>
    {
        var kit = new MeshKit(2126).Paint(Iron).Column(0, 0, 0, 0.07f, Radius + 0.25f, 20).Paint(Brass).Column(0, 0.07f, 0, 0.02f, Radius, 20);
        // Twenty pieces, 18 degrees apart, close the circle. Their outer faces lie 1.35 from the
        // axis, where each needs a width of about 0.43, so 0.45 leaves no gaps; fewer pieces would
        // have to be wider.
        for (int i = 0; i < 20; i++)
            using (kit.At(default, new(0, i * 18, 0)))
                kit.Paint(Iron).Cuboid(0, Height, Radius, 0.45f, 0.3f, 0.2f).Paint(Brass).Cuboid(0, Height + 0.3f, Radius, 0.48f, 0.06f, 0.28f);
        // Five panes to a side, at 54 to 126 degrees and the same negative, leave the ring open at
        // 0 and 180, which are the front and back on the Z axis.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int pane = -2; pane <= 2; pane++)
                using (kit.At(default, new(0, side * 90 + pane * 18, 0)))
                    kit.Paint(Brass).Column(0.2f, 0.07f, Radius, Height - 0.07f, 0.03f, 4).Shine(Mint, 0.25f)
                        .Cuboid(0, 0.07f, Radius, 0.38f, 0.5f, 0.03f);
        return kit.Paint(Charcoal).Cuboid(0, Height + 0.02f, Radius + 0.12f, 1.6f, 0.28f, 0.06f)
            .Shine(Mint).Letters("TRANSFERS", new(0, Height + 0.16f, Radius + 0.17f), 0.15f);
    }, tall: true, shade: 1.6f);

    /// <summary>Four frames with a little glass.</summary>
    private static readonly Model leaves = new(() =>
    {
        var kit = new MeshKit(2127).Paint(Brass).Column(0, 0.1f, 0, Height - 0.1f, 0.05f);
        // The outer posts stand 1.1 from the axis, so the leaves clear the panes at 1.25 as they
        // turn.
        return kit.Around(4, _ => kit.Paint(Brass).Cuboid(0, 0.12f, 0.6f, 0.05f, 0.12f, 1).Cuboid(0, Height - 0.2f, 0.6f, 0.05f, 0.12f, 1)
            .Column(0, 0.12f, 1.1f, Height - 0.2f, 0.03f, 4).Shine(Mint, 0.7f).Cuboid(0, 1.02f, 0.6f, 0.06f, 0.06f, 0.7f)
            .Rod(new(0, 0.4f, 0.3f), new(0, 0.9f, 0.8f), 0.015f, 3).Rod(new(0, 1.3f, 0.3f), new(0, 1.9f, 0.9f), 0.015f, 3));
    }, loose: true);

    private static readonly ParticleStyle
        haze = new(Mint, Teal, 0.3f, 0.9f, 1.1f) { Glows = true, Alpha = 0.25f, Soft = 0.8f, Rise = 1.2f, Spread = 0.9f },
        sparks = ParticleStyle.Spark with { From = Neon, To = Mint, SizeFrom = 0.05f, Spread = 1.6f };

    /// <summary>A portal begins to turn when the hero comes near, and takes him to the second point, where he faces the third.</summary>
    /// <param name="turn">The way it faces, and from which it is entered.</param>
    public static SpawnEnemyPortal Portal(this Site site, Vector2 at, float turn, Vector2 to, Vector2 facing)
    {
        var effect = site.Drum("Portal", at, turn);
        var running = effect.Running();
        // A child of running, so it shares whatever is done to that object as a whole. It is kept
        // in a variable because the setup below needs it for the floor picture.
        var way = new SceneObject("Way", running).WithRoundVolume(0.5f);
        way.Add<ShiftHeroPosition>(shift =>
        {
            shift.appearPosition = site.Point("Portal's end", to);
            shift.lookAt = site.Point("View from the portal", facing);
            shift.portalEffect = effect;
            shift.floorOnTrigger = 1;
            shift.picture = FloorWays.Screen(way, FloorPicture.Portal);
        });
        // Hangs from the drum and not from running, the object it is given to control, so that it
        // does not depend on that object's state.
        var near = new SceneObject("Near the portal", effect.Object).WithRoundVolume(Near);
        near.Add<SetPortalActiveTrigger>(trigger => trigger.portal = running);
        near.Add<TeleportMessage>();
        return effect;
    }

    /// <summary>A portal by which the hero leaves for another place, where he arrives at the <see cref="PortalEnd"/> if it has one.</summary>
    public static PortalEnter PortalOut(this Site site, SceneName to, Vector2 at, float turn)
    {
        var root = site.Drum("Portal to " + to, at, turn).Object;
        // No SetPortalActiveTrigger is added here as in Portal, so nearness plays no part in this
        // method.
        root.Get<SpawnEnemyPortal>()!.Running();
        var use = new SceneObject("Transfer to " + to, root).WithRoundVolume(0.4f);
        // The outline goes round the whole door, though the volume for its use is only a small one
        // in the middle.
        use.Add<ResourceController>(mark => mark.outlined = root);
        var portal = use.Add<PortalEnter>(door =>
        {
            door.LeadsToPortal = true;
            door.IgnoreAuto = true;
            door.MaximumInteractionDistance = 2.2f;
            door.ObjectVerb = "Verb/Enter";
            door.ObjectName = "Thing/Transfers";
        });
        use.Add<LocationExit>(exit => exit.SceneNameTo = GameManager.Scenes[to]);
        return portal;
    }

    /// <summary>Where the hero arrives who has left the last place by a portal.</summary>
    public static void PortalEnd(this Site site, Vector2 at, float turn)
    {
        var effect = site.Drum("Portal's end", at, turn);
        effect.Running();
        // Turns the forward axis by the door's angle; the Z of the result becomes the Y of a site
        // position. With turn 0 and the door at (10, 4), the hero appears at (10, 6.2), clear of
        // the base of radius 1.5, and looks towards (10, 10).
        var ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn));
        Vector2 step = new(ahead.X, ahead.Z);
        new SceneObject("Arrival by portal", site.Ground).Add<SpawnNearPortalFX>(arrival =>
        {
            arrival.spawnPoint = site.Point("Arrival by portal", at + step * 2.2f);
            arrival.lookAt = site.Point("View from the portal", at + step * 6);
            arrival.portalFX = effect;
        });
    }

    /// <summary>Company comes out of it when the hero is near, and comes again after a while.</summary>
    /// <param name="enemies">Keys of the bestiary.</param>
    public static SpawnEnemyPortal Brings(this SpawnEnemyPortal portal, int count, params string[] enemies)
    {
        // This volume is on the drum itself, apart from the one in Portal, and reaches 6 instead
        // of 5.
        portal.Object.WithRoundVolume(Near + 1);
        portal.isTeleportSpawn = true;
        portal.spawnEnemySum = count;
        portal.spawnDelay = 4;
        portal.rangeTriggerActivate = 240;
        portal.spawnDistance = 0.7f; // rooms are full of things
        portal.spawnSettingsDifficultyArray = [new()
        {
            // Each key gives one entry with the same radius and range, all within a single
            // difficulty element. The count is set once and not per key: 3 with two keys is still
            // 3.
            spawnSettingsArray = [.. enemies.Select(key => new SpawnSettings { path = key, Type = "Enemy", radius = 3.5f, SearchRange = 9 })],
        }];
        return portal;
    }

    private static SpawnEnemyPortal Drum(this Site site, string name, Vector2 at, float turn)
    {
        site.Take(at.X, at.Y, 2.4f);
        var root = new SceneObject(name, site.Ground) { LocalPosition = new(at.X, 0, at.Y), LocalRotation = Euler.Of(turn) };
        root.Shows(drum);
        // Only the sides are solid. The blocks are 0.3 thick and centred 1.25 out, which leaves a
        // way 2.2 wide from front to back.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) new SceneObject("Side", root)
            .Block(new(0.3f, Height, 1.5f), new(side * Radius, Height / 2, 0));
        var smoke = new SceneObject("Smoke", root);
        smoke.Emits(haze, 26, new(0, 0.6f, 0), extent: new(1.6f, 0.4f, 1.6f));
        smoke.Emits(sparks, 40, new(0, 0.3f, 0), extent: new(1.8f, 0.2f, 1.8f));
        return root.Add<SpawnEnemyPortal>(effect =>
        {
            effect.sound = root.Sounds("revolving-door", always: false);
            effect.portalRing = root.Emits(sparks with { Spread = 3, Rise = 0.6f }, 60, new(0, 0.2f, 0));
            effect.parentTeleportSmokeEffect = smoke;
            // Starts at the same 0.3 as minIntensity below; change them together.
            effect.lightEffect = new SceneObject("Glow", root) { LocalPosition = new(0, 1.6f, 0) }
                .Add<PointLight>(light => { light.Light = mint; light.Reach = 7; light.Intensity = 0.3f; });
            effect.minIntensity = 0.3f;
            effect.maxIntensity = 2.2f;
        });
    }

    /// <summary>What turns and glows.</summary>
    private static SceneObject Running(this SpawnEnemyPortal effect)
    {
        // Call this once for each effect, since every call adds another set of leaves, haze and
        // light.
        var running = new SceneObject("Running", effect.Object);
        // The leaves have an object of their own so that the rotor turns them alone, and not the
        // haze, the light or the volume that Portal adds to running.
        var turning = new SceneObject("Leaves", running);
        turning.Shows(leaves);
        turning.Add<RotateObj>(rotor => rotor.RotationSpeed = 75);
        running.Emits(haze with { Alpha = 0.12f }, 7, new(0, 0.4f, 0), always: true, extent: new(1.4f, 0.3f, 1.4f));
        var glow = new SceneObject("Glow", running) { LocalPosition = new(0, 1.2f, 0) };
        glow.Add<PointLight>(light => { light.Light = mint; light.Reach = 6; });
        glow.Add<PortalLightController>(pulse => (pulse.firstColor, pulse.secondColor, pulse.duration) = (violet, mint, 1.8f));
        return running;
    }
}
