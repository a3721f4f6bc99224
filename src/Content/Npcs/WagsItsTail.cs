/*
 * Turns what a dog senses into movement in three stages. Look runs on a timer and sets the
 * yes-or-no moods. Frame eases those into weights and counts how long the dog has stood still.
 * Show, hooked to the creature's Manner event, blends the poses by these weights and changes no
 * state here.
 */
namespace Tavrel.Content.Npcs;

/// <summary>
/// A dog's tail and ears tell how it feels: it wags wildly when the hero is near, holds them stiff before enemies, and lets them hang when it is hurt.
/// Whoever waits with it for long sees it sit down.
/// </summary>
internal sealed class WagsItsTail : Component
{
    private const float SecondsBetweenLooks = 0.35f, Friend = 3.5f, Foe = 11, HurtBelow = 0.45f, SitsAfter = 5, Quickness = 4;

    private static readonly Pose wary = new() { Neck = 14, Head = -8, Tail = -42, Lids = -14 }, hurt = new() { Neck = 16, Head = 10, Tail = -118, Lids = 20 },
        sitting = new()
        {
            Hips = -42, Neck = 14, Head = 22, Tail = -18, ArmL = -42, ArmR = -42, LegL = (53, 10), KneeL = 85, FootL = -10, LegR = (53, 10), KneeR = 85, FootR = -10,
        };

    private BaseCharacterController? own;
    private Vector3 stood;
    private bool isGlad, isWary, isHurt;
    private float gladness, wariness, pain, seat, standing, swing;

    protected override void Created() => Object.Need<Creature>().Manner += Show;

    protected override void Started()
    {
        own = Object.Get<BaseCharacterController>();
        Every(SecondsBetweenLooks, Look);
    }

    protected override void Frame()
    {
        // Capped at 1, so that a frame longer than 0.25 s lands on the goal instead of
        // overshooting it.
        float ease = MathF.Min(1, Quickness * GameTime.Delta);
        // Standing still means moving less than about 0.003 since the last frame; a longer step or
        // a foe nearby restarts the count.
        standing = Vector3.DistanceSquared(stood, Position) < 1e-5f && !isWary ? standing + GameTime.Delta : 0;
        stood = Position;
        gladness = float.Lerp(gladness, isGlad ? 1 : 0, ease);
        wariness = float.Lerp(wariness, isWary ? 1 : 0, ease);
        pain = float.Lerp(pain, isHurt ? 1 : 0, ease);
        seat = standing > SitsAfter ? float.Lerp(seat, 1, ease) : float.Lerp(seat, 0, MathF.Min(1, 3 * ease));
        swing = (swing + GameTime.Delta * float.Lerp(7, 17, gladness)) % MathF.Tau;
    }

    private void Look()
    {
        isGlad = PlayerMainCharacterController.Instance is { } hero && Vector3.DistanceSquared(hero.Position, Position) < Friend * Friend;
        isHurt = own is { } body && body.Health < HurtBelow * body.StartHealth;
        // Cleared before the early return, so that without a list of enemies the dog calms down.
        isWary = false;
        if (LocationSettings.Instance?.EnemyBaseControllers is not { } hostile) return;
        foreach (var one in hostile)
            if (one != null && !one.IsDead && Vector3.DistanceSquared(one.Position, Position) < Foe * Foe) isWary = true;
    }

    private void Show(Pose pose)
    {
        pose.Add(sitting, seat);
        // Pain outweighs wariness: at full pain this adds nothing, so the tail's -42 and -118
        // don't pile up.
        pose.Add(wary, wariness * (1 - pain));
        pose.Add(hurt, pain);
        // A calm dog wags at 0.4 of the full swing; full wariness or pain cuts that to 0.06.
        float wag = MathF.Sin(swing) * float.Lerp(0.4f, 1, gladness) * (1 - 0.85f * MathF.Max(wariness, pain));
        pose[Bone.Tail] += (0, 42 * wag, 24 * wag);
        pose[Bone.Hips] += (0, 0, 5 * wag * gladness); // he wags all over
        pose[Bone.Chest] += (0, 0, -5 * wag * gladness);
        pose[Mongrel.Ears] += 5 * MathF.Sin(2 * swing) * gladness;
    }
}
