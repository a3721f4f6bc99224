namespace Tavrel.Game.Characters;

/// <summary>Tells the quests when the boss beside it appears, and when he falls.</summary>
public sealed class BossQuestHelper : Component
{
    /// <summary>The parameter of both messages.</summary>
    public string bossName = "";

    protected override void Created()
    {
        Object.Need<BaseCharacterController>().OnDeath += _ => Tell("KilledBoss");
        Tell("SpawnBoss");
    }

    private void Tell(string message) => QuestBus.Send(this, bossName.Length > 0 ? $"{message}:{bossName}" : message);
}
