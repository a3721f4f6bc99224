namespace Tavrel.Content.Hero;

/// <summary>
/// What tells the hero's last blow from all before it: the moment holds, a ring runs out over the ground, and the body flies the way it
/// was struck. A knife lets its man fold where he stands, and a hammer or a shotgun sends him off his feet.
/// </summary>
internal static class KillingBlow
{
    /// <summary>A weapon that shakes the view by no more than this throws nobody, and each further 1 does so by so many metres a second.</summary>
    private const float Light = 0.06f, Thrown = 8;

    /// <summary>For each metre a second away from the hero: up, and in radians a second over backwards.</summary>
    private const float Up = 0.6f, Over = 0.3f;

    /// <summary>For so many seconds the game hardly moves, and so much longer for what shakes the view by 1.</summary>
    private const float Holds = 0.04f, HoldsLonger = 0.2f, Pace = 0.08f;

    /// <summary>The blow that ends a fight: for so many seconds everything runs at such a share of its speed.</summary>
    private const float LastSeconds = 0.3f, LastPace = 0.3f;

    /// <param name="way">From the hero to whom he has felled.</param>
    /// <param name="endsTheFight">Nobody is left who hunts him.</param>
    public static void Show(BaseCharacterController fallen, Vector3 place, Vector3 way, Impact impact, bool endsTheFight)
    {
        if (endsTheFight) GameTime.Slow(LastSeconds, LastPace);
        else GameTime.Slow(Holds + HoldsLonger * impact.Shake, Pace);
        SoundSource.PlayAt(Audio.Clip("blow-fells"), place, 0.5f + 1.5f * impact.Shake);
        BlowMarks.Ring(fallen.Position, 1 + impact.Shake);
        if (fallen.Object.GetInChildren<Creature>() is not { Model: { } model } body || body.Object.Get<Ragdoll>() is not { } ragdoll) return;
        float speed = MathF.Max(0, impact.Shake - Light) * Thrown / MathF.Max(1, model.Size);
        ragdoll.Throw((way + Vector3.UnitY * Up) * speed);
        ragdoll.Turn(Vector3.Cross(Vector3.UnitY, way) * (speed * Over));
    }
}
