using Neighbor;

namespace Tavrel.Content.Raids;

/// <summary>The man in the deckchair before each store. He talks to thieves until there is something that he would have to report.</summary>
[ContentModule]
internal static class StoreWatchman
{
    private const string Key = NeighborLocationBuilder.Folder + "Watchman";
    private const float Earshot = 4.5f;

    public static void Register() => Catalogue.Add(Key, () =>
    {
        var man = Npc.Person(TypeCharacter.Watchman, default, turn: 0, Bearing.Seated).Listens();
        man.Add<LocationSavingObject>(saving => saving.namePrefab = Key);
        man.Add<RaidEmptyObject>();
        man.WithRoundVolume(Earshot);
        man.Add<RemoveObjectByEventBehaviour>();
        man.Add<Wakefulness>();
        return man;
    });

    /// <summary>The watchman is noticed when the hero comes near, and asleep as soon as a wall is down.</summary>
    private sealed class Wakefulness : Component
    {
        private bool wasNoticed;

        protected override void SwitchedOn() => RaidBuildingObject.BuildingDestroyed += FallAsleep;
        protected override void SwitchedOff() => RaidBuildingObject.BuildingDestroyed -= FallAsleep;

        protected override void VolumeEntered(Collider other)
        {
            if (wasNoticed || other.Object.Tag != Traveller.Tag) return;
            wasNoticed = true;
            Status.Instance?.AddQuestMessage("Raiders/Watchman_Awake");
        }

        private void FallAsleep()
        {
            Status.Instance?.AddQuestMessage("Raiders/Watchman_Asleep");
            Enabled = false;
        }
    }
}
