using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>What the last quest lays out.</summary>
internal static class EndingProps
{
    /// <summary>From where somebody stands at the table to the middle of it.</summary>
    public const float TableReach = 1;

    private const float TableTop = 0.84f;

    /// <summary>Twelve places, on boards and barrels.</summary>
    public static readonly Model LaidTable = Stock.Low(() =>
    {
        var kit = new MeshKit(2540).Paint(Plank, 0.05f).Cuboid(0, 0.74f, 0, 9, 0.08f, 0.9f)
            .Paint(Linen).Cuboid(0, 0.8f, 0, 8.6f, TableTop - 0.8f, 0.8f);
        kit.Repeat(4, 2.6f, (x, _) => kit.Paint(Rust).Column(x, 0, 0, 0.74f, 0.3f, 9));
        return kit.Repeat(6, 1.4f, (x, i) => kit.Paint(Paper).Column(x, TableTop, i % 2 == 0 ? 0.24f : -0.24f, 0.02f, 0.15f, 9)
            .Paint(i % 3 == 0 ? Red : Teal).Column(x + 0.4f, TableTop, 0, 0.14f, 0.06f, 7)).Occlude(0.5f, 0.4f);
    }, 9, 0.9f, 0.9f);

    /// <summary>Blown at both ends. They stand on the table, before whoever takes them.</summary>
    public static readonly Model Tins = new(() =>
    {
        var kit = new MeshKit(2541);
        return kit.Repeat(3, 0.2f, (x, i) => kit.Paint(Tin).Column(x, TableTop, TableReach - 0.2f + (i - 1) * 0.05f, 0.16f, 0.07f, 9).Paint(Slime)
            .Blob(new(x, TableTop + 0.17f, TableReach - 0.2f + (i - 1) * 0.05f), new(0.12f, 0.05f, 0.12f), 0, 0));
    });

    public static readonly Model Scales = Stock.Low(() => new MeshKit(2542).Paint(Plank).Cuboid(0, 0, 0, 1.1f, 0.9f, 0.6f, 0.03f)
        .Paint(Brass).Column(0, 0.9f, 0, 0.5f, 0.03f, 6).Rod(new(-0.34f, 1.36f, 0), new(0.34f, 1.36f, 0), 0.02f, 5)
        .Column(-0.34f, 1.04f, 0, 0.03f, 0.16f, 9).Column(0.34f, 1.12f, 0, 0.03f, 0.16f, 9).Occlude(0.4f, 0.3f), 1.1f, 0.9f, 0.6f);

    public static readonly Model OpenSign = Lettering.Board("OPEN", Teal, Paper);

    /// <summary>Gulls stand on the table, by what can be eaten.</summary>
    public static SceneObject Gulls(Vector3 table)
    {
        var gulls = new SceneObject("Gulls") { LocalPosition = table };
        var species = Bestiary.SpeciesOf(Breed.Gull, Tier.T1);
        for (int i = 0; i < 3; i++)
        {
            var gull = new SceneObject("Gull", gulls) { LocalPosition = new(-2.4f + i * 2.4f, TableTop, 0.1f),
                LocalRotation = Euler.Of(140 + i * 40) };
            gull.Add<Creature>(body => body.Model = species.Model);
            gull.Add<Animator>(animator => animator.Controller = species.Machine);
        }
        return gulls;
    }
}
