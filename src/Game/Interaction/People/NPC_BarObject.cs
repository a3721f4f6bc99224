namespace Tavrel.Game.Interaction;

/// <summary>Only tells the quests that he was spoken to; they do all the talking.</summary>
public sealed class NPC_BarObject : NpcTalk
{
    public string questID = "";

    protected override string TalkID => questID;
    protected override bool MovesCamera => false;

    protected override void Begin() => StartRoutine(StartTalk());

    private IEnumerator<Wait> StartTalk()
    {
        yield return Wait.Seconds(Beat);
        SetUsable(false);
        yield return Wait.Seconds(2 * Beat);
        Tell("StartInteraction");
        yield return Wait.EndOfFrame;
        Tell("PostStartInteraction");
    }
}
