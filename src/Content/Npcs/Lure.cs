namespace Tavrel.Content.Npcs;

/// <summary>Once it is set off, the nearest who cares comes to see to it. He turns his back to the hero, and goes home when he is done.</summary>
internal sealed class Lure : Component
{
    private const float LongestWay = 20, There = 1.1f, DegreesPerSecond = 200;

    private EnemyCharacterController? called;
    private Vector3 home;

    /// <summary>Who cares: names of breeds and trades.</summary>
    public string[] Calls { get; set; } = [nameof(Breed.Guard)];

    /// <summary>For which he sees to it, once he is there.</summary>
    public float Seconds { get; set; } = 17;

    /// <summary>How much of his usual sight he has for the hero meanwhile.</summary>
    public float Attention { get; set; } = 1;

    /// <summary>Metres within which it is noticed.</summary>
    public float Reach { get; set; } = 26;

    /// <summary>Raised when somebody has seen to it, or nobody has come.</summary>
    public event Action? Settled;

    public bool IsOut { get; private set; }

    /// <summary>Somebody is on his way to it, or there.</summary>
    public bool HasCalled => called != null;

    public void SetOff()
    {
        if (IsOut) return;
        IsOut = true;
        StartRoutine(BeSeenTo());
    }

    protected override void SwitchedOff() => SendHome();

    private IEnumerator<Wait> BeSeenTo()
    {
        called = NavQuery.Nearest(Position, 1.5f, out var beside) ? Nearest() : null;
        if (called != null)
        {
            (home, called.StartPosition) = (called.StartPosition, beside);
            called.Object.Get<LooksRound>()?.Enabled = false; // he has eyes for nothing else
            called.movementController?.searchMultiplayer *= Attention; // who dozes goes on dozing
            double latest = GameTime.Now + LongestWay;
            while (IsFree(called) && Vector3.Distance(called.Position, beside) > There && GameTime.Now < latest) yield return Wait.Frame;
            double until = GameTime.Now + Seconds;
            while (IsFree(called) && GameTime.Now < until)
            {
                TurnHisBack(called.Object);
                yield return Wait.Frame;
            }
        }
        else yield return Wait.Seconds(Seconds);
        SendHome();
        IsOut = false;
        Settled?.Invoke();
    }

    private EnemyCharacterController? Nearest() => (LocationSettings.Instance?.EnemyBaseControllers ?? []).OfType<EnemyCharacterController>()
        .Where(one => Calls.Contains(one.LocalizationNameKey) && IsFree(one) && !IsCalled(one) && Vector3.Distance(one.Position, Position) < Reach)
        .MinBy(one => Vector3.Distance(one.Position, Position));

    private static bool IsFree(EnemyCharacterController one) => one is { IsDestroyed: false, IsDead: false, movementController.isHunting: false };

    /// <summary>Somewhere else.</summary>
    private static bool IsCalled(EnemyCharacterController one) => World.FindAll<Lure>().Exists(lure => lure.called == one);

    private static void TurnHisBack(SceneObject somebody)
    {
        if (Traveller.Hero is not { } hero) return;
        float left = Euler.Between(somebody.Yaw, Euler.Yaw(somebody.Position - hero.Position)), step = DegreesPerSecond * GameTime.Delta;
        somebody.Yaw += Math.Clamp(left, -step, step);
    }

    private void SendHome()
    {
        called.OrNone()?.StartPosition = home;
        called.OrNone()?.movementController?.searchMultiplayer /= Attention;
        called.OrNone()?.Object.Get<LooksRound>()?.Enabled = true;
        called = null;
    }
}
