/*
 * Buys a guided tour with a few goods and follows it until the guide runs off and the hero has to
 * get out. Write declares the steps for the station and then for the Tower. Party and LetHimRun
 * hold what happens inside the tour, the first as a trigger on a spot and the second as the action
 * at the step's end. QuestId is used as the story's key, to ask the journal about the tour and to
 * find the guide again in the world.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Tower's old tour guide takes the hero in, as far as the tour ever went, and runs.</summary>
internal sealed class TheGuide() : QuestStory(QuestId)
{
    public const string QuestId = "Main_StationGuide";

    private const string Runs = "GuideRuns";

    protected override void Write()
    {
        StartsInStory(order: 450, level: 20, after: "Main_SearchForRebelsAbandonedStation", chapter: "07");

        Go("Location", SceneName.Abandoned_observer_station);
        var guide = Person(TypeCharacter.Guide, At(-30, 30.6f));
        Talk("Meet", guide);
        // One list serves both the box and the deal, so the kiosk holds just what the guide asks
        // for: a coffee flask, two chocolates and a flashlight.
        ItemSet[] fee = [Food_CoffeeFlask, (Food_Chocolate, 2), Trash_Flashlight];
        Kill("Queue", At(-30, 16), (Trade.Clerk, 2));
        Search("FindItems", Box("Kiosk", Containers.SupplyCrate, At(-31.4f, 13.6f), fee));
        Deal("ConfirmDeal", guide, fee);
        Script<StationGuideQuestHelper>((script, _) => script.FirstQuestID = Id);
        Script<StationGiudeDoorQuestController>((script, set) =>
        {
            script.FirstQuestID = Id;
            set.Zone(new(-30, 32), radius: 3);
            set.Root.Add<ShowBalloonMessagesOnTrigger>(thought => thought.messages = ["Quest_Popup/Main/StationGuidge/gate"]);
        });

        In(TheTower.Id);
        string late = Term("Party");
        var party = Extra(At("LaboratoryStationPoint"), place => Party(place, late));
        var winded = Person(TypeCharacter.Guide, At(-19, -31, turn: 250), Bearing.Hurt, name: "Winded");
        // The party's spot is there for this step, and LetHimRun is called when it is done. The
        // call is wrapped because the action passes an argument that LetHimRun has no use for.
        Escort("Tour", guide, to: At(-23, -9), radius: 4).Unhunted().With(party).OnDone(new CallQuestAction(_ => LetHimRun()));
        Go("Hall", At("Hall"), radius: 4);
        // The winded guide is a second person with a name of his own, and he is kept in view from
        // here through both escapes until the last talk.
        Go("EscapeFromCentre", At(-23, -4), radius: 2.5f).Shows("GasTrapSmall", "FirstTriggerBubble", TheTower.GasInTheHall).With(winded)
            .OnStart(new CallQuestAction(static _ => Acting.Sound("alarm")));
        Go("EscapeFromLaboratory", At("Forecourt"), radius: 3.5f).With(winded);
        Talk("LastDialogue", winded);
        Reminders("Item");

        Reward(experience: 2000, gold: 10, Clothes_GasMask, (Heal_IodineTablets, 3));
    }

    /// <summary>The tour before theirs has been waiting since the accident. It comes in behind them, once.</summary>
    private static SceneObject Party(Vector3 place, string late)
    {
        var spot = new SceneObject("Where the party finds them") { LocalPosition = place };
        bool hasCome = false; // the spot stays: one that is gone would be put there anew
        // Both conditions must hold when the hero enters: the tour is the current step and the
        // party has not yet come. The flag is set before the visitors are called, so a second
        // entry does nothing.
        Cues.Put(spot.Volume(4), cues => cues.OnHeroEnter.If(new JournalQuest(QuestId).At("Tour")).If(() => !hasCome).Do(() =>
        {
            hasCome = true;
            Visitors.Come(new(-23, -21), late, (Trade.Clerk, 2));
        }));
        return spot;
    }

    /// <summary>He takes his leave at the door, also with the next party behind them, and runs.</summary>
    private static void LetHimRun()
    {
        const float SecondsUntilWords = 0.2f;
        var words = QuestAlertUI.Instance!;
        words.ExpectAnswer();
        // There are two waits: first 0.2 seconds, then until the words are over. The guide is
        // looked up inside the second one, so he is sought at the moment he has to run.
        words.After(SecondsUntilWords, () => words.AfterWords(static () =>
        {
            World.FindAll<FollowerCharacterController>().Find(follower => follower.npcID == $"{QuestId}.{TypeCharacter.Guide}")?.Object
                .Add<MovingNpcController>(script =>
                {
                    script.QuestMessage = Runs;
                    script.targetPoint = "Forecourt";
                }).Object.Destroy(after: 8);
            // The message is sent after the running script has been added and set to Runs. It goes
            // out even if no follower was found, because the null check ends just the chain above.
            QuestBus.Send(null, Runs);
        }));
    }
}
