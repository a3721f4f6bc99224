using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>A popup in which the hero is asked for something. Its end is the end of the talk.</summary>
public abstract class NpcPopup : HeroPopup
{
    /// <summary>The parameter and the value of its messages.</summary>
    public string questID = "";
    public int dealID;

    /// <summary>Cleared by an answer after which the talk goes on.</summary>
    protected bool isStopInteraction = true;

    public abstract void OnConfirm();

    public override void OnEndClosePopupAnimation()
    {
        base.OnEndClosePopupAnimation();
        if (!isStopInteraction) return;
        Dismissed();
        TypedBus.Send(NpcEvents.STOP_INTERACTION);
    }

    protected virtual void Dismissed() { }

    protected void SetTitle(string term)
    {
        if (term is not ("" or "<none>")) Object.Need<Panel>().Term = term;
    }

    protected void Tell(string message) => QuestBus.Send(this, $"{message}:{questID}:{dealID}");
}

/// <summary>Opens and closes, and nothing else.</summary>
public sealed class NpcTestPopupContoller : NpcPopup
{
    public const string Template = "UI/NpcTestPopup";

    public NpcTestPopupContoller() => isStopInteraction = false;

    public override void OnConfirm()
    {
        Log.Detail("Confirm");
        OnClose();
    }
}
