/*
 * Decides which building stands at the place to rob and has it built from its step file. On start
 * it looks up the stored building number: with none stored, LocationNumberHandler draws one and it
 * is stored before building; with one stored, it builds only while the place is fresh. The faction
 * comes from the player's preferences, so it can be read without an instance.
 */
using Kestrin.Holdfast;
using Neighbor;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>The root of the place to rob: it builds on the first visit; after that the place's record brings the building back.</summary>
public sealed class NeighborLocationFromRaiders : Component
{
    public const string NumberKey = "BuildingNumberRaiders", Files = "NeighborBuildingsFromRaiders/Building";

    private static readonly InstanceHolder<NeighborLocationFromRaiders> only = new();

    public static NeighborLocationFromRaiders? Instance => only.Value;

    /// <summary>Whose store it is.</summary>
    public static RaidFactions CurrentFaction => (RaidFactions)PlayerPrefsExtend.GetInt("RobberyLocationFaction", (int)RaidFactions.Smuggler);

    public NeighborLocationBuilder LocationBuilder => Object.Need<NeighborLocationBuilder>();

    protected override void Created()
    {
        if (!only.Claim(this)) Log.Error("NeighborLocationFromRaiders must be a singletion!");
    }

    protected override void Started()
    {
        Status.Instance?.LocationName?.Term = "Destinations_Name/" + (CurrentFaction == RaidFactions.AGR ? "GRA_base" : "SmugglersCache");
        int number = PlayerPrefsExtend.GetInt(NumberKey, -1);
        // A stored 7 in a fresh place builds building 7 again, and otherwise nothing is built.
        // With -1 a building goes up either way.
        if (number != -1 && !LocationManager.IsFresh) return;
        if (number == -1) PlayerPrefsExtend.SetInt(NumberKey, number = LocationNumberHandler.GetRandomStaticNeighborNumber());
        Log.Detail($"Тир игрока: {GameManager.Instance?.Tier} Текущая фракция: {CurrentFaction}");
        LocationBuilder.BuildLocation(NeighborLocationFileHelper.GetLocationFile(Files, number, 0), CurrentFaction);
        NoiseController.Instance?.Quieten();
    }
}
