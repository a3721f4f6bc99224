/*
 * Swaps three cages and three figures of the man to match the quest. The StartingAt rows set the
 * scene for the stage at which the place is entered, and the rows below them move it on as
 * messages come. A change to one set usually needs the same change in the other.
 */
namespace Tavrel.Game.Quests;

/// <summary>The family man in his cage: locked, with the key at hand, and open.</summary>
public sealed class SalvationOfTheFamilyManQuestHelper : StageScript
{
    public string SecondQuestMessage = "", ThirdQuestMessage = "", FourthQuestMessage = "";
    public SceneObject? FirstFellow, SecondFellow, ThirdFellow, firstCage, secondCage, thirdCage;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationSalvation", "FirstMobSpawn", "FirstCulstists", "KillBoss").Show(firstCage, FirstFellow)
            .Hide(secondCage, thirdCage, SecondFellow);
        StartingAt("KillBoss").SetNode(QuestID, "LocationAgain", QuestNodeState.True);
        StartingAt("SpawnChest", "Key", "OpenCage").Show(secondCage, FirstFellow).Hide(SecondFellow);
        StartingAt("Water").Show(thirdCage, SecondFellow).Hide(firstCage, secondCage, FirstFellow);

        On(QuestMessage).Wait(1).Hide(firstCage).Show(secondCage);
        // The open cage replaces the second one only after 2 seconds, which leaves time for the
        // door clip to be seen.
        On(SecondQuestMessage).Hide(FirstFellow).Show(SecondFellow).Play("Door_Open", secondCage).Wait(2).Hide(secondCage).Show(thirdCage);
        On(ThirdQuestMessage).Hide(FirstFellow).Show(SecondFellow);
        On(FourthQuestMessage).Hide(SecondFellow).Show(ThirdFellow).Wait(0.5f).Send("ActivateRunning");
    }
}
