using Tavrel.Game.Characters;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Round;

/// <summary>Arms a cargo to which the chart has led the hero. On the printed map a quest does so.</summary>
public sealed class UnclaimedCargo : Component
{
    private const float UntilWavesAreTakenUp = 2;

    public PassingPlace place = null!;
    public ReflectionWaveControl waves = null!;

    protected override void Started() => After(UntilWavesAreTakenUp, () =>
    {
        if (!place.IsPlaced || QuestUtilities.IsQuestActive(waves.QuestID) || waves.spawnedEnemies > 0) return;
        if (LocationManager.IsFresh || !waves.DefendCompleted) QuestBus.Send(this, DefendBoxControler.CargoFind);
    });
}
