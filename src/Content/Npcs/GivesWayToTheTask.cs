namespace Tavrel.Content.Npcs;

/// <summary>
/// An exclamation mark isn't drawn while the mark of a task hovers over the same thing, since the two would stand in each other, nor during a talk,
/// nor right after a new task: whoever wants something waits his turn.
/// </summary>
internal sealed class GivesWayToTheTask : Component
{
    protected override void Frame() =>
        Object.Need<Prop>().Enabled = QuestPace.IsCalm && !QuestWindows.IsAnyVisible && !QuestMarks.AreOver(Position);
}
