using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>
/// The hero has weight: his body turns after his feet, leans into the first step and each turn, and back a little where he stops. His feet obey the keys at
/// once all the same.
/// </summary>
internal sealed class Momentum : Component
{
    /// <summary>In a second his body makes up for so many times what it lags behind his feet, and bends and turns by so many times what is left of that.</summary>
    private const float Follows = 7, Bends = 28;

    /// <summary>For each unit a second that it lags behind, and at most.</summary>
    private const float Degrees = 3.4f, MostDegrees = 13;

    /// <summary>Whoever is faster has been put somewhere else.</summary>
    private const float Fastest = 12;

    /// <summary>Where he stops, a foot goes ahead and his knees give.</summary>
    private static readonly Pose braced = new()
        { ArmL = (14, 16), ArmR = (6, 8), LegL = 32, KneeL = 24, FootL = -4, LegR = 6, KneeR = 32, FootR = 16 };

    /// <summary>The share of a turn by which his head is ahead of his body.</summary>
    private const float LooksAhead = 0.6f;

    private readonly SmallSteps steps = new();
    private PlayerMainCharacterController hero = null!;
    private Vector3 place;

    /// <summary>How fast his body goes, and how it leans, as the map has it.</summary>
    private Vector3 pace, lean;
    private float facing;

    /// <summary>Degrees, clockwise, by which his body still has to turn back to face where he does.</summary>
    public float Lag => Euler.Between(Object.Yaw, facing);

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        facing = Object.Yaw;
        Object.Need<Creature>().Manner += Follow;
    }

    protected override void LateFrame()
    {
        var gone = Object.Position - place;
        place = Object.Position;
        bool isPut = gone.Length() > Fastest * MathF.Max(GameTime.Delta, GameTime.RealDelta);
        bool isThere = !isPut && !PlayerMainCharacterController.IsRiding && !hero.IsDead && !hero.forcedOut;
        facing = isThere ? Object.Yaw + Lag * MathF.Exp(-Bends * GameTime.RealDelta) : Object.Yaw;
        steps.Follow(Position, facing, isThere && hero.movementController.State == CharacterState.Idle && !hero.isSitting, GameTime.RealDelta);
        if (GameTime.Delta <= 0) return;
        bool isOnFoot = isThere && hero.movementController.State is (CharacterState.Idle or CharacterState.Moving);
        var speed = isOnFoot ? gone / GameTime.Delta : default;
        pace = isOnFoot ? Vector3.Lerp(pace, speed, MathF.Min(Follows * GameTime.Delta, 1)) : default;
        var wanted = (speed - pace) * Degrees;
        if (wanted.Length() > MostDegrees) wanted *= MostDegrees / wanted.Length();
        lean = Vector3.Lerp(lean, wanted, MathF.Min(Bends * GameTime.Delta, 1));
    }

    private void Follow(Pose pose)
    {
        var way = Vector3.Transform(lean, Euler.Of(-facing));
        if (way.Z < 0) pose.Add(braced, -way.Z / MostDegrees);
        steps.Show(pose);
        Postures.LookAside(pose, -Lag * LooksAhead);
        pose[Bone.Hips] += new Bend(0, 0, -Lag);
        pose[Bone.Chest] += new Bend(way.Z, -way.X);
        pose[Bone.Head] += new Bend(-way.Z / 2, way.X / 2);
    }
}
