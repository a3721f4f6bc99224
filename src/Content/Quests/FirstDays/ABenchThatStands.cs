/*
 * Builds the quest to mend the workbench at home: find nails and scrap, pick up firewood, then
 * repair. Both gathering steps are paired by Or with a check of what the hero already has, so
 * stock kept at home can stand in for the search.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The aunt's carpentry bench is mended.</summary>
internal sealed class ABenchThatStands() : GuidedStory("NewMain_RepairCarpentry")
{
    private const string Bench = "Carpentry Workbench 1575639518537";
    private const float Sound = 162;
    private const int Logs = 6;

    protected override void Write()
    {
        StartsInStory(order: 110);

        In(SceneName.Home);
        var parts = (ItemSet[])[(Resources_Nails, 3), (Resources_ScrapMetal, 2)];
        Or(Search("Parts", Box("Tin", Containers.ToolChest, At(1.6f, -14.4f), parts)), () => QuestItems.Serve(parts, withHome: true));
        Or(Use("Wood", LeftLying("Firewood", Stock.Firewood, At(0.6f, -16.8f, turn: 200), (Resources_Wood, Logs))),
            () => QuestItems.Count((int)Resources_Wood, withHome: true) >= Logs);
        // A bench without a durability, where the lookup gives null, passes as well as one at 162
        // or more; 161 keeps the step open.
        Hinted(Step("Mend", new Objective.Mend(Bench, [.. parts, (Resources_Wood, Logs)]),
                new TestQuestCondition(_ => QuestBuildings.DurabilityOf(Bench) is null or >= Sound)),
            ("Mend", "Mend"), ("Fetch", "MendWith"), ("ForResources", "MendWith"), ("RepairThis", "Mend"));

        Reward(experience: 150, gold: 0, (Resources_Nails, 4));
    }
}
