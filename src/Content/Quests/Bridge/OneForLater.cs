/*
 * Has the hero speak to the Shepherd, find a bottle of Brew and give it to him, which sends Paid
 * and leads on to HalfABridge.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Shepherd wants one bottle of Brew back. He doesn't say for whom.</summary>
internal sealed class OneForLater() : QuestStory(QuestId)
{
    public const string QuestId = "Main_RevardForShepherd", Paid = "ShepherdPaid";

    protected override void Write()
    {
        StartsInStory(order: 550, level: 24, after: TheTollQuest.QuestId, chapter: "04");

        In(TheToll.Id);
        var shepherd = Person(TypeCharacter.Shepherd, At(-3, -8));
        Talk("Speak", shepherd);
        // The crate gives what the next step takes, so the hero needn't have kept a bottle.
        Search("FindBrew", Box("Confiscated", Containers.SupplyCrate, At(6.6f, 12))).Gives(Resources_DevilsBrew);
        Bring("GiveBrew", shepherd, Resources_DevilsBrew).ThenSends(Paid);

        Reward(experience: 600, gold: 5, Resources_PreachersBell);
        GoesOnWith(HalfABridge.QuestId);
    }
}
