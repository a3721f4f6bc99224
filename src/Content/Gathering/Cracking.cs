namespace Tavrel.Content.Gathering;

/// <summary>Shows how much a rock or a barricade has taken: it jolts at each blow, and comes apart stage by stage.</summary>
internal sealed class Cracking : Component
{
    private const float JoltSeconds = 0.16f, JoltDistance = 0.07f;

    private Model[] stages = [];

    /// <param name="stages">From whole to nearly broken.</param>
    public static void Give(SceneObject struck, Model[] stages)
    {
        var look = new SceneObject("Look", struck);
        look.Add<Prop>(prop => prop.Model = stages[0]);
        look.Add<Cracking>(cracking => cracking.stages = stages);
    }

    protected override void Started()
    {
        var thing = Object.GetInParent<StruckObject>()!;
        float whole = thing.HitCount;
        thing.Struck += way => StartRoutine(Jolt(way, 1 - thing.HitCount / whole));
    }

    private IEnumerator<Wait> Jolt(Vector3 way, float lost)
    {
        var prop = Object.Need<Prop>();
        prop.Model = stages[(int)MathF.Ceiling(lost * (stages.Length - 1))];
        prop.Flash = 0.35f;
        for (float left = 1; left > 0; left -= GameTime.Delta / JoltSeconds)
        {
            Position = Object.Parent!.Position + way * JoltDistance * left;
            yield return Wait.Frame;
        }

        Object.LocalPosition = default;
    }
}
