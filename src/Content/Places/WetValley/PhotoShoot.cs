using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// Jean Brightside at work on the mud of Wet Valley. She has time for one talk, and has packed up when the hero comes by again.
/// </summary>
internal static class PhotoShoot
{
    private const string Packed = "RemoveSave", AtWork = "JeanAtWork";

    /// <summary>Sooner than her usual small talk, which is left out then.</summary>
    private const float SecondsToTheFirstWord = 0.4f;

    private static readonly Model line = new(() =>
    {
        var kit = new MeshKit(2410).Paint(PlankDark);
        return kit.Column(-1.3f, 0, 0, 1.7f, 0.05f, 5).Column(1.3f, 0, 0, 1.7f, 0.05f, 5)
            .Paint(Linen).Rod(new(-1.3f, 1.6f, 0), new(1.3f, 1.6f, 0), 0.012f);
    }, shade: 1);

    private static readonly Model print = new(() => new MeshKit(2411)
            .Paint(Paper).Cuboid(0, -0.44f, 0, 0.34f, 0.42f, 0.02f).Paint(Earth).Mark(new(0, -0.2f, 0.012f), 0.26f, 0.28f)
            .Paint(Pink).Mark(new(0.02f, -0.18f, 0.014f), 0.07f, 0.13f), loose: true),
        lamp = new(() => Traces.Tripod(Charcoal, kit => kit.Paint(Charcoal).Tube(new(0, 0.1f, -0.2f), new(0, 0.05f, 0.12f), 0.1f, 0.3f, 8)
            .Shine(LampLight, 0.8f).Rod(new(0, 0.05f, 0.1f), new(0, 0.045f, 0.14f), 0.26f, 8)), shade: 0.6f);

    /// <param name="at">Where he stands, with his back to the prints.</param>
    public static void Set(Site site, Vector2 at)
    {
        site.Reserve(at, 2.4f);
        site.Paint(GroundCover.Mud, Region.Circle(at.X, at.Y, 2.8f).Ragged(0.5f));
        var set = site.Point("Photo shoot", at);
        set.Add<LocationSavingObject>(saving => saving.UniqueName = "Photo shoot");
        set.Add<SaverLoaderInterestPlace>();

        var jean = Npc.Person(TypeCharacter.JeanBrightside, default, 150).Chats();
        jean.SetParent(set);
        jean.LocalPosition = default;
        jean.Add<NPCFount>();
        jean.Add<SendMessageOnApplyInteraction>(tell => tell.sendMessages = [Packed, AtWork]);
        Cues.Put(jean, cues => cues.On(AtWork).Wait(SecondsToTheFirstWord).Alert("PhotoShoot/1", "PhotoShoot/2", "PhotoShoot/3"));

        set.Stand(lamp, new(1.7f, 0, -0.7f), 200);
        set.Stand(Stock.Parasol, new(-1.9f, 0, 0.5f));
        HangPrints(set.Stand(line, new(0.3f, 0, 1.7f), 165));
    }

    private static void HangPrints(SceneObject rope)
    {
        for (float x = -0.9f; x < 1; x += 0.6f)
            new SceneObject("Peg", rope) { LocalPosition = new(x, 1.6f, 0) }.Add<ModelLootSwaperAncord>();
        var photo = new SceneObject("Print");
        photo.Add<Prop>(prop => prop.Model = print);
        ModelLootSwaper.SwapModel(rope, photo);
        photo.Destroy();
    }
}
