using Neighbor;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>What can have happened to a neighbour's house since the last visit, and when.</summary>
public abstract class ActionNeighborBase
{
    /// <summary>The action can only be chosen while the house has a step still to be built.</summary>
    public bool MustBeNextStep;

    /// <summary>One throw decides over all actions of a visit; this one is possible up to here.</summary>
    public float Probability = 1;

    /// <summary>In seconds since the last visit that changed anything.</summary>
    public int Cooldown;
    public int MinimumStep;

    public string Name => GetType().Name;

    /// <summary>Whether the whole place begins anew with it.</summary>
    public virtual bool BeginsAnew => true;

    /// <summary>Moves the neighbour's house on. The place isn't there yet.</summary>
    public virtual void Prepare(string name) { }

    /// <summary>Builds the house as it now is, unless the place has kept it.</summary>
    public virtual void Action(string name, NeighborLocationBuilder locationBuilder)
    {
        if (BeginsAnew || LocationManager.IsFresh) Build(name, locationBuilder);
    }

    protected static Location Build(string name, NeighborLocationBuilder builder)
    {
        var location = NeighborLocationFileHelper.GetLocationFile(NeighborLocation.Files, NeighborLocation.BuildingOf(name),
            NeighborLocation.StepOf(name));
        builder.BuildLocation(location, NeighborLocationBuilder.Owner);
        NoiseController.Instance?.Quieten();
        return location;
    }

    protected static void Grow(string name) => PlayerPrefsExtend.SetInt(NeighborLocation.StepKey + name, NeighborLocation.StepOf(name) + 1);
}

/// <summary>The neighbour has only just begun to build.</summary>
public sealed class FirstStart : ActionNeighborBase
{
    public override void Prepare(string name)
    {
        PlayerPrefsExtend.SetInt(NeighborLocation.BuildingKey + name, LocationNumberHandler.GetRandomStaticNeighborNumber());
        PlayerPrefsExtend.SetInt(NeighborLocation.StepKey + name, 0);
    }
}

public sealed class NextStep : ActionNeighborBase
{
    public NextStep() => MustBeNextStep = true;

    public override void Prepare(string name) => Grow(name);
}

public sealed class NotEnoughTimeHasPassed : ActionNeighborBase
{
    public override bool BeginsAnew => false;
}

public sealed class RestoreCurrentStep : ActionNeighborBase;

/// <summary>The neighbour has built on, and one of the rooms has been wrecked.</summary>
public sealed class DestroyNextStep : ActionNeighborBase
{
    public DestroyNextStep() => MustBeNextStep = true;

    public override void Prepare(string name) => Grow(name);
    public override void Action(string name, NeighborLocationBuilder locationBuilder) =>
        locationBuilder.DestroyLocation(Build(name, locationBuilder));
}
