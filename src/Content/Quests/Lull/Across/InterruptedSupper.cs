/*
 * Builds a side quest: the hero tastes from a pot at an empty camp, fights, follows the cook into
 * the caves, talks to him and reads a card at his second table. Write first lists the steps in
 * playing order, then goes through the scenes again to set up the helper scripts that place
 * letters, camp and cook. Steps and scripts meet in shared constants: a step asks for a resident
 * by the name under which a script places it, and sends the message that a script holds as its
 * QuestMessage.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A pot is still warm on Crooked Ridge, with four places laid. Its cook runs from his guests, to lay the table elsewhere.</summary>
internal sealed class InterruptedSupper() : QuestStory(QuestId)
{
    public const string QuestId = "Side_InterruptedSupper";

    private const string Letter = "Jack's letter", Second = "Jack's second letter", IsRead = "JacksSecondLetterIsRead", Runner = "Jack in the caves",
        Seen = "JackHasSeenYou", Tasted = "SupperIsTasted";

    private static readonly Vector2 camp = new(-9, -18.6f), cave = new(26, 8), shore = new(12, 2);

    protected override void Write()
    {
        In(SceneName.LevelRocksMedium);
        StartsWith(Resident(Letter), level: 24, after: BadSignal.QuestId);
        var table = Scenery(QuestProps.FourPlaces, At(camp.X + 2, camp.Y - 1.4f));
        Use("Taste", Prop("Pot", QuestProps.Stewpot, At(camp.X, camp.Y - 1.6f), "Verb/Taste", seconds: 1.5f)).With(table).ThenSends(Tasted);
        Defend("Guests", At(-18, -19), (Breed.Wolf, 2), (Trade.Miner, 1)).With(table);

        Go("Location", SceneName.Far_Caves);
        Talk("Jack", Resident(Runner)).ThenSends(Seen);
        Use("Table", Prop("Card", QuestProps.PlaceCard, At(cave.X - 1.4f, cave.Y - 1.6f), "Verb/Read"))
            .With(Scenery(QuestProps.FourPlaces, At(cave.X - 2.4f, cave.Y - 0.4f)));

        Reward(experience: 700, gold: 5, (Food_Soup, 4));
        // The steps have moved on to the caves by now, so the first scene has to be named again,
        // or the scripts below would be declared for the wrong one.
        In(SceneName.LevelRocksMedium);
        Script<InterruptedSupperQuestHelper>((script, set) =>
        {
            script.QuestMessage = Tasted;
            script.quest = Id;
        });
        Script<RipleysCrewQuestHelper>((script, set) =>
        {
            script.questInterruptedSupper = Id;
            // One object serves twice: the helper keeps it, and the cue below ties it to the time
            // when the quest is on offer.
            var letter = script.letterWithJackPosition = set.Letter(Letter, camp);
            script.jackCamp_RocksMedium = set.Group("Jack's camp", (Stock.Campfire, camp.X - 1.8f, camp.Y - 0.6f, 0),
                (Stock.Bedrolls[0], camp.X - 2.8f, camp.Y + 1, 110));
            Cues.Put(set.Root, cues => cues.While(new(() => IsOnOffer), letter));
        });

        // Whoever comes to his other table first finds the same words there.
        In(SceneName.Second_Isle_Behind_the_bridge);
        Script<RipleysCrewQuestHelper>((script, set) =>
        {
            script.questInterruptedSupper = Id;
            var letter = script.letterWithJackPosition_SecondIsle = set.Letter(Second, RipleysCrew.Fire + new Vector2(0.6f, -1.9f));
            // StartsWith names the first letter alone, so this one has to give the quest by
            // itself: reading it sends IsRead, which the cue below waits for.
            letter.Add<SendMessageOnApplyInteraction>(read => read.sendMessages = [IsRead]);
            Cues.Put(set.Root, cues =>
            {
                cues.While(new(() => IsOnOffer), letter);
                // The condition keeps the letter from giving the quest again once it is no longer
                // on offer, for instance because the first letter was read before.
                cues.On(IsRead).If(() => IsOnOffer).Give(Id);
            });
        });
        In(SceneName.Far_Caves);
        Script<RipleysCrewQuestHelper>((script, set) =>
        {
            script.questInterruptedSupper = Id;
            // The figure gets what stands before the first colon: "a:b" would give "a", and a text
            // without a colon stays whole.
            script.jackInFarCaves = set.Figure(Runner, Jack, cave, 200, Bearing.Holding).RunsOff(SupperMessageActivated.RunsOff.Split(':')[0], shore);
        });
        Script<SupperMessageActivated>((script, _) => script.QuestMessage = Seen);
    }
}
