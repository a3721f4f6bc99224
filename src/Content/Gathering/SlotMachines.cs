/*
 * Models a slot machine and places it in a site as something the hero can use. SlotMachine puts
 * the shared model down, then joins a SlotMachineTrigger to the interaction object that works it,
 * and adds a flickering light.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Gathering;

/// <summary>A one-armed bandit that was an exhibit, and won its case.</summary>
internal static class SlotMachines
{
    /// <summary>
    /// The closing numbers match the plinth, 1 wide and 0.8 deep; the lever reaches beyond it, to
    /// 0.62 from the middle.
    /// </summary>
    private static readonly Model machine = Stock.Tall(() =>
    {
        Vector3 oak = Rgb(0x8A5438), ivory = Rgb(0xEFE4C8);
        var kit = new MeshKit(2357).Paint(oak * 0.7f).Cuboid(0, 0, 0, 1, 0.16f, 0.8f).Paint(oak).Cuboid(0, 0.16f, 0, 0.9f, 1.24f, 0.66f, 0.04f)
            .Paint(Brass).Cuboid(0, 0.72f, 0.32f, 0.82f, 0.44f, 0.06f, 0.02f).Cuboid(0, 0.3f, 0.33f, 0.5f, 0.1f, 0.14f, 0.02f);
        // A cuboid's height is given from its bottom and a mark's from its centre, so 0.77 plus
        // half of 0.34 puts each mark at 0.94, midway up its reel.
        kit.Repeat(3, 0.25f, (x, i) => kit.Shine(ivory, 0.35f).Cuboid(x, 0.77f, 0.34f, 0.21f, 0.34f, 0.06f)
            .Shine(i == 1 ? Red : Flame, 0.4f).Mark(new(x, 0.94f, 0.405f), 0.11f, 0.11f));
        // The parts stack without gaps: 0.16 + 1.24 = 1.4, and 0.08 more is 1.48. The letters
        // stand 0.01 before the sign's face at 0.18, so that they are not buried in it.
        kit.Paint(oak * 0.8f).Cuboid(0, 1.4f, 0.02f, 0.98f, 0.08f, 0.76f).Shine(Flame, 0.8f).Cuboid(0, 1.48f, 0.1f, 0.8f, 0.26f, 0.16f, 0.05f)
            .Paint(Charcoal, 0).Letters("NINE", new(0, 1.61f, 0.19f), 0.15f);
        return kit.Paint(Steel).Rod(new(0.46f, 0.86f, 0.1f), new(0.6f, 0.86f, 0.1f), 0.05f)
            .Rod(new(0.6f, 0.86f, 0.1f), new(0.62f, 1.36f, 0.2f), 0.028f)
            .Paint(Red).Blob(new(0.62f, 1.4f, 0.2f), new(0.14f), 0, 1).Occlude(0.4f, 0.3f);
    }, 1, 1.7f, 0.8f);

    public static SceneObject SlotMachine(this Site site, float x, float z, float turn)
    {
        var thing = site.Put(machine, x, z, turn);
        thing.Add<ResourceController>();
        // Added first, because the interaction object has to be given it.
        var trigger = thing.Add<SlotMachineTrigger>();
        thing.Add<SlotMachineInteractionObject>(use =>
        {
            use.tableTrigger = trigger;
            use.interactionType = InteractionType.None;
            use.IgnoreAuto = true;
            use.ObjectVerb = "Verb/Play";
            use.ObjectName = "Thing/SlotMachine";
        });
        // Hung 0.7 ahead, before the reels at about 0.37, so that its light falls on the front and
        // not inside the case.
        new SceneObject("Glow", thing) { LocalPosition = new(0, 1.5f, 0.7f) }
            .Add<PointLight>(glow => { glow.Light = new(4, 2.4f, 0.7f); glow.Reach = 3.4f; glow.Flicker = 0.05f; });
        return thing;
    }
}
