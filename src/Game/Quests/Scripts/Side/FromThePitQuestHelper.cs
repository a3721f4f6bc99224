using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>A man is dug out of a pit and healed. He gets up, looks at the time, and turns on whoever has saved him.</summary>
public sealed class FromThePitQuestHelper : QuestScript
{
    public const string MESSAGE = "FromThePit", PARAMETR_START = "Start", PARAMETR_1 = "FoundPit", PARAMETR_2 = "DugPit", PARAMETR_3 = "HealMan",
        PARAMETR_4 = "InteractingWithMan", PARAMETR_5 = "Aggresive";

    public const float SecondsToGetUp = 9;

    public static readonly ItemSet[] Wanted = [(ItemName.Heal_Bandages, 3), ItemName.Heal_FirstAidKit, ItemName.Food_WaterBottle];

    public string quest = "";

    /// <summary>Taking it starts the quest.</summary>
    public SceneObject? shovel;

    public SceneObject? pit, earthAbovePit;

    /// <summary>What the hero talks to while the man lies there.</summary>
    public SceneObject? friendlyNPC;

    /// <summary>The body, whose components are off until the man turns on the hero.</summary>
    public SceneObject? enemy;

    public StateMachine? enemyAnimator;
    public Model? modelWeapon;

    private bool hasTurned;

    private JournalQuest Its => Journal(quest);

    /// <summary>Whether he can walk, fight, and be fought.</summary>
    public static void SetHostile(SceneObject man, bool isHostile)
    {
        foreach (var part in (Component?[])[man.Get<MapMarker>(), man.Get<ResourceController>(), man.Get<Collider>(), man.Get<NavAgent>(),
            man.Get<EnemyCharacterController>(), man.Get<EnemyMovementController>()]) part?.Enabled = isHostile;
    }

    protected override void Describe()
    {
        var isDug = Its.At("ToHealAMan", "Aggresive");
        AtStart.If(Its.Successful).Hide(Object).Stop();
        AtStart.If(!Its.Active).Show(shovel).Stop();
        AtStart.Show(pit, enemy, earthAbovePit).If(isDug).Do(() => earthAbovePit?.Need<ExcavationPitOnDuringInteraction>().ChangedState(1, 0))
            .Show(friendlyNPC);

        On(MESSAGE, PARAMETR_START).Show(pit, enemy, earthAbovePit);
        On(MESSAGE, PARAMETR_1).Show(enemy);
        On(MESSAGE, PARAMETR_2).Show(friendlyNPC);
        On(MESSAGE, PARAMETR_4).If(!Its.At("Aggresive")).Do(() => GiveQuestItemsPopup.Open(Wanted, () => Tell(PARAMETR_3)));
        On(MESSAGE, PARAMETR_4).If(Its.At("Aggresive")).Do(Turn);
        On(MESSAGE, PARAMETR_3).Do(Turn);
    }

    private void Tell(string parameter) => QuestBus.Send(this, $"{MESSAGE}:{parameter}");

    private void Turn()
    {
        if (!hasTurned && enemy != null) StartRoutine(ActiveEnemy(enemy));
        hasTurned = true;
    }

    private IEnumerator<Wait> ActiveEnemy(SceneObject man)
    {
        friendlyNPC.OrNone()?.SetActive(false);
        var animator = man.Need<Animator>();
        animator.SetBool("IsReanimate", true);
        yield return Wait.Seconds(SecondsToGetUp);
        animator.Controller = enemyAnimator;
        SetHostile(man, true);
        man.Need<EnemyCharacterController>().RollLoot();
        man.Need<Creature>().Tool = modelWeapon;
        yield return Wait.Frame;
        Tell(PARAMETR_5);
    }
}
