namespace GlobalMap;

/// <summary>The journey that is under way, as its marker shows it.</summary>
public interface IJourney
{
    bool IsWorking { get; }
    PlayerPathType Type { get; }
    int SecondsLeft { get; }

    /// <summary>For running the rest, before what the hero has learnt.</summary>
    int EnergyForTheRest { get; }

    /// <summary>Where the hero is on the map; switched off between journeys.</summary>
    SceneObject markerPoint { get; }

    /// <summary>Turns a walk into a run that ends at the same place.</summary>
    void SpeedUp();
}
