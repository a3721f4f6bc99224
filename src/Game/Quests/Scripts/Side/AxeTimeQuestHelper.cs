using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>A woodcutter's pile gives way to what he has left, his footprints, and something that has moved in since.</summary>
public sealed class AxeTimeQuestHelper : QuestScript
{
    public string quest = "";

    public SceneObject? logs, corpse, steps;

    /// <summary>Below it lies an object for each tier, named after it. The first serves for tiers that have none.</summary>
    public SceneObject? enemies;

    protected override Listening Listens => Listening.FromStart;

    public void EnableEnemy()
    {
        var groups = enemies.OrNone()?.Children;
        if (groups is { Count: > 0 }) (groups.FirstOrDefault(group => group.Name == $"{GameManager.Instance?.Tier}") ?? groups[0]).SetActive(true);
    }

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Successful).DestroySelf().Stop();
        AtStart.If(Journal(quest).Active).Hide(logs).Show(corpse, steps).If(() => LocationManager.Instance is { isNew: true }).Do(EnableEnemy);
        On("StartQuest", "AxeTime").Show(corpse, steps).Do(EnableEnemy);
    }
}
