/*
 * Sends the hero to the AbandonedMinersVillage to use a carton and hold off two kinds of foes, and
 * then to BuddyLarson in Home. Register puts the carton's factory in the Catalogue, and Write
 * finds the carton by CartonName, so that name ties the two together.
 */
namespace Tavrel.Content.Quests;

/// <summary>Another parcel for Jane Larson waits on a doorstep in Shift End. It is from Jane Larson.</summary>
[ContentModule]
internal sealed class AnotherParcelForJane() : QuestStory("Event_CantDenyJaneSecond")
{
    private const string CartonName = "Jane's second carton";

    private static readonly Vector2 doorstep = new(-7, -16);

    public static void Register() => Catalogue.Add(CantDenyJaneSecond_Controller.Carton, () =>
        AParcelForJane.Carton<JanesSecondCartonOnApplyInteraction>(CartonName, doorstep));

    protected override void Write()
    {
        TurnsUp(SceneName.AbandonedMinersVillage, LocationNameKey.AbandonedMinersVillage, level: 25,
            record => record with { startAfterQuestID = "Event_CantDenyJane", keepsAfter = "Tenants" });
        var parcel = Machine("Carton", At(doorstep.X, doorstep.Y), _ => World.FindObject(CartonName));
        parcel.Vanishes = true;
        // CantDenyJaneSecond_Controller.Signed ends this step, and State becomes 1 once it is
        // done. The name has to match the counter added to the Definition below.
        Use("Sign", parcel).Until(CantDenyJaneSecond_Controller.Signed).OnDone(new SetCounterQuestAction("State", 1));
        Defend("Tenants", At(0, -4), (Trade.Miner, 3), (Breed.Runner, 1));

        In(SceneName.Home);
        Talk("Counter", Person(TypeCharacter.BuddyLarson, At(-4.7f, 2.3f, turn: 20)));

        Reward(experience: 1100, gold: 10);
        Definition.Counters.Add(new("State"));
        In(SceneName.AbandonedMinersVillage);
        Script<CantDenyJaneSecond_Controller>((_, _) => { });
    }
}
