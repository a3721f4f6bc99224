/*
 * Started gathers the cables once, and the routine Spark then puts one spark after another on a
 * cable picked at random. It ends for good as soon as Catalogue.Make returns null.
 */
namespace Tavrel.Game.Locations;

/// <summary>Lets sparks jump from the cables in the rooms below this object.</summary>
public sealed class BreakWiringInLocation : Component
{
    public float minTimeCreateNewBlink = 1, maxTimeCreateNewBlink = 1, minTimeBlink = 0.5f, maxTimeBlink = 1;
    public string roomNameContains = "room", cableNameContains = "Cable";

    /// <summary>The key of a spark's template.</summary>
    public string spark = "";

    protected override void Started()
    {
        // Only children of matching rooms count, and of those only cables turned by less than 180
        // degrees: one at 90 stays, one at 270 drops out.
        SceneObject[] cables = [.. Object.Children.Where(room => room.Name.Contains(roomNameContains)).SelectMany(room => room.Children)
            .Where(cable => cable.Name.Contains(cableNameContains) && cable.LocalAngles.Y < 180)];
        if (cables.Length == 0) Log.Info("Cables were not found");
        else StartRoutine(Spark(cables));
    }

    private IEnumerator<Wait> Spark(SceneObject[] cables)
    {
        while (Catalogue.Make(spark, Chance.Of(cables)) is { } blink)
        {
            blink.LocalPosition = default;
            // Lifetime and pause are drawn separately, so sparks overlap if maxTimeBlink exceeds
            // the pause.
            blink.Add<DeleteOnTime>().StartDelete(Chance.Range(minTimeBlink, maxTimeBlink));
            yield return Wait.Seconds(Chance.Range(minTimeCreateNewBlink, maxTimeCreateNewBlink));
        }
    }
}
