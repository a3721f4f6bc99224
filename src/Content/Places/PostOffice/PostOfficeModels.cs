using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What says that this house is a post office, whatever is built round it.</summary>
[ContentModule]
internal static class PostOfficeModels
{
    /// <summary>The letters of "POST", three squares wide and five high.</summary>
    private static readonly string[] word = ["### ### ### ###", "#.# #.# #.. .#.", "### #.# ### .#.", "#.. #.# ..# .#.", "#.. ### ### .#."];

    /// <summary>An outdoor counter under a striped awning, with the sign above.</summary>
    public static readonly Model Counter = new(() =>
    {
        const float square = 0.105f;
        var kit = new MeshKit().Add(Ornaments.PostCounter(), new(0, 0, 0.3f));
        kit.Both(() => kit.Paint(Linen).Block(0.9f, 0, -0.1f, 0.11f, 3.05f, 0.11f));
        for (int i = 0; i < 7; i++)
            using (kit.At(new(-0.84f + i * 0.28f, 2.02f, 0.12f), new(20, 0, 0)))
                kit.Paint(i % 2 == 0 ? Red : Linen, 0.02f).Block(0, 0, 0, 0.28f, 0.03f, 0.6f);
        kit.Paint(Linen).Block(0, 2.26f, -0.06f, 2.1f, 0.86f, 0.08f).Paint(Red, 0).Block(0, 2.32f, -0.04f, 1.98f, 0.74f, 0.08f)
            .Shine(Paper * 0.8f, 0.35f);
        foreach (var (row, line) in word.Index())
            foreach (var (column, mark) in line.Index())
                if (mark == '#') kit.Mark(new((7 - column) * square, 2.9f - row * square, 0.01f), square, square);
        return kit;
    }, shade: 0.9f);

    /// <summary>The neighbours' boxes. They are full, and their owners are at work.</summary>
    public static readonly Model Boxes = Stock.Low(() =>
    {
        var kit = new MeshKit(2372).Paint(Plank).Cuboid(0, 0.72f, 0, 2.3f, 0.08f, 0.36f);
        kit.Both(() => kit.Paint(PlankDark).Cuboid(1.02f, 0, 0, 0.1f, 0.8f, 0.1f));
        Vector3[] colours = [Teal, Mustard, Linen, Navy, Red];
        return kit.Repeat(5, 0.44f, (x, i) => kit.Paint(colours[i], 0.04f).Cuboid(x, 0.8f, 0, 0.36f, 0.34f + i % 2 * 0.08f, 0.42f, 0.05f)
            .Paint(Charcoal, 0).Cuboid(x, 0.98f, 0.2f, 0.26f, 0.06f, 0.03f).Paint(Paper).Cuboid(x + 0.03f, 0.97f, 0.27f, 0.2f, 0.03f, 0.16f)
            .Cuboid(x - 0.05f, 1, 0.24f, 0.15f, 0.02f, 0.14f)).Occlude(0.5f, 0.4f);
    }, 2.3f, 1.2f, 0.5f);

    /// <summary>Carved like everything else here: it takes letters.</summary>
    public static readonly Model Pumpkin = new(() =>
    {
        var kit = new MeshKit(2347);
        kit.Around(9, i => kit.Paint(Orange * (i % 2 == 0 ? 1 : 0.9f), 0.03f).Blob(new(0, 0.27f, 0.17f), new(0.27f, 0.5f, 0.36f), 0.02f));
        kit.Paint(Leaf * 0.8f).Rod(new(0, 0.48f, 0), new(0.05f, 0.66f, 0.03f), 0.035f);
        return kit.Both(() => kit.Shine(Flame).Face(new(0.05f, 0.31f, 0.37f), new(0.17f, 0.31f, 0.36f), new(0.11f, 0.42f, 0.36f)))
            .Shine(Flame).Cuboid(0, 0.17f, 0.34f, 0.28f, 0.06f, 0.05f).Paint(Paper, 0).Cuboid(0.02f, 0.19f, 0.38f, 0.14f, 0.015f, 0.14f);
    }, shade: 0.4f);

    /// <summary>What earlier tenants and storms have left lying in the field.</summary>
    public static readonly Dictionary<string, Model> Debris = new()
    {
        ["Boards"] = new(Joinery.BrokenBoards), ["Crate"] = Wreckage.Of(Stock.Crate), ["Barrel"] = Wreckage.Of(Stock.Barrel), ["Fence"] =
            Wreckage.Of(Stock.Fences[0]),
    };

    public static void Register()
    {
        foreach (var (name, model) in Debris)
        {
            Catalogue.Add(ModelRandomizer.Folder + name, () => new SceneObject(name).Add<Prop>(prop => prop.Model = model).Object);
            Catalogue.Add(ModelRandomizer.Folder + name + "_anim", () => Gathering.Debris.Of(model, ParticleStyle.Chip));
        }
    }
}
