using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The horde always uses the lane, and will not look down.</summary>
internal sealed class StakesForEverybody() : QuestStory(QuestId)
{
    public const string QuestId = "Main_BigHorde_1";

    /// <summary>Where the stakes stand in the lane.</summary>
    public static readonly Vector2[] Holes = [new(-23.4f, -4.2f), new(-23.4f, -6.4f), new(-20, -5.2f)];

    /// <summary>Shows what he has put up, or hides it.</summary>
    public static void Stand(bool isStanding)
    {
        foreach (var stakes in QuestBook.Find(QuestId)!.Things.OfType<QuestScenery>()) stakes.Body?.SetActive(isStanding);
    }

    protected override void Write()
    {
        StartsByScript("Main", level: 26, after: AllShiftsAtOnce.Before);
        In(SceneName.Home);
        var crate = Box("Crate", Containers.SupplyCrate, At(-21.6f, -8, turn: 160), (Furniture_StakesTier2, Holes.Length));
        foreach (var (index, at) in Holes.Index())
        {
            var hole = Prop($"Hole{index + 1}", QuestProps.PostHole, At(at.X, at.Y), "Verb/PutUp", seconds: 1.5f);
            hole.Vanishes = true;
            var stakes = Scenery(Hazards.HazardModels.Stakes, At(at.X, at.Y, turn: 90));
            Bring($"Stakes{index + 1}", hole, Furniture_StakesTier2).From(crate).Leaves(stakes);
        }
        Reward(experience: 600, gold: 5);
    }
}

/// <summary>The AGR has cartridges, and a form for lending them. Nobody has ever asked.</summary>
internal sealed class BorrowedCartridges() : QuestStory(QuestId)
{
    public const string QuestId = "Main_BigHorde_2";

    /// <summary>Where the gun stands that they are for.</summary>
    public static readonly Vector2 Gun = new(-14.6f, -2.4f);

    protected override void Write()
    {
        StartsByScript("Main", level: 26, after: AllShiftsAtOnce.Before);
        Go("Location", SceneName.GRA_Outposts);
        var cartridges = Prop("Cartridges", QuestProps.CartridgeBoxes, At("GraTowerSpawnPoint"), "Verb/SignFor", seconds: 2).InSight();
        cartridges.Vanishes = true;
        Use("Sign", cartridges).OnDone(new CallQuestAction(static _ => Visitors.Come(new(13, 9), "Siege/Countersign", (Breed.Guard, 3))));
        In(SceneName.Home);
        Use("Load", Prop("Gun", QuestProps.EmptyGun, At(Gun.X, Gun.Y, turn: 270), "Verb/Load", seconds: 2).InSight());
        Reward(experience: 700, gold: 5);
    }
}

/// <summary>Jill has a harpoon gun, and opinions about who pays for the fuel.</summary>
internal sealed class JillLendsAHand() : QuestStory(QuestId)
{
    public const string QuestId = "Main_BigHorde_3";

    private const string Ready = "Jill in oilskins", WonOver = "JillIsComing";

    private static readonly ItemSet fuel = (Resources_GasCanister, 2);

    protected override void Write()
    {
        StartsByScript("Main", level: 26, after: AllShiftsAtOnce.Before);
        Go("LocationSecond", SceneName.Adventurer, fuel).WithTheWitch();
        Bring("GiveItems", Resident(nameof(TypeCharacter.Adventurer)), fuel).WithTheWitch().ThenSends(WonOver);
        Script<HordeFourthQuestHelper>((script, set) =>
        {
            // She goes on trading until she has been won over, and has shut the shop for the rest of that visit.
            var trader = set.Site.Placed(nameof(TypeCharacter.Adventurer));
            script.QuestMessage = WonOver;
            script.FirstAdventurer = trader;
            script.SecondAdventurer = set.Figure(Ready, TypeCharacter.Adventurer, new(trader.Position.X, trader.Position.Z), 170, Bearing.Holding);
            script.SecondAdventurer.LocalPosition = trader.LocalPosition;
        });
        Reward(experience: 600, gold: 5, (Food_Beer, 2));
    }
}
