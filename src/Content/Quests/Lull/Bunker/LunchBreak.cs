/*
 * Writes the quest in the mine: find the cook, fetch six tins, bring them to him, then get through
 * three sittings, free him and talk once more. Sitting lays three plates and then starts a wave of
 * this quest's enemies. The plates are LaidPlace objects carrying the quest's id, and by that id
 * they pick guests out of the wave; those who find no plate remain to be fought.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// A striker, chained to the hatch of the canteen, has cooked for the late shift for months. They don't want him, they want lunch: each plate that is
/// laid in time seats one.
/// </summary>
internal sealed class LunchBreak() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_LunchTime2", Sat = "SomebodyHasSatDown";

    private const string Cook = "Striker at the hatch", Bell = "clock-strikes";

    /// <summary>
    /// The cook and his chain are placed by offsets from canteen, so they move with it; the seats
    /// are given in full and do not.
    /// </summary>
    private static readonly Vector2 canteen = new(-24, 18), tins = new(28.4f, -9);

    /// <summary>Three for each sitting.</summary>
    private static readonly Vector2[] seats =
        [new(-28.8f, 15), new(-24, 13), new(-17.8f, 15.6f), new(-26.6f, 13.6f), new(-21.8f, 12.6f), new(-29.8f, 18.6f), new(-30.2f, 16.8f),
            new(-17.6f, 17.4f), new(-18.4f, 19.2f)];

    protected override void Write()
    {
        StartsByScript("Main", level: 31, after: TheRegister.QuestId);
        StartsInStory(order: 770, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        Go("Location", SceneName.Abandoned_mine);
        var cook = Resident(Cook);
        Talk("FindRebel", cook);
        // The crate holds just the six tins that the next step asks for.
        Search("Tins", Box("Confiscated", Containers.FoodCrate, At(tins.X, tins.Y), (Food_CannedFish, 6)));
        Bring("Serve", cook, (Food_CannedFish, 6));
        Script<RebelQuestHelper>((script, set) =>
        {
            script.QuestID = script.quest_0 = Id;
            script.CaptiveRebel = set.Figure(Cook, Bram, new(canteen.X - 1, canteen.Y + 3.2f), 180, Bearing.Holding,
                "CaptiveRebelQuests:SpeakWithCaptiveRebel");
        });

        // The number picks the seats, so it has to run from 1 to 3. Three plates seat three at
        // most: at least one of these four is left over, and at least two of the five in each
        // later sitting.
        Sitting(1, At("Canteen"), (Trade.Miner, 4));
        Sitting(2, At(-13, 9), (Trade.Miner, 4), (Breed.Runner, 1));
        Sitting(3, At(-13, 9), (Trade.Miner, 4), (Breed.Cook, 1));

        Use("Chain", Prop("Chain", QuestProps.KitchenChain, At(canteen.X - 2.2f, canteen.Y + 2.8f), "Verb/Force", seconds: 2));
        Talk("Menu", cook);
        Reward(experience: 2250, gold: 10, (Food_Soup, 4), Resources_ArmorRepairKit);
    }

    /// <summary>Three plates, the bell, and whoever finds no place.</summary>
    private void Sitting(int number, Spot from, params Squad[] guests)
    {
        // Filled by the actions below and copied into the wave's things at the end, so it relies
        // on Together having run them by then.
        List<Staged> laid = [];
        Together($"Sitting_{number}", [.. Enumerable.Range(0, 3).Select(i => (Action)(() =>
        {
            // Sitting 2 with i = 1 gives 2 * 3 - 3 + 1 = 4, the fifth seat; the three sittings use
            // up indices 0 to 8 with none shared.
            var seat = seats[number * 3 - 3 + i];
            var place = Prop($"Place{number}{i}", QuestProps.EmptyPlace, At(seat.X, seat.Y), "Verb/Serve", seconds: 1);
            // The empty place goes once it is served, because the full plate stands on the same
            // spot.
            place.Vanishes = true;
            var plate = Extra(At(seat.X, seat.Y), spot => LaidPlace.Put(spot, Id));
            laid.Add(plate);
            Use($"Plate{number}{i}", place).With(plate);
        }))]);
        // The wave gets all three plates, so they belong to the fight as well as to their own
        // steps. The bell rings as it starts.
        Defend($"Wave_{number}", from, guests).With([.. laid]).OnStart(new CallQuestAction(_ => Acting.Sound(Bell)));
    }
}
