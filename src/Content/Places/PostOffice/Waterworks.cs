/*
 * Builds three repairable structures at the water from scene objects, models and mechanisms. Pier
 * chains three mechanisms, each bringing up the next, while Mill and FishingSpider share Works,
 * which pairs one mechanism with a crafting bench and puts the bench's controller on the structure
 * itself. Both callers go on to set up that controller, so they can only do it after Works. The
 * state machines move their parts by child name, so the names handed to Part have to match those
 * in the clips.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>What can be repaired at Home's water: the pier, the watermill and the fishing spider.</summary>
internal static class Waterworks
{
    /// <summary>
    /// Broken ignores the time and holds the wheel askew. Turning uses t * Tau, a whole turn as t
    /// goes from 0 to 1, so a loop over that range ends in the pose it began with and shows no
    /// jump. No transition leads back to Broken.
    /// </summary>
    private static readonly StateMachine millWheel = new()
    {
        States =
        [
            new("Broken", Motion(1, (mill, _) => mill.Child("Mill wheel")!.LocalAngles = new(20, 0, 9))),
            new("Turning", Motion(14, (mill, t) =>
                mill.Child("Mill wheel")!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, t * MathF.Tau))),
        ],
        Transitions = [new("Broken", "Turning", "isRepaired", 0)],
        Triggers = ["isRepaired"],
    };

    /// <summary>
    /// Only isRepaired is a trigger; isCrafting is tested both ways, so the boom dips while work
    /// goes on and rises when it ends. Fishing leans 30 and sways by 4, so between 26 and 34
    /// degrees.
    /// </summary>
    private static readonly StateMachine spiderBoom = new()
    {
        States = [new("Broken", Boom(48, 0)), new("Raised", Boom(0, 1)), new("Fishing", Boom(30, 4))],
        Transitions = [new("Broken", "Raised", "isRepaired", 0), new("Raised", "Fishing", "isCrafting", 0),
            new("Fishing", "Raised", "!isCrafting", 0)],
        Triggers = ["isRepaired"],
    };

    /// <param name="start">Of the pier, which runs east from there.</param>
    public static void Pier(Site site, Vector2 start)
    {
        var pier = new SceneObject("Pier works", site.Ground) { LocalPosition = new(start.X, 0, start.Y) };
        var timber = Part(pier, "Timber", WaterworksModels.Timber, new(1.6f, 0, 0.6f));
        ItemName[] results = [Mechanism_PierTier1, Mechanism_PierTier2, Mechanism_PierTier3];
        // The stages are children of the timber. ToArray matters: a lazy query would make new
        // objects each time it was walked, and the links set below would be lost.
        var stages = results.Select((result, i) => new SceneObject(MechanismTrigger.Pier + (i + 1), timber)
            .Mechanism(MechanismTrigger.Pier + (i + 1), result)).ToArray();
        foreach (var (i, stage) in stages.Index())
        {
            stage.objectShow = [Part(pier, $"Stage {i + 1}", WaterworksModels.PierStages[i])];
            // The first stage brings up the second and the second the third; past the end
            // ElementAtOrDefault gives null, so the last brings up nothing.
            stage.showInteractables = stages.ElementAtOrDefault(i + 1)?.Object;
        }
        stages[0].objectHide = [Part(pier, "Wreckage", WaterworksModels.PierWreckage)];
        // Hiding the timber takes along the three mechanisms that hang under it, so it must wait
        // for the last stage.
        stages[^1].objectHide = [timber];
        // Its own object, so that it starts after the stages have shown what is stored of them.
        new SceneObject("Permission", site.Ground).Add<HomePierController>(permission => permission.peirLevel0Triger = stages[0].Object);
    }

    /// <param name="at">In the stream, which is reached from the west.</param>
    public static void Mill(Site site, Vector2 at)
    {
        // Half a turn points the mill's own X to the west, so works placed at X 1.6 stand on the
        // side it is reached from. Their height of 0.3 makes up for the -0.3 here.
        var mill = new SceneObject("Watermill", site.Ground) { LocalPosition = new(at.X, -0.3f, at.Y), LocalAngles = new(0, 180, 0) };
        mill.Add<Prop>(trestle => trestle.Model = Stock.MillTrestle);
        Part(mill, "Mill wheel", Stock.MillWheel, new(0, 1.4f, 0));
        var works = Works(mill, new(1.6f, 0.3f, 0), MechanismTrigger.Watermill, Mechanism_Watermill, BlueprintCategory.Watermill, "millstones");
        works.objectShow = [Part(mill, "Saw bench", WaterworksModels.SawBench, new(1.5f, 0.1f, 0))];
        mill.Need<CraftingBenchController>().isAutoCrafting = true;
        var wheel = mill.Add<Animator>(animator => animator.Controller = millWheel);
        mill.Add<WaterMillController>(controller => { controller.anim = wheel; controller.mechanismTrigger = works; });
    }

    /// <summary>A lift net on a boom, which reaches north.</summary>
    public static void FishingSpider(Site site, Vector2 at)
    {
        var spider = new SceneObject("Fishing spider", site.Ground) { LocalPosition = new(at.X, 0, at.Y) };
        spider.Add<Prop>(post => post.Model = WaterworksModels.SpiderPost);
        var boom = Part(spider, "Boom", WaterworksModels.SpiderBoom, new(0, 1.3f, 0));
        var works = Works(spider, default, MechanismTrigger.FishingSpider, Mechanism_FishingSpider, BlueprintCategory.FishingSpider, "dripping");
        // The net hangs under the boom and not under the post, because the Boom clip looks for it
        // there.
        works.objectShow = [Part(boom, "Net", WaterworksModels.SpiderNet, WaterworksModels.BoomTip)];
        spider.Need<CraftingBenchController>().anim = spider.Add<Animator>(animator => animator.Controller = spiderBoom);
    }

    /// <summary>The mechanism, and the bench that takes its place.</summary>
    private static MechanismTrigger Works(SceneObject thing, Vector3 spot, string name, ItemName result, BlueprintCategory work, string sound)
    {
        var mechanism = new SceneObject(name, thing) { LocalPosition = spot }.Mechanism(name, result, reach: 2.2f);
        // The bench stands on the mechanism's own spot and is what the mechanism shows in its
        // stead.
        var bench = mechanism.showInteractables = new(name + "000", thing) { LocalPosition = spot };
        bench.Add<ResourceController>(mark => mark.outlined = thing);
        var layout = Benches.Fit(bench, work, bench.Name);
        var speaker = thing.Add<SoundSource>(source => source.Volume = 0.5f);
        thing.Add<CraftingBenchController>(controller =>
        {
            controller.mechanismName = name;
            // The bench takes its key from the mechanism, so both speak of the same repair; the
            // mechanism must therefore exist first.
            controller.objectRepairedKey = mechanism.RepairedKey!;
            controller.craftingLayout = layout;
            controller.audioSource = speaker;
            controller.repairAudioClip = Audio.Clip("hammer-nail");
            controller.craftingAudioClip = Audio.Clip(sound);
        });
        return mechanism;
    }

    private static SceneObject Part(SceneObject parent, string name, Model model, Vector3 place = default) =>
        BuiltTemplates.Part(parent, name, model, place).Object;

    private static Clip Motion(float seconds, Action<SceneObject, float> moves) =>
        new() { Name = "motion", Seconds = seconds, Loops = true, Moves = moves };

    /// <summary>The net hangs straight down, however the boom leans.</summary>
    private static Clip Boom(float lean, float sway) => Motion(5, (spider, t) =>
    {
        var boom = spider.Child("Boom")!;
        boom.LocalAngles = new(lean + sway * MathF.Sin(t * MathF.Tau), 0, 0);
        // The net inherits the boom's rotation, and the inverse cancels it: at a lean of 34
        // degrees the net is turned back by 34. The boom has to be set first, or the net would
        // follow the angle of the step before.
        boom.Child("Net")!.LocalRotation = Quaternion.Inverse(boom.LocalRotation);
    });
}
