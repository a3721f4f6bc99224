using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>The Observers' cameras. They hurt nobody: they report what moves.</summary>
internal static class Cameras
{
    private static readonly Model pole = Stock.Tall(() =>
    {
        var kit = new MeshKit(2048).Paint(Rgb(0xE4E8E4)).Lathe(6, (0, 0.2f), (0.3f, 0.08f), (2.7f, 0.06f));
        return OnBoth(kit, () => kit.Paint(Rgb(0xE4E8E4)).Box(default, new(0.3f, 0.28f, 0.75f), 0.04f)
            .Paint(Charcoal).Rod(new(0, 0, 0.37f), new(0, 0, 0.52f), 0.12f, 6));
    }, 0.3f, 2, 0.3f), awake = Indicator(Mint, 0.08f), sees = Indicator(Rgb(0xFFFFFF), 0.15f);

    /// <summary>In the colour of a lamp, since nothing lands there.</summary>
    public static readonly (Model, Model) Watched = Bounds.Of(Mustard, 180);

    /// <summary>A camera wakes with a click, and its lamp tells whoever walks in front of it that he has been seen.</summary>
    /// <param name="wakesAfter">Seconds. Let several wake one after the other.</param>
    /// <returns>Its eye.</returns>
    public static QuestCameraController Camera(this Site site, int number, Vector2 at, float turn, float wakesAfter = 3)
    {
        var mast = site.Put(pole, at.X, at.Y, turn);
        return site.Spot($"Camera {number}", at, 0, room: 0).Volume(radius: 5).Add<QuestCameraController>(watch =>
        {
            watch.cameraName = watch.Name;
            watch.cameraActivationTime = wakesAfter;
            watch.camera = mast.Part("Awake", awake).Off();
            watch.PointLight = mast.Part("Sees", sees).Off();
            HazardParts.Sounds(watch.PointLight, "switch").PlaysOnStart = true;
            site.Lamp(at.X, mast.Position.Y + 2.4f, at.Y, new(2.2f, 2.8f, 3.2f), 6).Object.Into(watch.PointLight);
        });
    }

    private static Model Indicator(Vector3 colour, float size) => new(() =>
    {
        var kit = new MeshKit().Shine(colour);
        return OnBoth(kit, () => kit.Cuboid(0, 0.14f, 0.2f, size, size * 0.8f, size));
    }, loose: true);

    /// <summary>A pole carries two, one above the other.</summary>
    private static MeshKit OnBoth(MeshKit kit, Action build) => kit.Repeat(2, 0.5f, (x, i) =>
    {
        using (kit.At(new(x, 2.75f - i * 0.3f, 0), new(22, x * 70, 0))) build();
    });
}
