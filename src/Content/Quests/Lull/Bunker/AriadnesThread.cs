/*
 * Writes one quest in the bunker: look at the socket, follow the cable, hold off two clerks at
 * their tea break and switch off the kettle.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A cable comes out of the wall of the stacks, and somebody must know where it ends. It ends in a kettle.</summary>
internal sealed class AriadnesThread() : QuestStory("LocationQuest_AriadnesThread")
{
    private static readonly Vector2 kettle = new(-18.4f, 19.6f);

    protected override void Write()
    {
        In(SceneName.Military_bunker);
        StartsInFreshPlace(schedule => schedule.Bunker, level: 28);
        // The last point is the kettle field itself, so the cable still ends at the kettle, and at
        // the centre of the Follow step, if that field is moved.
        var thread = Laid(QuestProps.Cable, (-12.8f, -15.4f), (-12.2f, -6), (-12.8f, 5), (-12, 9), (-12.4f, 16.6f), (-17.4f, 17),
            (kettle.X, kettle.Y));
        Use("Socket", Prop("Plug", QuestProps.WallSocket, At(-13, -15.8f, turn: 90), "Verb/Look", seconds: 1)).With(thread);
        // The step ends on the helper's cue, and the zone set below has the same centre and the
        // same radius of 2.4; change both together.
        Go("Follow", At(kettle.X, kettle.Y), radius: 2.4f).Until(AriadnesThreadHelper.InRange).With(thread);
        Script<AriadnesThreadHelper>((_, set) => set.Zone(kettle, radius: 2.4f));
        Defend("TeaBreak", At(-12, 14), (Trade.Clerk, 2)).With(thread);
        Use("Kettle", Prop("Kettle", QuestProps.OfficeKettle, At(kettle.X, kettle.Y), "Verb/SwitchOff", seconds: 1).InSight()).With(thread);
        Reward(experience: 700, gold: 5, (Resources_Wiring, 4), Food_Cocoa);
    }
}
