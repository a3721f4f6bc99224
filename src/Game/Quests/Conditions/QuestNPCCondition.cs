/*
 * Follows whether certain people are alive, dead or injured, and turns true or false with them.
 * Each message about a person goes through Heard, which writes the new state to a quest tag, and
 * Test then compares all the tags with the desired states. Start listens first, tests what the
 * tags already hold, and only then asks for states, so that no answer is missed.
 */
namespace Tavrel.Game.Quests;

/// <summary>
/// The tags hold these as numbers, so NPC_DIED is stored as "2"; a new order would change what a
/// stored tag means.
/// </summary>
public enum NPCState { NotSpecified, Alive, Dead, Injured }

/// <summary>From which message on somebody who is helped up counts as alive.</summary>
public enum ReanimationMethod { OnReanimate, OnReanimateCompleted }

public sealed record NPCStateContainer(string NPC_ID, NPCState DesiredState = NPCState.Alive);

/// <summary>True while each of these people is in the desired state. What it has heard of them is kept in the quest's tags.</summary>
public sealed class QuestNPCCondition(params NPCStateContainer[] m_NPC_List) : QuestCondition, IQuestListener
{
    public const string TAG_PREFIX = "NPCState_";

    private const string Alive = "NPC_ALIVE", Died = "NPC_DIED", Injured = "NPC_INJURED";
    private const string Reanimated = "NPC_REANIMATED", ReanimateCompleted = "NPC_REANIMATE_COMPLETED";

    public ReanimationMethod ReanimationMethod { get; init; } = ReanimationMethod.OnReanimateCompleted;

    public void Heard(QuestMessage message)
    {
        var state = message.Name switch
        {
            Alive => NPCState.Alive,
            Died => NPCState.Dead,
            Injured => NPCState.Injured,
            Reanimated when ReanimationMethod == ReanimationMethod.OnReanimate => NPCState.Alive,
            ReanimateCompleted when ReanimationMethod == ReanimationMethod.OnReanimateCompleted => NPCState.Alive,
            _ => ActualState(message.Parameter),
        };
        Quest.SetTag(TagOf(message.Parameter), $"{(int)state}");
        Test();
    }

    protected override void Start()
    {
        foreach (var npc in m_NPC_List)
        foreach (string message in (string[])[Alive, Died, Injured, Reanimated, ReanimateCompleted])
            QuestBus.Listen(this, message, npc.NPC_ID);
        Test();
        foreach (var npc in m_NPC_List) QuestBus.Send(this, "GET_STATE", npc.NPC_ID);
    }

    /// <summary>
    /// The node's ID keeps conditions on different nodes of one quest apart.
    /// </summary>
    private string TagOf(string npcId) => TAG_PREFIX + Node?.Id + npcId;

    private NPCState ActualState(string npcId) => int.TryParse(Quest.GetTag(TagOf(npcId)), out int state) ? (NPCState)state : NPCState.NotSpecified;

    private void Test()
    {
        // A desired NotSpecified is never met, although somebody unheard of reads as just that. An
        // empty list is met at once.
        bool isMet = Array.TrueForAll(m_NPC_List, npc => npc.DesiredState != NPCState.NotSpecified && npc.DesiredState == ActualState(npc.NPC_ID));
        if (isMet && !IsTrue) SetTrue();
        else if (!isMet && IsTrue) SetFalse();
    }
}
