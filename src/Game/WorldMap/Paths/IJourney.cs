namespace GlobalMap;

/// <summary>The journey that is under way, as its marker shows it.</summary>
public interface IJourney
{
    bool IsWorking { get; }
    PlayerPathType Type { get; }
    int SecondsLeft { get; }

    /// <summary>The energy that running the rest takes, before the hero's skills lower it.</summary>
    int EnergyForTheRest { get; }

    /// <summary>Where the hero is on the map; switched off between journeys.</summary>
    SceneObject markerPoint { get; }

    /// <summary>Turns a walk into a run that ends at the same place.</summary>
    void SpeedUp();
}
