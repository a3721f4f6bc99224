/*
 * Gathers a radiation suit from three places and then has the hero put on its jacket. Each lambda
 * in Together is one branch and opens with In, which names the scene for the steps and scripts
 * that follow it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Tower's one radiation suit was raffled off in three lots. Each winner found a use for his.</summary>
internal sealed class DressedForIt() : QuestStory("Main_SearchForProtectiveSuit")
{
    protected override void Write()
    {
        StartsInStory(order: 460, level: 20, after: TheGuide.QuestId, chapter: "07");

        Together(
            () =>
            {
                In(SceneName.Abandoned_observer_station);
                Search("Hood", Box("Archive", Containers.Suitcase, At("SuitFirstPoint"), Clothes_RadiationHood))
                    .With(Guarded("Door", At(-1, 18), (Breed.Guard, -2.6f, 17.8f, 0), (Breed.Runner, 0.8f, 17.8f, 0)));
                // Declared inside this branch, after In, because its figure belongs to the
                // station.
                Script<QuestNpcController>((script, set) =>
                {
                    script.quest = Id;
                    script.Npc = set.Figure("Observer in the archive", TypeCharacter.Observer, new(-8.6f, 29.4f), 120);
                });
            },
            () =>
            {
                In(SceneName.CaveEntrance2);
                Kill("Wearer", At("Nook"), Breed.Cook);
                Search("Jacket", Box("Laundry", Containers.Sacks, At("SuitSecondPoint"), Clothes_RadiationJacket));
            },
            () =>
            {
                In(SceneName.Far_Caves);
                Talk("Angler", Person(TypeCharacter.Controller, At(6, 16.4f, turn: 20)));
                // One box holds two pieces, so three searches yield the four parts of the suit.
                Search("Legs", Box("Boathouse", Containers.Barrel, At("SuitThirdPoint"), Clothes_RadiationTrousers, Clothes_RadiationBoots));
            });
        // Lifts the scene set by the last branch. Without it TryOn would be tied to Far_Caves.
        Anywhere();
        Wear("TryOn", Clothes_RadiationJacket);

        Reward(experience: 1900, gold: 5, (Heal_Immunostimulant, 2));
    }
}
