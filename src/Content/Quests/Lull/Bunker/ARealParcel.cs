/*
 * Puts together a side quest about a ticking parcel that has to be signed for, defended and
 * reported to its sender, after which a clock is wound. Register adds the carton to the catalogue
 * as a factory, apart from the quest itself. Write finds that carton again by CartonName, so the
 * name ties the two halves together.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A parcel ticks in the Quarry, and everybody has left it alone for three years. It is a clock.</summary>
[ContentModule]
internal sealed class ARealParcel() : QuestStory("Side_RealCourierJob")
{
    private const string CartonName = "Parcel that ticks";

    private static readonly Vector2 place = new(32.4f, -13);

    public static void Register() => Catalogue.Add(RealCourierJobController.Carton, () =>
    {
        var set = AParcelForJane.Carton<RealCartonOnApplyInteraction>(CartonName, place);
        // The sound hangs on the child called CartonName, which the set must therefore contain.
        HazardParts.Sounds(set.Child(CartonName)!, "clock-ticks", always: true);
        return set;
    });

    protected override void Write()
    {
        In(SceneName.Second_Isle_Smugglers_bay);
        var sender = Person(SmuglerSecond, At("RealCourierJob_NPC"), Bearing.Crossed);
        StartsWith(sender, level: 32, after: TheOtherHalf.QuestId);
        Go("Location", SceneName.Stone_Quarry);
        var parcel = Machine("Carton", At(place.X, place.Y), _ => World.FindObject(CartonName));
        parcel.Vanishes = true;
        // The step ends on the controller's Signed message, not on the use alone, and then sets
        // the counter "State", which is added to the definition further down.
        Use("Sign", parcel).Until(RealCourierJobController.Signed).OnDone(new SetCounterQuestAction("State", 1));
        Defend("Customs", At(20, -22), (Breed.Guard, 2));
        Talk("Deliver", sender);
        var clock = Prop("Clock", QuestProps.MantelClock, At(-15.6f, -16), "Verb/Wind", seconds: 1).InSight();
        clock.Stays = true;
        Use("Wind", clock);
        Reward(experience: 1100, gold: 10, Food_RumBottle);
        Definition.Counters.Add(new("State"));
        In(SceneName.Stone_Quarry);
        Script<RealCourierJobController>((_, _) => { });
    }
}
