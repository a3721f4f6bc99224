namespace Tavrel.Content.Tests.Playing;

/// <summary>How he pays his journeys: he runs while he has energy to spare, drives while he has fuel, and walks only when he has neither.</summary>
internal sealed partial class Newcomer
{
    /// <summary>With less than this he takes the quad bike.</summary>
    private const int EnergyToSpare = 70;

    /// <summary>He fills up below this: it takes him to the far side of the island and back.</summary>
    private const int FuelForAnOuting = 80;

    private static bool IsPetrol(InventoryItemBase item) => (ItemName)item.ID is ItemName.Resources_GasCanister or ItemName.Resources_Biofuels;

    /// <summary>The frame in the yard tells him what it needs, once he can put it together.</summary>
    private void LookAtTheWreck()
    {
        var story = QuestBook.Stories.OfType<FourWheels>().Single();
        if (State.LVL < FourWheels.FirstLevel || story.Running != null || FourWheels.Wreck is not { } wreck) return;
        Go(() => wreck.Position, Within(20, () => story.Running != null), "the wreck");
    }

    /// <summary>From home to the map, on the quad bike.</summary>
    /// <returns>False if he has none, or goes on foot.</returns>
    private bool RideOff()
    {
        if (State.EnergyInt >= EnergyToSpare) return false;
        if (World.FindAll<TransportTrigger>().Find(one => one.transport == Transport.ATV && one.Object.IsActive) is not { } bike) return false;
        bool IsSpare(InventoryItemBase item) => IsPetrol(item) && !needed.Contains((ItemName)item.ID);
        if (State.fuelATV < FuelForAnOuting) Withdraw(item => IsSpare(item) && !Bag.Held.Any(IsSpare));
        var window = InventoryManager.instance!.transport!;
        if (State.fuelATV < 5 && !Bag.Held.Any(IsSpare)) return false;
        if (!OpenAtHome(bike.Object.Need<InteractionObject>(), () => window.window.isVisible)) return false;

        if (State.fuelATV < FuelForAnOuting && !window.CanFillUp && Bag.Held.FirstOrDefault(IsSpare) is { } can) Handle("double", can);
        if (State.fuelATV < FuelForAnOuting && window.CanFillUp) game.Click("FillUp");
        RememberStock();
        game.Click("Travel");
        game.Arrive(Map);
        return true;
    }

    /// <summary>At the card of the place where he wants to go.</summary>
    private string ChooseWay()
    {
        var card = MapStatus.Instance!.LocationWindow;
        int energy = -int.Parse(card.RunBtnEnergy.Text), fuel = -int.Parse(card.DriveBtnFuel.Text);
        bool drives = game.Sees("Card/Drive") && State.fuelATV >= fuel && State.EnergyInt - energy < EnergyToSpare;
        string way = MayRun ? "Run" : "Walk";
        if (drives) way = "Drive";
        Ledger!.Journey(way, energy, fuel, walkMinutes: card.WalkBtnTime.Seconds / 60.0);
        if (way == "Walk") Diary.Note($"walks for {card.WalkBtnTime.Seconds / 60.0:0} min, with energy {State.EnergyInt} and fuel {State.fuelATV:0}");
        return way;
    }
}
