/*
 * Sends the hero from Mr Pym to Port Lull for three lost things and back to him with them. Write
 * lays down the steps in the order they are played, then furnishes the bay with the counter and
 * Pym himself, whose LostAndFoundController is told the quest's Id.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Mr Pym keeps what has been found, until whoever lost it calls. Nobody has, since he would have to do it himself.</summary>
internal sealed class LostAndFound() : QuestStory(QuestId)
{
    public const string QuestId = "Side_LostAndFound";

    /// <summary>
    /// Fills the suitcase and is also what Pym asks for, so a thing added here is both found and
    /// wanted.
    /// </summary>
    private static readonly ItemSet[] found = [Resources_OperaGlasses, Resources_Mirror, Resources_Compass];

    protected override void Write()
    {
        In(SceneName.Second_Isle_Smugglers_bay);
        var pym = Resident(nameof(TypeCharacter.Pym));
        StartsWith(pym, level: 28, after: TheOtherHalf.QuestId);

        Go("SecondLocation", PortLull.Id);
        Defend("SpawnMobs", At(27, -3), (Trade.Clerk, 3), (Breed.Runner, 1));
        Search("FindItems", Box("Tram", Containers.Suitcase, At(24, 2.4f, turn: 160), found));
        In(SceneName.Second_Isle_Smugglers_bay);
        Bring("Return", pym, found);
        // The opera glasses are one of the three things just handed in.
        Reward(experience: 1100, gold: 10, Resources_OperaGlasses, (Food_Stockfish, 2));

        Furnish(SceneName.Second_Isle_Smugglers_bay, site =>
        {
            site.Put(QuestProps.LostProperty, -14.6f, 13, 140);
            site.Person(TypeCharacter.Pym, -12.7f, 12, 150).MakesSmallTalk()
                .Listens($"{LostAndFoundController.MESSAGE_LOSTANDFOUND}:{LostAndFoundController.PARAMETR_SPEAK_WITH_LOSTANDFOUND}")
                .Add<LostAndFoundController>(script => script.quest_0 = Id);
        });
    }
}
