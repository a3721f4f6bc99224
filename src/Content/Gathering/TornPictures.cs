using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Gathering;

/// <summary>
/// Pictures that somebody has torn up: <c>table.HasTorn(TornPlan, "Torn plan", lift: 0.8f).Solved += ...</c>. What lies right is remembered.
/// </summary>
internal static class TornPictures
{
    private static readonly Model scraps = new(() =>
    {
        var kit = new MeshKit(2358);
        for (int i = 0; i < 9; i++)
            using (kit.At(new(i % 3 * 0.2f - 0.2f, 0.01f + i * 0.002f, i / 3 * 0.17f - 0.17f), new(0, kit.Dice(-40, 40), 0)))
                kit.Paint(Paper * kit.Dice(0.9f, 1.08f), 0.03f).Box(default, new(0.17f, 0.006f, 0.14f)).Paint(i % 3 == 1 ? LeafDark : Paints.Sky, 0)
                    .Box(new(0.01f, 0.005f, 0), new(0.1f, 0.003f, 0.07f));
        return kit;
    }, loose: true);

    /// <param name="uniqueName">Under which the place remembers it. Thing/ and the picture's name is the term for it.</param>
    /// <param name="lift">The height of the table's top.</param>
    public static PuzzleObject HasTorn(this SceneObject table, TornPicture picture, string uniqueName, float lift)
    {
        JigsawPanel.Register(picture);
        var thing = new SceneObject(uniqueName, table) { LocalPosition = new(0, lift, 0) };
        thing.Add<Prop>(prop => prop.Model = scraps);
        thing.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        var memory = thing.Add<PuzzleMemory>();
        thing.Add<ResourceController>();
        return thing.Add<PuzzleObject>(puzzle =>
        {
            puzzle.picture = picture.Name;
            puzzle.memory = memory;
            puzzle.Pieces = TornPicture.Columns * TornPicture.Rows;
            puzzle.interactionType = InteractionType.None;
            puzzle.IgnoreAuto = true;
            puzzle.MaximumInteractionDistance = 1.9f;
            puzzle.ObjectVerb = "Verb/PutTogether";
            puzzle.ObjectName = "Thing/" + picture.Name;
        });
    }
}
