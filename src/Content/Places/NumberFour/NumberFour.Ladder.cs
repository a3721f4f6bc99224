namespace Tavrel.Content.Places;

/// <summary>It comes up by the causeway of Low Lull. Whoever has seen the picket go up knows that, and may take it himself.</summary>
internal sealed partial class NumberFour
{
    private static void PicketsLadder(Site site)
    {
        var outward = Vector3.Transform(Vector3.UnitZ, Euler.Of(WayUpTurn));
        var foot = site.Spot("Picket's ladder", WayUp + new Vector2(outward.X, outward.Z) * 0.5f, WayUpTurn, room: 0);
        foot.Reusable("Verb/Climb", "Thing/PicketsLadder", seconds: 1.5f).CanInteract = false;
        foot.Add<WayToTheCauseway>();
    }

    private sealed class WayToTheCauseway : EventOnApplyInteraction
    {
        private const SceneName Top = SceneName.Flooded_Village;

        /// <summary>Nor may he slip away by it from a task that keeps him here.</summary>
        private static bool IsKnown => new JournalQuest(StillOnStrike.QuestId).Past(StillOnStrike.Ladder).Holds && GlobalMapHandle.Instance.Restriction == null;

        public override void OnApply() => LocationExit.LeaveBy(Object, GameManager.Scenes[Top], Atlas.Pin(Top)!.Key);

        protected override void Started() => Every(0.5f, () => Object.Need<SimpleInteractionObject>().CanInteract = IsKnown, first: 0);
    }
}
