namespace Tavrel.Content.Npcs;

/// <summary>
/// An exclamation mark isn't drawn while the mark of a task hovers over the same thing, since the two would stand in each other, nor during a talk
/// or a film, nor right after a new task: whoever wants something waits his turn. While it is drawn, he comes before what there is to look at
/// beside him.
/// </summary>
internal sealed class GivesWayToTheTask : Component
{
    private InteractionObject? owner;

    protected override void Started() => owner = Object.Parent?.Get<InteractionObject>();

    protected override void Frame()
    {
        bool isTold = QuestWindows.IsAnyVisible || CutScene.IsPlaying;
        bool isDrawn = Object.Need<Prop>().Enabled = QuestPace.IsCalm && !isTold && !QuestMarks.AreOver(Position);
        owner.OrNone()?.HasNews = isDrawn;
    }

    protected override void SwitchedOff() => owner.OrNone()?.HasNews = false;
}
