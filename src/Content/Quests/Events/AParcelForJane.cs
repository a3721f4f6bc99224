/*
 * Writes a timed event: sign for a carton, hold off the guards, then talk to BuddyLarson at home.
 * Write does not build the carton; Register puts a factory for it into the Catalogue, and the
 * signing step finds the object by its name. Signing sends the message that the postman waits for
 * and sets the State counter to 1.
 */
namespace Tavrel.Content.Quests;

/// <summary>
/// A late postman has called at the spot where Jane's bus used to stand, every day for three years. She needs a doorbell, and he has it.
/// </summary>
[ContentModule]
internal sealed class AParcelForJane() : QuestStory("Event_CantDenyJane")
{
    private const string CartonName = "Jane's carton", RoundIsOver = "PostmansRoundIsOver";

    /// <summary>Where the door of her bus was.</summary>
    private static readonly Vector2 doorstep = new(18, -18.4f);

    private static readonly Model carton = new(() => new MeshKit(2360).Paint(Paints.Sacking * 0.9f).Cuboid(0, 0, 0, 0.8f, 0.6f, 0.6f, 0.02f)
        .Paint(Paints.Paper).Cuboid(0, 0.01f, 0, 0.1f, 0.6f, 0.62f).Cuboid(0.16f, 0.6f, 0.1f, 0.3f, 0.01f, 0.22f)
        .Paint(Paints.Red).Cuboid(-0.24f, 0.6f, 0.14f, 0.16f, 0.012f, 0.12f), loose: true);

    public static void Register() =>
        Catalogue.Add(CantDenyJane_Controller.Carton, () => Carton<JanesCartonOnApplyInteraction>(CartonName, doorstep));

    /// <summary>One of her parcels, to be signed for.</summary>
    public static SceneObject Carton<T>(string name, Vector2 at) where T : EventOnApplyInteraction, new()
    {
        // The set is returned, but the box inside it bears the name and the interaction, so a
        // search by name yields the box. The flat point's Y becomes depth: (18, -18.4) is placed
        // at (18, 0, -18.4).
        var set = new SceneObject("Parcel");
        var box = new SceneObject(name, set) { LocalPosition = new(at.X, 0, at.Y) };
        box.Part("Carton", carton);
        box.Usable<SimpleInteractionObject>("Verb/SignFor", "Thing/JanesCarton", use =>
        {
            use.interactionType = InteractionType.Interacting;
            use.InteractionTime = 2;
            use.IgnoreAuto = true;
        }).Object.Add<T>();
        return set;
    }

    protected override void Write()
    {
        // The rules change a copy of the record that TurnsUp has filled in. The value of
        // keepsAfter repeats the name of the Defend step below, so rename them together.
        TurnsUp(SceneName.LevelRocksMedium, LocationNameKey.CurveRock, level: 18,
            record => record with { startAfterQuestID = "Main_LarsonObsessiveIdea", keepsAfter = "Guards" });
        var postman = Extra(At(doorstep.X + 0.9f, doorstep.Y + 0.6f), place =>
            Staff.UntilTold("Postman", Trade.Storeman, place, 200, Idles.CheckWatch, RoundIsOver));
        var sacks = Scenery(Stock.MailSacks, At(doorstep.X + 2.2f, doorstep.Y + 0.4f, turn: 160));
        // A lookup rather than an object, because the carton is made by the Catalogue's factory;
        // it works only while both use CartonName.
        var parcel = Machine("Carton", At(doorstep.X, doorstep.Y), _ => World.FindObject(CartonName));
        parcel.Vanishes = true;
        Use("Sign", parcel).Until(CantDenyJane_Controller.Signed).With(postman, sacks)
            .ThenSends(RoundIsOver).OnDone(new SetCounterQuestAction("State", 1));
        Defend("Guards", At(26, -17), (Breed.Guard, 2), Squad.Armed(Breed.Guard, 1)).With(sacks);

        In(SceneName.Home);
        Talk("Counter", Person(TypeCharacter.BuddyLarson, At(-4.7f, 2.3f, turn: 20)));

        Reward(experience: 700, gold: 10);
        Definition.Counters.Add(new("State"));
        // The Counter step moved the quest to the home scene, so the place is set back before the
        // controller is attached.
        In(SceneName.LevelRocksMedium);
        Script<CantDenyJane_Controller>((_, _) => { });
    }
}
