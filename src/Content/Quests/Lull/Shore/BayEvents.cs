using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Captain Nan calls from Smugglers' Bay, which asks for help as others ask for the time.</summary>
internal abstract class CallFromTheBay(string id, int level)
    : CallForHelp(id, SceneName.Second_Isle_Smugglers_bay, LocationNameKey.SmugglersCove, level, after: TheOtherHalf.QuestId)
{
    protected const SceneName Bar = SceneName.Smugglers_Cove_cave;

    protected override void Pay() => Reward(experience: 900, gold: 5, (Food_RumBottle, 1), (Food_Stockfish, 2));
}

/// <summary>The coastguard has come at last, three years late. Nothing that has no price can be dutiable.</summary>
internal sealed class Customs() : CallFromTheBay("Event_SmugglersCoveUnderFire", 25)
{
    protected override void Tell()
    {
        Talk("Nan", Resident(nameof(TypeCharacter.Nan)));
        Use("Prices", Prop("Slate", QuestProps.PriceSlate, At(6.6f, 10.6f, turn: 170), "Verb/Wipe", seconds: 2));
        Defend("Officers", At(8, -9), (Breed.Guard, 3));
        Defend("Launch", At(-15, 1), Squad.Armed(Breed.Guard, 1), (Breed.Guard, 1));
        Talk("Report", Resident(nameof(TypeCharacter.Nan)));
        Swaps([], (Stock.RoadBarrier, 25.6f, -12.4f, 200), (Stock.TicketPost, 24, -12, 170));
    }
}

/// <summary>The customs officers come back for a signature, since nothing was confiscated and that has to be receipted.</summary>
internal sealed class CustomsAgain() : CallFromTheBay("Event_SmugglersCoveUnderFire2", 27)
{
    protected override void Tell()
    {
        Defend("Landing", At(-16, -5), Squad.Armed(Breed.Guard, 1), (Breed.Guard, 2));
        Use("Receipt", Prop("Pad", QuestProps.ReceiptPad, At(-16.6f, -7.4f, turn: 160), "Verb/Read", seconds: 1));
        Talk("Sign", Resident(nameof(TypeCharacter.Nan)));
        Defend("Copies", At(27, -15), (Breed.Guard, 3));
        Swaps([], (Stock.Boat, -19.6f, -8.6f, 60));
    }
}

/// <summary>Nobody leaves the bar before the others do, out of politeness. It has been going on since the day before yesterday.</summary>
internal sealed class ClosingTime() : CallFromTheBay("Event_SmugglersCoveInTrouble", 25)
{
    protected override void Tell()
    {
        Go("Bar", Bar);
        Together(() => Talk("Joe", Resident(nameof(TypeCharacter.DrunkJoe))), () => Talk("Harry", Resident(nameof(TypeCharacter.HarrySteelRat))),
            () => Talk("Jean", Resident(nameof(TypeCharacter.JeanBrightside))), () => Talk("Jim", Resident(nameof(TypeCharacter.SullenJim))));
        Use("Gavel", Prop("Gavel", QuestProps.Gavel, At(-1.6f, 2.2f, turn: 180), "Verb/Use", seconds: 1));
        Talk("Butch", Resident(nameof(TypeCharacter.Butch)));
        var film = Extra(At(0, -6), static _ => NobodyFirst.Film(), NobodyFirst.IsOver);
        film.Vanishes = true;
        Await("Leave", NobodyFirst.IsOver).With(film);
    }
}

/// <summary>The barman has put the last round somewhere safe.</summary>
internal sealed class LastOrders() : CallFromTheBay("Event_SmugglersCoveInTrouble2", 26)
{
    private static readonly ItemSet round = new(Food_RumBottle, 4);

    protected override void Tell()
    {
        Go("Bar", Bar);
        var barman = Resident(nameof(TypeCharacter.BarmenBar));
        Talk("Barman", barman);
        In(SceneName.Second_Isle_Smugglers_bay);
        Go("Beach", SceneName.Second_Isle_Smugglers_bay);
        Search("Cask", Box("Round", Containers.Barrel, At(-13.4f, 14.6f, turn: 150), round));
        Kill("Thirsty", At(-12, 8), (Breed.Rat, 2), (Breed.Walker, 2));
        In(Bar);
        Bring("Serve", barman, round);
    }
}
