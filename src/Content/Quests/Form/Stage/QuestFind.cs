/*
 * Builds an object that can be picked up, from a model and a list of item sets, and counts it as
 * wanted while Waiting holds anything.
 */
namespace Tavrel.Content.Quests;

/// <summary>Something left lying for the hero. It is there until he has picked it up.</summary>
internal sealed class QuestFind(QuestStory story, string name, Spot spot, Model model, ItemSet[] items) : QuestThing(story, name, spot)
{
    private readonly string title = story.Term(name + "/Name");

    public ItemSet[] Items => items;

    public override bool IsWanted => Waiting.Count > 0;

    protected override SceneObject? Make()
    {
        // Without a place nothing is built, and the result is null.
        if (Locate(Name) is not { } place) return null;
        var find = new SceneObject(Key) { LocalPosition = place };
        find.Stand(model, default, Spot.Turn);
        find.Add<ResourceController>();
        find.Add<PickUpQuestObject>(take =>
        {
            take.interactionType = InteractionType.PickUp;
            take.MaximumInteractionDistance = 2;
            take.ObjectVerb = "Verb/Take";
            take.ObjectName = title;
            take.qusetPrefabName = Key;
            // Each set becomes an entry of its own, so two sets of one item stay two.
            take.pickUpQuestItems = [.. items.Select(set => new PickUpQuestItem(ItemManager.database[set.item], set.amount))];
        });
        return find;
    }
}
