/*
 * Writes the story quest that repairs the bridge: fetch girders and bolts, repair, walk to the far
 * end, then go on with ThirstForEternalLife. The repair step ends once IsMended turns true;
 * TheComplaintsBook asks the same property.
 */
namespace Tavrel.Content.Quests;

/// <summary>Every part is fitted, and the hero walks across.</summary>
internal sealed class TheOtherHalf() : QuestStory(QuestId)
{
    public const string QuestId = "Main_RepairBridge";

    /// <summary>
    /// Read from the saved preferences at each call; any stored value but 1 counts as not mended.
    /// </summary>
    public static bool IsMended => PlayerPrefsExtend.GetInt("Bridge1Repaired") == 1;

    protected override void Write()
    {
        StartsInStory(order: 590, level: 24, after: SteelBrackets.QuestId, chapter: "04");

        In(TheToll.Id);
        Search("Girders", Box("Stack", Containers.SupplyCrate, At(15, -10), (ItemName.Resources_BridgeGirder, 2), (ItemName.Resources_Bolts, 20)));
        Step("Repair", new BridgeObjective(), new TestQuestCondition(_ => IsMended));
        Go("Cross", At("FarEnd"), radius: 3);

        Reward(experience: 2250, gold: 25);
        GoesOnWith(ThirstForEternalLife.QuestId);
        Furnish(SceneName.Home, site => site.Ground.Add<SergeanQuestHelper>(script =>
        {
            script.thirdQuest = Stocktaking.QuestId;
            script.fourthQuest = TopOfTheFoodChain.QuestId;
        }));
    }
}
