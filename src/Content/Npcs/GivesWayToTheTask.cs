namespace Tavrel.Content.Npcs;

/// <summary>An exclamation mark isn't drawn while the mark of a task hovers over the same thing: the two would stand in each other.</summary>
internal sealed class GivesWayToTheTask : Component
{
    protected override void Frame() => Object.Need<Prop>().Enabled = !QuestMarks.AreOver(Position);
}
