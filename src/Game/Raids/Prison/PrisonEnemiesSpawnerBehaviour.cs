using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

/// <param name="Template">The key of a guard.</param>
public sealed record PrisonEnemiesData(string Template, Vector3 Position, float Yaw, float SearchRadius);

/// <summary>Places the guards of one prison. The first of them can be talked to; a dead one lies in the cell.</summary>
public sealed class PrisonEnemiesSpawnerBehaviour : Component
{
    public PrisonEnemiesData[] Securities = [];

    /// <summary>Keys of templates.</summary>
    public string DeathSecurity = "", AGR_Interacting = "";

    /// <summary>The dead guard lies on a whole metre, from this corner on.</summary>
    public (int X, int Z) DeathSecurityStart;

    /// <summary>The opposite corner, which itself is left out.</summary>
    public (int X, int Z) DeathSecurityEnd;

    public void Init()
    {
        foreach (var (template, position, yaw, radius) in Securities)
            Catalogue.Template(template)!.Copy(position, Euler.Of(yaw), GameManager.GetParentOfTag("Enemy"), guard =>
            {
                guard.Need<EnemyCharacterController>().RollLoot();
                guard.Need<EnemyMovementController>().SearchRange = radius;
            });
        Catalogue.Template(AGR_Interacting)!.Copy(Securities[0].Position, Euler.Of(Securities[0].Yaw));
        Vector3 place = new(Chance.Range(DeathSecurityStart.X, DeathSecurityEnd.X), 0, Chance.Range(DeathSecurityStart.Z, DeathSecurityEnd.Z));
        Catalogue.Template(DeathSecurity)!.Copy(place).Need<InventoryItemPercentageLootGenerator>().GenerateLoot();
    }
}

/// <summary>Where the first guard names his price, for as long as he stands there in peace. Once it is paid, all four go off duty.</summary>
public sealed class PrisonGuardPost : SaverLoaderObjectBase, IQuestListener
{
    private const float Beside = 2;

    public void Heard(QuestMessage message)
    {
        foreach (var guard in World.FindAll<EnemyCharacterController>().Where(guard => !guard.IsDead))
        {
            guard.Remove();
            guard.Object.Destroy();
        }
        QuestHelper.ShowAllert("Raiders/Prison/Paid");
        Leave();
    }

    protected override void Started()
    {
        base.Started();
        Every(0.5f, LookForGuard);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, NpcEvents.MESSAGE_NpcDealComplete, CaptiveQuestContoller.QuestID);
    protected override void SwitchedOff() => QuestBus.Leave(this);

    private void LookForGuard()
    {
        foreach (var guard in LocationSettings.Instance!.EnemyBaseControllers)
            if (guard != null && !guard.IsDead && Vector3.Distance(guard.Position, Position) < Beside) return;
        Leave();
    }

    private void Leave()
    {
        Remove();
        Object.Destroy();
    }
}
