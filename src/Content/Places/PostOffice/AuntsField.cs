using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What the aunt began when the ferry stopped: a strip for the air mail, and a plot for the pigeons that it was to replace.</summary>
internal static class AuntsField
{
    /// <summary>A candle in a jar. It has burnt for three years, which is long for a candle.</summary>
    private static readonly Model jamJar = new(() => new MeshKit(2320).Paint(Glass * 0.8f).Lathe(7, (0, 0.13f), (0.05f, 0.15f), (0.26f, 0.15f))
        .Paint(Red).Column(0, 0.26f, 0, 0.05f, 0.13f, 7).Shine(Flame).Column(0, 0.05f, 0, 0.16f, 0.165f, 7));

    private static readonly Model windsock = new(() =>
    {
        var kit = new MeshKit(2321).Paint(PlankDark).Column(0, 0, 0, 3.1f, 0.045f, 4).Sway(0.05f);
        for (int i = 0; i < 4; i++)
            kit.Paint(i % 2 == 0 ? Red : Linen).Tube(new(i * 0.36f, 2.95f - i * 0.06f, 0), new(i * 0.36f + 0.36f, 2.89f - i * 0.09f, 0),
                0.27f - i * 0.045f, 0.225f - i * 0.045f, 7);
        return kit;
    });

    /// <summary>Planks, whitewashed; an M has to be told from an H at three hundred metres.</summary>
    private static readonly Model airMail = new(() =>
    {
        var kit = new MeshKit(2329).Paint(Paper, 0.03f);
        Stroke(0, (0, 0), (0, 2), (0.8f, 0.8f), (1.6f, 2), (1.6f, 0));
        Stroke(2.3f, (0, 0), (0.75f, 2), (1.5f, 0));
        Stroke(2.3f, (0.3f, 0.65f), (1.2f, 0.65f));
        Stroke(4.5f, (0, 0), (0, 2));
        Stroke(5.2f, (0, 2), (0, 0), (1.1f, 0));
        return kit;

        void Stroke(float from, params (float X, float Y)[] points)
        {
            for (int i = 1; i < points.Length; i++) kit.Rod(At(points[i - 1]), At(points[i]), 0.16f, 4);
            Vector3 At((float X, float Y) point) => new(3.15f - from - point.X, 0, 1 - point.Y);
        }
    });

    private static readonly Model lostInPost = Lettering.Board("LOST/IN POST", Navy, Paper),
        bag = new(() => new MeshKit(2322).Paint(Sacking).Blob(new(0, 0.32f, 0), new(0.7f, 0.7f, 0.6f), 0.1f).Paint(Red)
            .Column(0, 0.62f, 0, 0.08f, 0.12f, 6).Paint(Sacking).Column(0, 0.7f, 0, 0.14f, 0.17f, 6), shade: 0.5f);

    /// <summary>A cross of two pencils' length, a ring from its leg, and a flower.</summary>
    private static readonly Model[] pigeons = Stock.Variants(3, i => new(() =>
    {
        var kit = new MeshKit(2323 + i).Paint(Trodden * 0.86f, 0.05f).Blob(new(0, 0, 0.3f), new(0.45f, 0.16f, 0.7f), 0.1f, 1);
        using (kit.At(default, new(0, 0, i * 5 - 9)))
            kit.Paint(Linen).Cuboid(0, 0, 0, 0.09f, 0.72f, 0.05f).Cuboid(0, 0.42f, 0, 0.42f, 0.09f, 0.05f)
                .Paint(Brass).Cuboid(0, 0.56f, 0, 0.14f, 0.05f, 0.08f);
        return kit.Paint(i switch { 1 => Pink, 2 => Flame, _ => Paper })
            .Around(3, _ => kit.Blob(new(0, 0.17f, 0.42f), new(0.12f), 0.1f, 0));
    }, shade: 0.4f));

    /// <summary>The one that was always on time.</summary>
    private static readonly Model vane = new(() =>
    {
        var kit = new MeshKit(2328).Paint(PlankDark).Column(0, 0, 0, 2.5f, 0.05f, 4).Paint(Brass).Rod(new(-0.5f, 2.2f, 0), new(0.5f, 2.2f, 0), 0.025f)
            .Rod(new(0, 2.2f, -0.5f), new(0, 2.2f, 0.5f), 0.025f);
        return kit.Paint(Slate).Blob(new(0, 2.72f, 0), new(0.62f, 0.36f, 0.3f), 0.05f).Blob(new(0.3f, 2.95f, 0), new(0.22f), 0, 0)
            .Tube(new(-0.2f, 2.72f, 0), new(-0.62f, 2.66f, 0), 0.12f, 0.05f, 4).Paint(Mustard)
            .Tube(new(0.38f, 2.95f, 0), new(0.53f, 2.92f, 0), 0.04f, 0.005f, 4)
            .Paint(Paper).Cuboid(0.48f, 2.72f, 0, 0.04f, 0.2f, 0.3f);
    });

    public static Region Ground { get; } = (Region.Box(-12, 50.4f, 16, 4.6f) + Region.Circle(-12, 50.4f, 4.2f)).Ragged(0.3f)
        + Region.Circle(-42.6f, 30.4f, 2.6f).Ragged(0.4f);

    /// <param name="add">Puts a thing on the field that lies down where the hero builds.</param>
    public static void Set(Site site, Func<Model, Vector2, float, SceneObject> add)
    {
        for (int i = 0; i < 12; i++)
        {
            float aside = i / 2 is 2 or 3 ? 3.9f : 2.2f; // around the letters
            add(jamJar, new(-19.4f + i / 2 * 3, 50.4f + (i % 2 == 0 ? aside : -aside)), i * 50);
        }
        add(airMail, new(-12, 50.4f), 135);
        add(windsock, new(-20.8f, 54), 20);
        add(bag, new(-5, 53.6f), 30);
        add(bag, new(-4.2f, 53), 100);
        for (int i = 0; i < 7; i++) add(pigeons[i % 3], new(-44.8f + i % 4 * 1.4f, 31.8f - i / 4 * 1.9f), 150 + i * 4).LocalScale = new(1.7f);
        add(vane, new(-43.8f, 33.4f), 60);
        add(lostInPost, new(-39.6f, 31.6f), 150);
        Light(add(jamJar, new(-16.4f, 47.4f), 0), 8);
        Light(add(jamJar, new(-7.4f, 47.4f), 0), 8);
        Light(add(jamJar, new(-41, 29.4f), 0), 6);

        void Light(SceneObject jar, float reach) => site.LitAtNight(new SceneObject("Light", jar) { LocalPosition = new(0, 0.9f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = new(3.4f, 2.3f, 0.9f); lamp.Reach = reach; lamp.Flicker = 0.06f; }));
    }
}
