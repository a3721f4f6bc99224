/*
 * Keeps the hero's current vehicle and the fuel of the boat and the ATV in fields that are
 * mirrored in stored preferences. ChangeFuel, SaveTravelTransport and SaveDriving set field and
 * store together, and LoadTravel reads the values back. Setting a field directly does not store
 * it. Other vehicles count as having no fuel and no tank.
 */
namespace Tavrel.Game.Core;

/// <summary>The vehicle the hero travels with, and the fuel of all of them.</summary>
public sealed partial class GameManager
{
    public float fuelBoat, fuelATV;
    public float tankBoat = 200, tankATV = 200;
    public Transport travelTransport;
    public string travelTransportName = "";
    public bool travelTransportDriving;

    /// <summary>The new amount in whole units.</summary>
    public event Action<int>? FuelChange;

    public float GetFuel(Transport vehicle) => vehicle switch
    {
        Transport.ATV => fuelATV,
        Transport.Boat => fuelBoat,
        _ => 0,
    };

    public float GetTank(Transport vehicle) => vehicle switch
    {
        Transport.ATV => tankATV,
        Transport.Boat => tankBoat + tankBoat * (PlayerPrefsExtend.GetInt("BoatRepaired") / 10),
        _ => 0,
    };

    public void ChangeFuel(Transport vehicle, float delta)
    {
        if (vehicle is not (Transport.ATV or Transport.Boat)) return;
        // A negative delta burns fuel. The result stays between empty and full: 190 + 30 in a tank
        // of 200 gives 200, and 5 - 8 gives 0.
        float fuel = Math.Clamp(GetFuel(vehicle) + delta, 0, GetTank(vehicle));
        if (vehicle == Transport.ATV) PlayerPrefsExtend.SetFloat("FuelATV", fuelATV = fuel);
        else PlayerPrefsExtend.SetFloat("FuelBoat", fuelBoat = fuel);
        // The fraction is cut off, so 12.9 is told as 12. Listeners are called even when the
        // amount stayed the same, and are not told which vehicle it belongs to.
        FuelChange?.Invoke((int)fuel);
    }

    public void SaveTravelTransport(Transport vehicle, string name)
    {
        travelTransport = vehicle;
        travelTransportName = name;
        PlayerPrefsExtend.SetInt("TravelTransport", (int)vehicle);
        PlayerPrefsExtend.SetString("TravelTransportName", name);
        // These two keys carry the vehicle's number, so they outlast a change to another vehicle.
        // TransportArrivePlaceController reads the boat's scene from them to park it where it was
        // left.
        PlayerPrefsExtend.SetString($"TravelTransportName_{(int)vehicle}", name);
        PlayerPrefsExtend.SetInt($"TravelTransportScene_{(int)vehicle}", (int)CurrentSceneName);
        SaveDriving(travelTransportDriving);
    }

    /// <summary>Whether the vehicle came under its own power on the last journey.</summary>
    public void SaveDriving(bool isDriving)
    {
        travelTransportDriving = isDriving;
        PlayerPrefsExtend.SetInt("TravelTransportDiveState", isDriving ? 1 : 0);
    }

    private void LoadTravel()
    {
        travelTransportName = PlayerPrefsExtend.GetString("TravelTransportName");
        travelTransport = (Transport)PlayerPrefsExtend.GetInt("TravelTransport");
        travelTransportDriving = PlayerPrefsExtend.GetInt("TravelTransportDiveState") == 1;
        // Only a lower limit is passed here; the tank's limit is applied at the next ChangeFuel.
        fuelBoat = StoredRecord.ReadNumber("FuelBoat", 0, least: 0);
        fuelATV = StoredRecord.ReadNumber("FuelATV", 0, least: 0);
    }
}
