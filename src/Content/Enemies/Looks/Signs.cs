using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>What is seen around an enemy and is no part of its body: warnings, fumes, a hat for the holidays.</summary>
internal static class Signs
{
    public const string Confetti = "Effects/Confetti";

    /// <summary>The height of marks on the ground.</summary>
    public const float OverGrass = 0.09f;

    /// <summary>
    /// How much is seen through the ground on which an attack will land, through what fills it until then, and through the front of that. Ground is
    /// marked by its edges: the bodies on it have to stand out.
    /// </summary>
    public const float Pale = 0.95f, Filling = 0.92f, PaleLane = 0.9f, Front = 0.15f;

    /// <summary>Of the size at which it begins, that of the ring at the end of the hero's turn.</summary>
    public const float ClosesInTo = 0.66f;

    private const float Glow = 0.9f, EdgeWidth = 0.06f, VergeWidth = 0.1f, FromHisFeet = 0.12f;

    /// <summary>A red with some blue in it, which no fire has.</summary>
    private static readonly Vector3 Danger = Rgb(0xEE0F2A), Turn = Rgb(0x3AA8FF);

    private static readonly (Vector3 Colour, float From, float To)[] rims = [(Paper, 0, 0.25f), (Danger, 0.25f, 0.86f), (Blood * 0.5f, 0.86f, 1)],
        rimsOfATurn = [(Paper, 0, 0.2f), (Turn, 0.2f, 0.88f), (Charcoal, 0.88f, 1)], rimsOfAGoal = [(Charcoal, 0, 0.2f), (Paper, 0.2f, 1)],
        rimsOfAFront = [(Paper, 0, 0.4f), (Danger, 0.4f, 1)], rimsOfHisPlace = [(Charcoal, 0, 0.2f), (Paper, 0.2f, 0.8f), (Charcoal, 0.8f, 1)];

    /// <summary>An exclamation mark, the same from all sides.</summary>
    public static readonly Model Alarm = new(() => new MeshKit().Shine(Danger, 0.5f)
        .Lathe(6, (0.19f, 0.035f), (0.56f, 0.085f), (0.60f, 0.05f)).Blob(new(0, 0.05f, 0), new(0.14f), 0, 0), loose: true) { StaysWhole = true };

    /// <summary>A question mark over one who has heard something, in the colour of all who suspect nothing.</summary>
    public static readonly Model Wonders = new(() => Badge(Mustard, [.. Hook(), [new(-0.045f, 0.18f), new(0.045f, 0.18f), new(0.045f, 0.32f), new(-0.045f, 0.32f)],
        [new(0, 0), new(0.065f, 0.035f), new(0.065f, 0.095f), new(0, 0.13f), new(-0.065f, 0.095f), new(-0.065f, 0.035f)]]), loose: true) { StaysWhole = true };

    /// <summary>Half the angle of a blow, and half the width of a shot's way.</summary>
    private const float HalfOfABlow = EnemyMovementController.HalfOfABlow, HalfOfALane = EnemyMovementController.HalfOfALane;

    /// <summary>On the ground, one unit out: how far a slam reaches.</summary>
    public static readonly Model Ring = new(() => Band(180, 0.1f), loose: true) { IsWarning = true },
        HalfRing = new(() => Sides(Band(90, EdgeWidth), 90), loose: true) { IsWarning = true };

    /// <summary>All the ground, one unit out, on which a blow, a slam or a shot lands. They are seen through.</summary>
    public static readonly Model Slice = new(() => Field(HalfOfABlow), loose: true) { IsWarning = true },
        Disc = new(() => Field(180), loose: true) { IsWarning = true },
        HalfDisc = new(() => Field(90), loose: true) { IsWarning = true },
        Way = new(() => new MeshKit().Shine(Danger, Glow).Blade(new(-HalfOfALane, 0, 0), new(HalfOfALane, 0, 0), new(HalfOfALane, 0, 1))
            .Blade(new(-HalfOfALane, 0, 0), new(HalfOfALane, 0, 1), new(-HalfOfALane, 0, 1)), loose: true) { IsWarning = true };

    /// <summary>Along both sides of such a way, so that it is as clear on bright ground.</summary>
    public static readonly Model Verge = new(() =>
    {
        var kit = new MeshKit();
        foreach (var (colour, from, to) in rims)
        {
            float outer = HalfOfALane - VergeWidth * from, inner = HalfOfALane - VergeWidth * to;
            kit.Shine(colour, Glow).Both(() => kit.Blade(new(inner, 0, 0), new(outer, 0, 0), new(outer, 0, 1))
                .Blade(new(inner, 0, 0), new(outer, 0, 1), new(inner, 0, 1)));
        }
        return kit;
    }, loose: true) { IsWarning = true, IsRim = true };

    /// <summary>The moving end of what fills such ground.</summary>
    public static readonly Model FrontOfASlice = new(() => Band(HalfOfABlow, 0.05f, rimsOfAFront), loose: true) { IsWarning = true, IsRim = true },
        FrontOfADisc = new(() => Band(180, 0.05f, rimsOfAFront), loose: true) { IsWarning = true, IsRim = true },
        FrontOfAHalfDisc = new(() => Band(90, 0.05f, rimsOfAFront), loose: true) { IsWarning = true, IsRim = true };

    /// <summary>A thin line all round, which stays.</summary>
    public static readonly Model Border = new(() => Band(180, 0.03f), loose: true);

    /// <summary>Round the ground on which a blow will land.</summary>
    public static readonly Model Edge = new(() => Sides(Band(HalfOfABlow, EdgeWidth), HalfOfABlow), loose: true) { IsWarning = true, IsRim = true };

    /// <summary>An exclamation mark over one who has raised a blow, above the heads of a crowd.</summary>
    public static readonly Model Raised = new(() => Badge(Danger,
        [new(-0.055f, 0.22f), new(0.055f, 0.22f), new(0.115f, 0.62f), new(-0.115f, 0.62f)],
        [new(0, 0), new(0.075f, 0.04f), new(0.075f, 0.12f), new(0, 0.16f), new(-0.075f, 0.12f), new(-0.075f, 0.04f)]), loose: true)
        { StaysWhole = true };

    /// <summary>
    /// Round the feet of one who has struck the air: now it is the hero's turn, until the ring has closed in on the line, which lies so far out that no
    /// body hides it.
    /// </summary>
    public static readonly Model Open = new(() => Band(180, 0.16f, rimsOfATurn), loose: true) { IsWarning = true, IsBelowWarnings = true },
        EndOfATurn = new(() => Band(180, 1, [(Paper, 1 - ClosesInTo, 1.04f - ClosesInTo)]), loose: true) { IsWarning = true, IsBelowWarnings = true };

    /// <summary>A cross over one who is about to heal others.</summary>
    public static readonly Model Aid = new(() => Badge(Rgb(0x2FA84F),
        [new(-0.08f, 0), new(0.08f, 0), new(0.08f, 0.5f), new(-0.08f, 0.5f)], [new(-0.25f, 0.17f), new(0.25f, 0.17f), new(0.25f, 0.33f), new(-0.25f, 0.33f)]),
        loose: true) { StaysWhole = true };

    /// <summary>Where a click sends the hero.</summary>
    public static readonly Model Goal = new(() => Band(180, 0.34f, rimsOfAGoal), loose: true);

    /// <summary>Round the hero's feet among several who hunt him.</summary>
    public static readonly Model OwnPlace = new(() => Band(180, 0.14f, rimsOfHisPlace), loose: true) { IsWarning = true, IsBelowWarnings = true };

    /// <summary>Points down at one who can be taken unawares, in the colour of a lamp.</summary>
    public static readonly Model Unaware = new(() => new MeshKit().Shine(Mustard, 0.6f)
        .Lathe(6, (0, 0.01f), (0.2f, 0.11f), (0.3f, 0.01f)), loose: true) { StaysWhole = true };

    /// <summary>One unit of ground that is looked at by one who suspects nothing.</summary>
    private static readonly (Model, Model) sight = Bounds.Of(Mustard, EnemyMovementController.HalfOfView);

    /// <summary>Arrowheads along one unit of ground: where the spit will fly.</summary>
    public static readonly Model Lane = new(() =>
    {
        var kit = new MeshKit().Shine(Danger, Glow);
        for (float z = 0.16f; z < 1; z += 0.13f) kit.Both(() => kit.Blade(new(0, 0, z + 0.035f), new(0.2f, 0, z), new(0, 0, z + 0.07f)));
        return kit;
    }, loose: true) { IsWarning = true };

    /// <summary>An eye over one who sees the hero although he is invisible.</summary>
    private static readonly Model Eye = new(() => new MeshKit().Shine(Paper, 0.6f).Blob(default, new(0.42f, 0.2f, 0.42f), 0, 0)
        .Shine(Danger, 0.6f).Blob(new(0, 0.02f, 0), new(0.22f, 0.28f, 0.22f), 0, 0), loose: true);

    public static readonly Model PartyHat = new(() =>
        new MeshKit().Paint(Paper, 0).Lathe(7, (0, 0.15f), (0.44f, 0.01f)).Blob(new(0, 0.45f, 0), new(0.09f), 0, 0),
        loose: true);

    public static readonly ParticleStyle Ashes = new(Stone, Ash, 0.05f, 0.015f, 1.3f) { Rise = 0.7f, Spread = 0.3f, Alpha = 0.8f, Soft = 0.8f },
        Spit = new(Rgb(0xE6EC8C), Rgb(0xB4C040), 0.075f, 0.03f, 0.34f)
            { Shape = ParticleShape.Drop, Spread = 0.5f, Fall = 7, Streak = 0.012f, Glows = true },
        SpitSplash = Spit with { SizeFrom = 0.1f, SizeTo = 0.06f, Life = 0.6f, Rise = 2.4f, Fall = 11, Spread = 2.4f },
        Puddle = ParticleStyle.Stain with
            { From = Rgb(0xEEF0B8), To = Rgb(0xD8DCA8), Film = Rgb(0xB4C040), Alpha = 0.6f, Soft = 0.45f, Ragged = 0.35f, Life = 7 },
        Scorch = ParticleStyle.Stain with { From = Rgb(0x9C8C78), To = Rgb(0xA89A88), Film = BarkDark, Alpha = 0.5f, Soft = 0.4f },
        Pages = new(Paper, Linen, 0.13f, 0.08f, 0.35f) { Soft = 0.02f, Spread = 0.5f, Fall = 2 },
        Sheets = Pages with { Shape = ParticleShape.Leaf, SizeFrom = 0.2f, SizeTo = 0.17f, Life = 1.4f, Spread = 2.4f, Rise = 2 },
        LoosePage = ParticleStyle.Stain with { From = Paper, To = Linen, SizeFrom = 0.1f, SizeTo = 0.1f, Life = 6, Spread = 0.8f, Ragged = 0,
            Soaks = false },
        Peal = new(LampLight, Brass, 0.022f, 0.008f, 0.35f) { Spread = 3.2f, Streak = 0.07f, Glows = true },
        Comfort = new(Rgb(0xB8F28C), Rgb(0x6FCB4A), 0.085f, 0.03f, 1.3f) { Spread = 0.25f, Rise = 0.3f, Glows = true },
        Arcs = new(Neon, Paints.Sky, 0.05f, 0.02f, 0.45f) { Spread = 5.5f, Rise = 1, Streak = 0.08f, Glows = true },
        Quake = ParticleStyle.Scuff with { SizeFrom = 0.1f, SizeTo = 0.36f, Life = 0.45f, Spread = 7, Drag = 4 };

    public static void Register()
    {
        Catalogue.Add(Confetti, () =>
            Burst(null, "Confetti", ParticleStyle.Chip with { From = Mustard, To = Red, Fall = 3, Life = 1.4f, Spread = 1.2f }, 18, 0).Object);
        Catalogue.Add(SimpleWaveSpawn.DetectionIcon, () =>
            new SceneObject("Detected") { Layer = PhysicsQuery.HiddenLayer }.Add<Prop>(icon => icon.Model = Eye).Object);
    }

    /// <summary>Particles all at once, when it is played.</summary>
    public static ParticleEmitter Burst(SceneObject? parent, string name, ParticleStyle kind, int count, float height) =>
        new SceneObject(name, parent) { LocalPosition = new(0, height, 0) }
            .Add<ParticleEmitter>(burst =>
            {
                burst.Kind = kind;
                burst.Burst = count;
                burst.Rate = 0;
                burst.Loops = false;
                burst.PlaysOnStart = false;
            });

    /// <summary>A cloud that flies apart, so that whoever stands in it is soon seen, and what it leaves on the ground, played as one.</summary>
    /// <param name="fresh">The cloud as it opens, and <paramref name="thin"/> as it thins.</param>
    /// <param name="radius">Of the ground on which it hurts. Nothing of it goes farther.</param>
    public static ParticleEmitter Outburst(SceneObject parent, string name, Vector3 fresh, Vector3 thin, ParticleStyle stain, float radius, float height)
    {
        var cloud = Burst(parent, name, new(fresh, thin, radius * 0.16f, radius * 0.28f, 1.1f)
            { Shape = ParticleShape.Puff, Rise = 1.6f, Spread = 0.3f, Drag = 4 }, 12, height);
        cloud.Outwards = radius * 2.8f;
        Burst(cloud.Object, "Stain", stain with { SizeFrom = radius * 0.45f, SizeTo = radius * 0.5f, Life = 12, Spread = radius * 0.5f }, 3, -height);
        return cloud;
    }

    /// <summary>A model that waits, switched off, until it has something to say.</summary>
    public static Prop Hidden(SceneObject parent, string name, Model model, float height, float size = 1, int layer = PhysicsQuery.HiddenLayer)
    {
        var sign = new SceneObject(name, parent) { LocalPosition = new(0, height, 0), LocalScale = new(size), Layer = layer };
        sign.SetActive(false);
        return sign.Add<Prop>(prop => { prop.Model = model; prop.CastsShadow = false; });
    }

    /// <summary>A disc, or half of one, that fills a ring until what is marked there comes.</summary>
    public static SceneObject Filled(SceneObject parent, string name, bool isHalf = false) =>
        isHalf ? Growing(parent, name, HalfDisc, FrontOfAHalfDisc) : Growing(parent, name, Disc, FrontOfADisc);

    /// <summary>What grows over marked ground until the attack lands there.</summary>
    public static SceneObject Growing(SceneObject parent, string name, Model field, Model front)
    {
        var filling = Hidden(parent, name, field, OverGrass);
        filling.Fade = Filling;
        var end = Hidden(filling.Object, "Front", front, 0.01f);
        end.Fade = Front;
        end.Object.SetActive(true);
        return filling.Object;
    }

    /// <summary>The ground that somebody looks at, one metre far until it is scaled.</summary>
    public static SceneObject WhatHeSees(SceneObject one) => Bounds.Put(one, "Sight", sight);

    /// <summary>Only its edge, faintly and in the colour of a warning, until he looks there.</summary>
    public static SceneObject WhatHeWillSee(SceneObject one)
    {
        const float Faint = 0.5f;
        var ground = Bounds.Put(one, "Next sight", sight);
        ground.Need<Prop>().Fade = 1;
        var edge = ground.Children[0].Need<Prop>();
        edge.Paint = new(1, 0.45f, 0.25f);
        edge.Fade = Faint;
        return ground;
    }

    private static MeshKit Field(float halfAngle)
    {
        var kit = new MeshKit().Shine(Danger, Glow);
        for (int i = 0; i < StepsOf(halfAngle); i++) kit.Blade(default, Outward(halfAngle, i), Outward(halfAngle, i + 1));
        return kit;
    }

    /// <summary>A flat sign for who looks at it along its Z. Two rims let it stand out on anything.</summary>
    /// <param name="shapes">Convex, and against the clock.</param>
    private static MeshKit Badge(Vector3 colour, params Vector2[][] shapes)
    {
        const float Apart = 0.012f;
        var kit = new MeshKit();
        foreach (var (layer, wider, behind) in ((Vector3, float, int)[])[(Charcoal, 0.065f, 2), (Paper, 0.04f, 1), (colour, 0, 0)])
        foreach (var shape in shapes)
        {
            kit.Shine(layer, 1);
            for (int i = 2; i < shape.Length; i++) kit.Blade(Corner(shape, 0), Corner(shape, i - 1), Corner(shape, i));

            Vector3 Corner(Vector2[] shape, int index)
            {
                Vector2 at = shape[index], before = Outside(shape[(index + shape.Length - 1) % shape.Length], at), after = Outside(at, shape[(index + 1) % shape.Length]);
                return new(at + (before + after) * (wider / (1 + Vector2.Dot(before, after))), behind * Apart);
            }
        }
        return kit;

        static Vector2 Outside(Vector2 from, Vector2 to) => Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));
    }

    /// <summary>The upper part of a question mark, from its left end over the top and back to its stem.</summary>
    private static IEnumerable<Vector2[]> Hook()
    {
        const int Steps = 9;
        const float From = 170, To = -95, Inner = 0.085f, Outer = 0.175f;
        var middle = new Vector2(0, 0.44f);
        for (int i = 0; i < Steps; i++)
        {
            Vector2 one = Way(i), next = Way(i + 1);
            yield return [middle + next * Inner, middle + next * Outer, middle + one * Outer, middle + one * Inner];
        }

        static Vector2 Way(int step)
        {
            var (up, right) = MathF.SinCos((From + (To - From) * step / Steps) * Euler.Degree);
            return new(right, up);
        }
    }

    /// <summary>Part of a ring. A pale rim and a dark one let it stand out on any ground.</summary>
    private static MeshKit Band(float halfAngle, float width, (Vector3 Colour, float From, float To)[]? colours = null)
    {
        var kit = new MeshKit();
        foreach (var (colour, from, to) in colours ?? rims)
            for (int i = 0; i < StepsOf(halfAngle); i++)
                kit.Shine(colour, Glow).Blade(At(i, from), At(i + 1, from), At(i + 1, to)).Blade(At(i, from), At(i + 1, to), At(i, to));
        return kit;

        Vector3 At(int step, float inward) => Outward(halfAngle, step) * (1 - inward * width);
    }

    /// <summary>The two straight lines from the one who strikes to the ends of the arc.</summary>
    private static MeshKit Sides(MeshKit kit, float halfAngle)
    {
        foreach (int end in (ReadOnlySpan<int>)[0, StepsOf(halfAngle)])
        {
            var way = Outward(halfAngle, end);
            var inward = Vector3.Cross(Vector3.UnitY, way) * (end == 0 ? EdgeWidth : -EdgeWidth);
            foreach (var (colour, from, to) in rims)
            {
                Vector3 near = way * FromHisFeet, far = way * (1 - EdgeWidth);
                kit.Shine(colour, Glow).Blade(near + inward * from, far + inward * from, far + inward * to)
                    .Blade(near + inward * from, far + inward * to, near + inward * to);
            }
        }
        return kit;
    }

    /// <summary>Enough steps for a large circle to look round.</summary>
    private static int StepsOf(float halfAngle) => halfAngle > 90 ? 64 : 20;

    private static Vector3 Outward(float halfAngle, int step) =>
        Vector3.Transform(Vector3.UnitZ, Euler.Of((2f * step / StepsOf(halfAngle) - 1) * halfAngle));
}
