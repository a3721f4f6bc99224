namespace Tavrel.Content.Quests;

/// <summary>What is seen of a box before the step that puts it there, so that it doesn't come out of nothing in plain view.</summary>
internal sealed class SeenBefore : Component
{
    /// <summary>The box itself takes shape meanwhile.</summary>
    private const float SecondsTogether = 1;

    public QuestBox Box = null!;

    public static void Put(StageSet set, QuestBox box, ContainerShape shape)
    {
        var at = box.Spot.Ground!.Value;
        set.Site.Reserve(at, 1.4f);
        var closed = new SceneObject(box.Name + " in sight", set.Root)
        {
            LocalPosition = new(at.X, set.Site.Land.Height(at.X, at.Y), at.Y), LocalRotation = Euler.Of(box.Spot.Turn),
        };
        Containers.Part(closed, "Body", shape.Body);
        Containers.Part(closed, "Lid", shape.Lid).Object.LocalPosition = shape.Hinge;
        closed.Add<SeenBefore>(seen => seen.Box = box);
    }

    protected override void Started()
    {
        if (Box.HasBeenPut) Object.Destroy();
        else StartRoutine(GiveWay());
    }

    private IEnumerator<Wait> GiveWay()
    {
        yield return Wait.Until(() => Box.Object != null);
        yield return Wait.Seconds(SecondsTogether);
        Object.Destroy();
    }
}
