/*
 * Follows Rick from a letter through a jungle ambush to his car on the ridge. Write declares the
 * steps, while Valley and Ridge each fill one FollowInRicksWakeQuestHelper with the objects of
 * their own scene. Steps and objects talk through messages built by Own, mostly sent by triggers
 * or figures and awaited by Until. Figures are found by the name constants, which have to match on
 * both sides.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Rick has gone after the sergeant's killers. His trail is eight guards long, and ends at his watch.</summary>
internal sealed class InRicksWake() : QuestStory(FollowInRicksWakeQuestHelper.QUEST_KEY)
{
    private const string Letter = "Rick's letter", Porter = "The patrol's porter", Guard = "The last of the patrol", CarTrigger = "At Rick's car";

    private static readonly Vector2 ambush = new(-20, -26), cave = new(-13, 28), car = new(33, -3);

    protected override void Write()
    {
        In(SceneName.CaveEntrance2);
        StartsWith(Resident(Letter), level: 10, after: DesperateUfology.QuestId, label: "Main");
        StartsInStory(order: 310, NeverByLevel, chapter: "03");
        Definition.IsAbandonable = false;
        Script<RickLetterActivator>((script, set) =>
        {
            // The earlier quest's id and not this one's, since the letter comes before this quest
            // has begun.
            script.quest = DesperateUfology.QuestId;
            script.letter = set.Site.Letter(new(17.4f, -19), RickLetterActivator.Note).Object.Off();
            // Renamed so that Resident(Letter), from which the quest starts, can find it.
            script.letter.Name = Letter;
        });

        Go("EnterInJungle", SceneName.LevelJungleMedium);
        // Sends goes out as the step begins, Until names the message that ends it, and ThenSends
        // follows once it is done.
        Go("FindCorpses", At(ambush.X, ambush.Y)).Sends(Own("NeedFindCorpses")).Until(Own("FoundCorpses")).ThenSends(Own("StandUpSurvivor"));
        // One list for both the request and the box, so the box holds what the porter asks for.
        // Reusing the variable further down does not alter the steps already written.
        var needs = FollowInRicksWakeQuestHelper.SurvivorNeeds;
        Bring("HelpToSurvivor", Resident(Porter), needs).From(Box("Load", Containers.Sacks, At(-16, -28), needs)).Until(Own("HelpedToSurvivor"));
        Go("EscortSurvivor", At(cave.X, cave.Y)).Sends(Own("StartEscorting")).Until(Own("FoundTheCave"));
        Script<FollowInRicksWakeQuestHelper>(Valley);

        Go("EnterInCurveRock", SceneName.LevelRocksMedium);
        Go("FindTheCar", At(car.X, car.Y)).Shows(CarTrigger).Until(Own("FoundTheCar"));
        needs = FollowInRicksWakeQuestHelper.GuardNeeds;
        var beers = Bring("HelpToTheAGR", Resident(Guard), needs).From(Box("Wake", Containers.FoodCrate, At(14, -25), needs)).Until(Own("HelpedToAGRFighter"));
        // Swaps one line of text for another if the hero already has the bottles. It needs the
        // step kept in beers, so it has to come after it.
        InPlaceOf("FindTheCar/2", "HasBeers/1", Has(beers));
        Search("SearchTheCar", Box("Glovebox", Containers.Suitcase, At(31.4f, -0.6f), Resources_RicksWatch));
        Script<FollowInRicksWakeQuestHelper>(Ridge);

        Reward(experience: 900, gold: 5, Weapons_HomemadeRevolver);
    }

    /// <summary>
    /// Prefixes the quest's id, so that its messages do not answer to another quest's.
    /// </summary>
    private string Own(string parameter) => $"{Id}:{parameter}";

    private void Valley(FollowInRicksWakeQuestHelper script, StageSet set)
    {
        script.jungleObjects = set.Root;
        script.agrCoprses = set.Group("Bodies");
        // Five bodies in a slanting row from (-22.4, -29.4) to (-17.2, -30.6). With the two on the
        // ridge and the wounded guard they make up the eight.
        for (int guard = 0; guard < 5; guard++)
            set.Mute("Body", AGRFighter, new(-22.4f + guard * 1.3f, -29.4f - guard * 0.3f), 25, Bearing.Dead).Into(script.agrCoprses);
        script.agrWithWater = set.Group("Dropped orders", (QuestProps.DispatchCase, -17.6f, -28.6f, 60));
        script.survivour = set.Figure(Porter, Survivor, ambush, bearing: Bearing.Standing, sends: Own("SpeakWithSurvivor")).Walks(Porter);
        script.survivourEN = script.survivour.Note();
        // Sends the message that FindCorpses waits for, 6 around the very point the step leads to.
        script.triggerFindCorpses = set.Trigger("At the ambush", ambush, 6, Own("FoundCorpses"));
        script.cave = set.Group("Porter's cave", (Stock.CaveMouth, -10.6f, 31.6f, 190));
        script.triggerFindCave = set.Trigger("At the porter's cave", cave, 4, Own("FoundTheCave"));
    }

    private void Ridge(FollowInRicksWakeQuestHelper script, StageSet set)
    {
        script.rocksObjects = set.Root;
        script.agrWounded = set.Figure(Guard, AGRFighterWounded, new(35, -5), 150, Bearing.Hurt, Own("SpeakWithAGR")).Into(set.Root);
        script.agrWounded.Add<RagdollDie>();
        script.agrWoundedEN = script.agrWounded.Note(1.6f);
        script.pickUpWithLoot = set.Group("His two bottles", (QuestProps.Bottles, 36, -5.8f, 30));
        // Has to bear the name CarTrigger, because the FindTheCar step shows it by that name.
        script.triggerFindCar = set.Trigger(CarTrigger, car, 6, Own("FoundTheCar"));
        set.Bodies(AGRFighter, new(30, -6.6f), new(29, -13)).Into(set.Root);
    }
}
