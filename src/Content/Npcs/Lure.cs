namespace Tavrel.Content.Npcs;

/// <summary>
/// Once it is set off, the nearest who cares comes to see to it. He turns his back to the hero, and goes home when he is done. A fight beside him makes
/// him leave it.
/// </summary>
internal sealed class Lure : Component
{
    private const float LongestWay = 20, There = 1.1f, DegreesPerSecond = 200;

    /// <summary>Seconds until whoever turns to a fight has seen what it is, and for which he looks there.</summary>
    private const float MakesItOut = 1, Looks = 6;

    private EnemyCharacterController? called;
    private LooksRound? ears;
    private Vector3 home;
    private bool isAbsorbed;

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
            Absorb(called);
            double latest = GameTime.Now + LongestWay;
            while (IsAtIt(called) && Vector3.Distance(called.Position, beside) > There && GameTime.Now < latest) yield return Wait.Frame;
            double until = GameTime.Now + Seconds;
            while (IsAtIt(called) && GameTime.Now < until)
            {
                if (CutScene.IsPlaying) until += GameTime.Delta; // nobody comes back in the middle of a film
                if (Traveller.Hero is { } hero) Turn(called.Object, called.Position - hero.Position);
                yield return Wait.Frame;
            }
            if (IsFree(called) && ears is { Disturbance: { } noise })
            {
                called.StartPosition = called.Position;
                called.movementController!.Stop();
                called.Object.Get<EnemySigns>()?.Wonder();
                for (until = GameTime.Now + MakesItOut; IsFree(called) && GameTime.Now < until;)
                {
                    Turn(called.Object, noise - called.Position);
                    yield return Wait.Frame;
                }
                LetGo();
                ears.TurnTo(noise);
                for (until = GameTime.Now + Looks; IsFree(called) && GameTime.Now < until;) yield return Wait.Frame;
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

    private bool IsAtIt(EnemyCharacterController one) => IsFree(one) && ears.OrNone() is not { Disturbance: not null };

    private static void Turn(SceneObject somebody, Vector3 way)
    {
        float left = Euler.Between(somebody.Yaw, Euler.Yaw(way)), step = DegreesPerSecond * GameTime.Delta;
        somebody.Yaw += Math.Clamp(left, -step, step);
    }

    private void Absorb(EnemyCharacterController one)
    {
        isAbsorbed = true;
        ears = one.Object.Get<LooksRound>();
        ears?.IsAbsorbed = true;
        one.movementController?.searchMultiplayer *= Attention; // who dozes goes on dozing
    }

    private void LetGo()
    {
        if (!isAbsorbed) return;
        isAbsorbed = false;
        ears.OrNone()?.IsAbsorbed = false;
        called.OrNone()?.movementController?.searchMultiplayer /= Attention;
    }

    private void SendHome()
    {
        LetGo();
        called.OrNone()?.StartPosition = home;
        called = null;
    }
}
