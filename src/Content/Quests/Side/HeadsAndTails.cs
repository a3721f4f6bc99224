/*
 * Builds a quest in the singing caves about a patrol with one man too many. Register adds a spy
 * for each tier to the catalogue, and the Patrol squad asks for him through the same Spy method,
 * so the keys agree as long as both use it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A patrol of one guard has two men. The second is paid by both sides.</summary>
[ContentModule]
internal sealed class HeadsAndTails() : QuestStory("LocationQuest_HeadsAndTails")
{
    public static void Register()
    {
        foreach (var tier in Bestiary.Tiers) Catalogue.Add(Spy(tier), () =>
        {
            var spy = EnemyTemplate.Build<EnemyMovementController, EnemyCharacterControllerShooting>(Bestiary.SpeciesOf(Breed.Guard, tier),
                Spy(tier));
            spy.Need<EnemyCharacterController>().LocalizationNameKey = "GuardTooMany";
            return spy.Add<HeadsAndTailsQuestHelper>().Object;
        });
    }

    protected override void Write()
    {
        StartsInFreshPlace(schedule => schedule.SingingCave, level: 12);

        In(SceneName.Singing_Caves);
        // Set by the first lambda and read by the second, so the two must keep this order;
        // otherwise the Spy step would be given null.
        Objective? fight = null;
        Together(
            () => fight = Kill("Patrol", At("Echo"), Breed.Guard, new Squad(Spy, 1)).Node.Objective as Objective,
            () => Step("Spy", fight!, On("KilledSpy:AGR:1")));
        Search("Sock", Box("Pay", Containers.Suitcase, At(-8.4f, -28.4f, turn: 60)));
        Defend("Payday", At(6, -25), new Squad(static _ => Bestiary.Key(Breed.Smuggler), 2)); // they have come to pay, not to fight

        Reward(experience: 200, gold: 5, Resources_Cigars);
    }

    private static string Spy(Tier tier) => $"Enemies/GuardTooMany_{tier}";
}
