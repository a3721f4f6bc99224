/*
 * Gives benches their fires, turning parts, loads, lamps and the arrow over finished work. Methods
 * such as Sawing and Skins add one effect component to the root of the bench, hang the parts it
 * steers below that root, and leave references to them in the effect. Emitters, loads and turning
 * are made switched off, so a bench stands idle until its effect starts them. ShowWithMark runs
 * such a method and then gives its effect the arrow.
 */
namespace Tavrel.Content.Crafting;

/// <summary>How a bench shows that it works, and that it is done.</summary>
internal static partial class Benches
{
    /// <summary>
    /// One model is shared by the arrows of the benches.
    /// </summary>
    private static readonly Model arrow = new(DeskModels.Arrow, loose: true);

    private static SceneObject At(SceneObject root, string name, Vector3 place) => new(name, root) { LocalPosition = place };

    private static SceneObject Part(SceneObject root, Model model, Vector3 place = default) =>
        At(root, "Part", place).Add<Prop>(prop => prop.Model = model).Object;

    private static SceneObject Mark(SceneObject root, float height) => Part(root, arrow, new(0, height, 0))
        .Add<TurningObject>(turning => turning.rotation = new(0, 90, 0)).Object;

    private static void ShowWithMark(SceneObject root, Model model, Action<SceneObject> show)
    {
        show(root);
        // show must have run, as Need looks for the effect it adds. The arrow hangs .3 above the
        // model's highest point, but not below 1.3: a model 2 high gets 2.3, one .8 high gets 1.3.
        var mark = root.Need<CraftingEffect>().MarkArrows = Mark(root, Math.Max(1.3f, model.Mesh.High.Y + .3f));
        mark.SetActive(false);
    }

    /// <summary>
    /// Neither enabled nor started by itself: whoever holds it has to switch it on.
    /// </summary>
    private static ParticleEmitter Emitter(SceneObject at, ParticleStyle style, float rate) =>
        at.Add<ParticleEmitter>(emitter => { emitter.Kind = style; emitter.Rate = rate; emitter.PlaysOnStart = false; emitter.Enabled = false; });

    private static CraftingEffectFire Burning(SceneObject root, Vector3 place, float size) => root.Add<CraftingEffectFire>(effect =>
    {
        var fire = At(root, "Fire", place);
        // Both rates follow the size: 1 gives 44 for flames and 4.5 for smoke, and the .45 of the
        // distiller gives 19.8 and about 2.
        effect._fire = [Emitter(fire, Flame(size), 44 * size), Emitter(fire, ParticleStyle.Smoke with { SizeTo = .27f * size }, 4.5f * size)];
        effect._light = Firelight(root, place, size);
    });

    /// <summary>
    /// The flames shrink with the square root of the size, while rise and spread follow it
    /// directly, so a small fire keeps rather large flames. At .45 they start at .134, not at .09.
    /// </summary>
    private static ParticleStyle Flame(float size) =>
        ParticleStyle.Fire with { SizeFrom = .2f * MathF.Sqrt(size), Rise = 1.5f * size, Spread = .16f * size };

    /// <summary>
    /// A fixed 3 in the reach keeps small fires useful as lamps: a size of .15 still reaches 3.45.
    /// </summary>
    private static PointLight Firelight(SceneObject root, Vector3 place, float size) => At(root, "Light", place + new Vector3(0, .5f, .3f))
        .Add<PointLight>(lamp => { lamp.Light = new Vector3(6, 2.6f, .8f) * size; lamp.Reach = 3 + 3 * size; lamp.Flicker = .3f; });

    /// <summary>What burns before anything is cooked.</summary>
    private static SceneObject Kindling(SceneObject root, Vector3 place)
    {
        var kindling = At(root, "Kindling", default).Off();
        // Not held back as those from Emitter are, because the object around it is off. Switching
        // on that one object brings fire and light together.
        At(kindling, "Fire", place).Add<ParticleEmitter>(static emitter => (emitter.Kind, emitter.Rate) = (Flame(1), 44));
        Firelight(kindling, place, 1);
        return kindling;
    }

    /// <summary>Adds something that flies or rises from the bench while it works.</summary>
    private static void Throws(this CraftingEffectFire effect, ParticleStyle style, float rate, Vector3 place) =>
        effect._fire = [.. effect._fire, Emitter(At(effect.Object, "Thrown", place), style, rate)];

    /// <summary>
    /// Replaces the effect's light, so it suits effects without a fire: after Burning, the effect
    /// would lose hold of its firelight.
    /// </summary>
    private static void Lights(this CraftingEffectFire effect, Vector3 place) =>
        effect._light = At(effect.Object, "Lamp", place).Add<PointLight>(lamp => { lamp.Reach = 3.5f; lamp.Enabled = false; });

    /// <summary>
    /// The part is seen at rest, as only its turning is off. The effect is returned so that callers
    /// can add what it throws.
    /// </summary>
    private static CraftingEffectMill Turning(SceneObject root, Model part, Vector3 place, Vector3 speed) => root.Add<CraftingEffectMill>(effect =>
        effect.rotorBlades = Part(root, part, place).Add<TurningObject>(turning => { turning.rotation = speed; turning.Enabled = false; }));

    private static void Sawing(SceneObject root)
    {
        var effect = Turning(root, WorkshopModels.Saw, new(.1f, .9f, 0), new(0, 0, -700));
        effect.Throws(BenchParticles.Chips, 30, new(-.15f, 1.1f, 0));
        effect.Throws(BenchParticles.Dust, 7, new(-.15f, 1.1f, 0));
    }

    private static void Grinding(SceneObject root)
    {
        var effect = Turning(root, WorkshopModels.Grindstone, new(.5f, 1.08f, 0), new(0, 0, -300));
        effect.Throws(BenchParticles.Sparks, 45, new(.4f, 1.35f, 0));
        effect.Throws(BenchParticles.Dust, 4, new(.5f, 1.3f, 0));
    }

    private static void Stitching(SceneObject root)
    {
        var effect = Turning(root, WorkshopModels.Wheel, new(.55f, .42f, .46f), new(0, 0, -400));
        effect.Throws(BenchParticles.Snippets, 20, new(-.1f, 1.2f, .1f));
        effect.Throws(BenchParticles.Steam, 4, new(-.1f, 1.2f, .1f));
        effect.Lights(new(-.1f, 1.5f, .3f));
    }

    /// <summary>
    /// Serves the meat rack, the fishing net and the water collectors alike: the load is one model,
    /// shown or hidden as a whole.
    /// </summary>
    private static CraftingEffectMeatDryer Loaded(SceneObject root, Model load) => root.Add<CraftingEffectMeatDryer>(effect =>
    {
        effect.meatModelPart = Part(root, load);
        effect.meatModelPart.SetActive(false);
    });

    private static void Skins(SceneObject root) => root.Add<CraftingEffectSkinDryer>(effect =>
    {
        var hide = Part(root, WorkshopModels.Hide);
        hide.SetActive(false);
        effect.itemsOnSkinDryer = [(ItemName.Resources_Leather, hide)];
    });

    private static void Plants(SceneObject root) => root.Add<CraftingEffectGarden>(effect =>
    {
        // A repeated key makes ToDictionary throw, so KitchenModels.Ripe may name an item only
        // once.
        effect.itemsOnGarden = KitchenModels.Ripe.ToDictionary(crop => crop.Item, crop => (KitchenModels.Sprout, crop.Model));
        effect.itemPositions = [.. Spots().Select(spot => Part(root, KitchenModels.Sprout, spot).Need<Prop>())];
        foreach (var plant in effect.itemPositions) plant.Object.SetActive(false);
    });

    /// <summary>
    /// Nine places, three by three and .5 apart, around the middle. The remainder gives the column
    /// and the whole division the row: 5 gives (.5, .24, 0). The garden beds and the greenhouse
    /// both use them.
    /// </summary>
    private static IEnumerable<Vector3> Spots() => Enumerable.Range(0, 9).Select(i => new Vector3((i % 3 - 1) * .5f, .24f, (i / 3 - 1) * .5f));

    private static void Tinkering(SceneObject root) => root.Add<CraftingEffectDesk>(effect =>
    {
        effect.Throws(BenchParticles.Sparks, 30, new(.1f, 1.1f, .1f));
        effect.Throws(BenchParticles.Steam, 4, new(.1f, 1.1f, .1f));
        effect.Lights(new(-.4f, 1.5f, .3f));
    });
}
