namespace Tavrel.Content.Quests;

/// <summary>
/// While the hero swaps what stands on a tray, one cup after another goes to his hands and comes back as another.
/// </summary>
internal sealed class SwappedCups : Component
{
    private const float Nearness = 0.34f, Arc = 0.16f, HandsAbove = 1.05f;

    /// <summary>When each leaves the tray, and how long it is away.</summary>
    private static readonly (float From, float Seconds)[] turns = [(0.15f, 0.9f), (1.15f, 0.9f), (2.15f, 0.9f), (3.15f, 0.9f)];

    private readonly List<SceneObject> moved = [];
    private SimpleInteractionObject tray = null!;
    private SceneObject board = null!;
    private float seconds;

    /// <summary>The cups at rest.</summary>
    public Func<SceneObject?> Standing = null!;

    protected override void Started()
    {
        (tray, board) = (Object.GetInChildren<SimpleInteractionObject>()!, Object.GetInChildren<Prop>()!.Object);
        tray.IsByTheWay = true; // no tap leads him there: he goes while nobody looks
    }

    protected override void Frame()
    {
        if (tray.isInteracting != moved.Count > 0) Show(tray.isInteracting);
        if (moved.Count == 0 || PlayerMainCharacterController.Instance is not { } hero) return;
        seconds += GameTime.Delta;
        var hands = hero.Position + HandsAbove * Vector3.UnitY + Nearness * hero.Object.Forward;
        foreach (var (index, cup) in moved.Index())
        {
            float way = MathF.Sin(MathF.PI * Math.Clamp((seconds - turns[index].From) / turns[index].Seconds, 0, 1));
            var place = board.ToWorld(QuestProps.OnTheTray(index));
            cup.Position = Vector3.Lerp(place, hands, way) + Arc * MathF.Sin(MathF.PI * way) * Vector3.UnitY;
        }
    }

    protected override void SwitchedOff() => Show(false);

    private void Show(bool isSwapping)
    {
        foreach (var prop in Standing()?.GetAllInChildren<Prop>() ?? []) prop.Enabled = !isSwapping;
        foreach (var cup in moved) cup.Destroy();
        moved.Clear();
        if (!isSwapping) return;
        seconds = 0;
        for (int i = 0; i < turns.Length; i++) moved.Add(Object.Part("Cup", QuestProps.FullCup));
    }
}
