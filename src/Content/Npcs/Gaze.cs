namespace Tavrel.Content.Npcs;

/// <summary>
/// People who only look. They watch one spot, and turn a page together now and then. When something lies in wait near the hero, all of them turn
/// to it, one after the other, and write it down: look where they look.
/// </summary>
internal sealed class Gaze : Component
{
    /// <summary>Whoever notices the hero only from so near lies in wait.</summary>
    private const float ShortSighted = 4;

    private const float TooFar = 30, DegreesPerSecond = 160, FromOneToTheNext = 0.05f, Writing = 4, UntilNextPage = 13;

    private readonly List<SceneObject> watchers = [];
    private Vector3 subject;
    private double since, nextPage;

    /// <summary>What they look at when there is nothing else.</summary>
    public Vector3 Usual { get; set; }

    /// <summary>Metres from the hero within which they notice for him.</summary>
    public float Reach { get; set; } = 13;

    /// <summary>Raised when they have found something new.</summary>
    public event Action? Found;

    /// <param name="watcher">With a clipboard in his right hand.</param>
    public void Join(SceneObject watcher)
    {
        var player = watcher.Need<ClipPlayer>();
        player.Add(NoteTaking.Writing, NoteTaking.Writing.Name);
        player.Add(NoteTaking.TurnPage, NoteTaking.TurnPage.Name);
        watchers.Add(watcher);
    }

    protected override void Started()
    {
        subject = Usual;
        nextPage = GameTime.Now + UntilNextPage;
        Every(0.4f, Look);
    }

    protected override void Frame()
    {
        for (int i = 0; i < watchers.Count; i++)
        {
            if (GameTime.Now < since + i * FromOneToTheNext) return;
            float left = MathF.IEEERemainder(Euler.Yaw(subject - watchers[i].Position) - watchers[i].Yaw, 360),
                step = DegreesPerSecond * GameTime.Delta;
            if (left != 0) watchers[i].Yaw += Math.Clamp(left, -step, step);
        }
    }

    private void Look()
    {
        if (PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, Position) > TooFar) return;
        var found = InWaitFor(hero);
        if (found != subject)
        {
            bool isNew = found != Usual && Vector3.Distance(found, subject) > 2;
            subject = found;
            if (!isNew) return;
            since = GameTime.Now;
            TakeNotes();
        }
        else if (GameTime.Now > nextPage) All(NoteTaking.TurnPage, NoteTaking.TurnPage.Seconds);
    }

    private Vector3 InWaitFor(PlayerMainCharacterController hero)
    {
        var found = Usual;
        float nearest = Reach;
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            if (one is not EnemyCharacterController { IsDead: false, movementController: EnemyMovementController { isHunting: false } legs }
                || legs.SearchRange is <= 0 or > ShortSighted) continue;
            float distance = Vector3.Distance(one.Position, hero.Position);
            if (distance >= nearest) continue;
            nearest = distance;
            found = one.Position;
        }
        return found;
    }

    private void TakeNotes()
    {
        All(NoteTaking.Writing, Writing);
        Found?.Invoke();
    }

    private void All(Clip clip, float seconds)
    {
        nextPage = GameTime.Now + seconds + UntilNextPage;
        SoundSource.PlayAt(Audio.Clip("paper"), Position);
        foreach (var watcher in watchers) watcher.Need<ClipPlayer>().Play(clip.Name);
        After(seconds, () =>
        {
            foreach (var watcher in watchers) watcher.Need<ClipPlayer>().Play();
        });
    }
}
