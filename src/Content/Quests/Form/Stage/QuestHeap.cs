/*
 * Lays sand and a peg over the pit given to the base class, and hands both to a component that
 * moves them during the digging. Make adds that component, and Put needs it to show a heap that
 * was dug before.
 */
namespace Tavrel.Content.Quests;

/// <summary>A heap with a peg in it. Both sink while the hero digs, and leave the pit that lay below.</summary>
internal sealed class QuestHeap(QuestStory story, string name, Spot spot) : QuestProp(story, name, spot, ColdBeach.Pit, "Verb/Dig", seconds: 4)
{
    public static readonly Model Sand = new(() => new MeshKit(26).Paint(Paints.Rgb(0x9C8C68), 0.08f).Blob(default, new(1.7f, 1.2f, 1.7f), 0.08f),
        loose: true);

    private static readonly Model peg = new(() => new MeshKit(27).Paint(Paints.Plank).Column(0, 0.3f, 0, 1, 0.035f, 4)
        .Paint(Paints.Red).Cuboid(0.2f, 1.02f, 0, 0.4f, 0.26f, 0.03f), loose: true);

    public override void Put()
    {
        base.Put();
        // Dug means that a node in state True has the use of this very thing as its objective.
        bool isDug = Story.Running!.Nodes.Exists(node => node is { State: QuestNodeState.True, Objective: Objective.Use use } && use.Thing == this);
        if (isDug) Object?.Need<ExcavationPitOnDuringInteraction>().ChangedState(1, 0);
    }

    protected override SceneObject? Make()
    {
        var heap = base.Make();
        heap?.Add<ExcavationPitOnDuringInteraction>(dug =>
        {
            dug.pit = heap.Part("Sand", Sand);
            dug.moveToPointPit = new(0, -0.7f, 0);
            dug.enemy = heap.Part("Peg", peg);
            // Twice as deep as the point for the sand: 1.4 against 0.7.
            dug.moveToPointEnemy = new(0, -1.4f, 0);
        });
        heap?.Need<SimpleInteractionObject>().interactionType = InteractionType.Chest;
        return heap;
    }
}
