using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Bamboo, bones and rope make the first tool that deserves the name.</summary>
internal sealed class AnAxeOfYourOwn() : GuidedStory(Axe)
{
    protected override void Write()
    {
        StartsInFirstDays(order: 60, trainingOnly: true, opening: Openings.Hospital);
        OnStart(new MessageQuestAction("HomeTutorialCraftNewAxeStarted"));

        In(SceneName.Home);
        WithShirt(WithBackpack(ForMaking(Gather("Bamboo", (Resources_Bamboo, 3), Gatherables.Bamboo), Weapons_BoneAx)));
        ForMaking(Take("Bones", PottingCrate.BoxName, Resources_AnimalBones), Weapons_BoneAx).ThenSends("HomeTutorialCraftNewAxeResourcesFound")
            .OnDone(new CallQuestAction(static _ => CallTheOwnersOfTheBones()));
        Make("CraftAxe", Weapons_BoneAx).ThenSends("HomeTutorialCraftNewAxeCrafted");
        InPlaceOf("Start/1", "HasAxe/1", () => Owns(Weapons_BoneAx));

        Reward(experience: 120);
    }

    /// <summary>Whoever has an axe already has left their bones where they were.</summary>
    public static void CallTheOwnersOfTheBones()
    {
        if (!Owns(Weapons_BoneAx)) Visitors.ComeHome(new(-3.4f, -17), "Quest_Popup/Home/Bones", Breed.Rat, Breed.Rat);
    }
}
