using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The axe of whoever comes from the plane: he knows the book by now, and is told only what goes in.</summary>
internal sealed class FirstAxe() : GuidedStory(HomeOfTheFirstDays.FirstAxe)
{
    protected override void Write()
    {
        StartsInFirstDays(order: 60, trainingOnly: true, opening: Openings.Plane);
        OnStart(new MessageQuestAction("CraftAxe"));

        In(SceneName.Home);
        ForMaking(Gather("Bamboo", (Resources_Bamboo, 3), Gatherables.Bamboo), Weapons_BoneAx);
        ForMaking(Take("Parts", PottingCrate.BoxName, Resources_AnimalBones, Resources_Rope), Weapons_BoneAx)
            .OnDone(new CallQuestAction(static _ => AnAxeOfYourOwn.CallTheOwnersOfTheBones()));
        Make("CraftAxe", Weapons_BoneAx);
        InPlaceOf("Start/1", "HasAxe/1", () => Owns(Weapons_BoneAx));

        Reward(experience: 120);
    }
}
