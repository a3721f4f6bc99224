namespace Tavrel.Content.Hero;

/// <summary>Shows whose blow has hit the hero, and where: the arc on which it came, a flash at its end, and dust from under his heels.</summary>
internal sealed class BlowTaken : Component
{
    /// <summary>Whoever is further off has thrown something.</summary>
    private const float LongestArm = 3.5f;

    /// <summary>From the middle of his body to its side, and from his hips up to his neck, where a person's blow lands and where a beast's does.</summary>
    private const float HalfABody = 0.25f, OfAPerson = 0.7f, OfABeast = 0.1f;

    /// <summary>The arc begins so many metres over the shoulder and has taken so many seconds; what is held is so much longer than the hand.</summary>
    private const float Raised = 0.9f, Seconds = 0.1f, Tool = 0.5f;
    private const int Steps = 8, Dust = 6;

    /// <summary>How wide the arc is: the broad ones are the hero's own.</summary>
    private const float Thin = 0.16f;

    private EdgeTrail trail = null!;

    protected override void Started()
    {
        trail = new SceneObject("Blow taken", Object).Add<EdgeTrail>(static arc => arc.Width = Thin);
        Object.Need<PlayerMainCharacterController>().OnStruckBy += Show;
    }

    private void Show(BaseCharacterController foe)
    {
        bool isShot = foe is EnemyCharacterController { movementController.Shoots: true };
        if (!isShot && Vector3.Distance(foe.Position, Position) > LongestArm || foe.Object.GetInChildren<Creature>() is not { Model: not null } striker) return;
        var body = Object.Need<Creature>();
        var way = Euler.Direction(foe.Position, Position);
        bool isBeast = foe.Object.Get<BodyLanguage>() is { isOnFours: true };
        var place = Vector3.Lerp(body.Joint(Bone.Hips), body.Joint(Bone.Neck), isBeast ? OfABeast : OfAPerson) - way * HalfABody;
        BlowMarks.ShowOnHim(place, way);
        ParticleQueue.Emit(ParticleStyle.Scuff, Position + way * HalfABody, Dust, way * 2);
        trail.Points.Clear();
        if (!isBeast && !isShot) Sweep(striker, place);
    }

    /// <summary>From over the shoulder, past where he is hit, to where the hand is now.</summary>
    private void Sweep(Creature striker, Vector3 place)
    {
        bool isLeft = Vector3.Distance(striker.Joint(Bone.HandL), place) < Vector3.Distance(striker.Joint(Bone.HandR), place);
        Vector3 shoulder = striker.Joint(isLeft ? Bone.ArmL : Bone.ArmR), hand = striker.Joint(isLeft ? Bone.HandL : Bone.HandR);
        Vector3 from = shoulder + Vector3.UnitY * Raised, to = hand;
        if (!isLeft && striker.Tool != null) to += Vector3.Normalize(hand - shoulder) * Tool;
        var bulge = 2 * place - (from + to) / 2;
        for (int step = 0; step <= Steps; step++)
        {
            float share = step / (float)Steps;
            var tip = Vector3.Lerp(Vector3.Lerp(from, bulge, share), Vector3.Lerp(bulge, to, share), share);
            trail.Add(tip, shoulder, GameTime.Now - Seconds * (1 - share));
        }
    }
}
