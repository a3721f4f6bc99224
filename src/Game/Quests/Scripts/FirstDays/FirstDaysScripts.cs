using Tavrel.Game.Core;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Quests;

/// <summary>The rockfall on the road from Home: plain at first, then with charges on it.</summary>
public sealed class KarstCaveQuestController : QuestScript
{
    public string QuestID = "", SecondQuestID = "", ThirdQuestID = "", QuestMessage = "";
    public SceneObject? UssualKarstCaveRock, ExplodedKarstCaveRock;

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).At("LootArmor") | Journal(SecondQuestID).At("ComeToRick", "KillAll")).Show(UssualKarstCaveRock);
        AtStart.If(Journal(ThirdQuestID).At("ReachCave", "DestroyStones")).Show(ExplodedKarstCaveRock);
        On(QuestMessage).Play("Scene").Wait(0.5f).Send("KarstKaveExplodeDialogue");
    }
}

public sealed class FallPointHeroSpawner : QuestScript
{
    public string QuestID = "";
    public SceneObject? PlayerNewSpawnPosition, PlayerNewSpawnLookAt;

    protected override void Describe() =>
        AtStart.If(Journal(QuestID).Active).Do(() => HeroSpawn.MoveTo(PlayerNewSpawnPosition, PlayerNewSpawnLookAt));
}

/// <summary>The wounded marine is there until he has died.</summary>
public sealed class FallPointQuestHelper : QuestScript
{
    /// <summary>Stored false once he is dead.</summary>
    public const string AliveKey = "MarinerDeath";

    public string QuestMessage = "";
    public SceneObject? MarinerWounded, OffsetRick;

    protected override void Describe()
    {
        AtStart.Do(() => MarinerWounded?.Position = OffsetRick!.Position).Show(MarinerWounded)
            .If(() => !PlayerPrefsX.GetBool(AliveKey, true) && PlayerPrefsX.GetBool("NewTutorial", true)).Hide(MarinerWounded);
        On(QuestMessage).SetFlag(AliveKey, false).Hide(MarinerWounded);
    }
}

/// <summary>A hero above level 4 has outgrown the quest: it is done when he arrives.</summary>
public sealed class FallPointQuestMessage : QuestScript
{
    public string quest = "";

    protected override void Describe() => AtStart.If(Journal(quest).Active).If(() => GameManager.Instance?.LVL > 4)
        .Do(() => Journal(quest).Copy!.SetState(QuestState.Successful));
}

/// <summary>Lets the fence be repaired at its step, and shows it standing afterwards.</summary>
public sealed class RepairFenceQuestHelper : QuestScript
{
    public string QuestID = "";
    public SceneObject? FallenFence, StandingFence, Interaction;

    protected override void Describe()
    {
        foreach (var row in (Func<QuestScriptRow>[])[() => AtStart, () => On(QuestMessages.StateChanged, QuestID)])
        {
            row().If(Journal(QuestID).Active & Journal(QuestID).At("RepairFence")).Usable(Interaction);
            row().If(Journal(QuestID).Successful).Hide(FallenFence).Show(StandingFence);
        }
    }
}

public sealed class StakesQuestChecker : QuestScript
{
    public string QuestID = "";

    protected override void Describe() => AtStart.If(Journal(QuestID).Successful).Send("CraftSewingTable");
}
