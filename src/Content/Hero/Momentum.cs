using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>
/// The hero has weight: his body turns after his feet, leans into the first step and each turn, and back a little where he stops. His feet obey the keys at
/// once all the same. While he stands, he rests on one leg and then on the other.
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

    /// <summary>His shoulders, with what is on his back, come round after his hips: how fast, and at most how many degrees behind them.</summary>
    private const float Swings = 9, MostTwist = 42;

    /// <summary>What changes for whoever rests on the other leg.</summary>
    private static readonly Pose otherLeg = new()
    {
        Hips = (0, -10, -14), Chest = (0, 16, 14), Head = (0, -5), ArmL = (8, 3), ArmR = (-8, -3), LegL = (10, -2, 12), KneeL = 21, FootL = 10,
        LegR = (-10, 2, -12), KneeR = -21, FootR = -10,
    };

    /// <summary>Seconds for which he rests on both in turn, and of a change.</summary>
    private const float Round = 11, Change = 0.9f;

    private readonly SmallSteps steps = new();
    private PlayerMainCharacterController hero = null!;
    private Vector3 place;

    /// <summary>How fast his body goes, and how it leans, as the map has it.</summary>
    private Vector3 pace, lean;
    private float facing, shoulders, stands, settled;

    /// <summary>Degrees, clockwise, by which his body still has to turn back to face where he does.</summary>
    public float Lag => Euler.Between(Object.Yaw, facing);

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        facing = shoulders = Object.Yaw;
        Object.Need<Creature>().Manner += Follow;
    }

    protected override void LateFrame()
    {
        var gone = Object.Position - place;
        place = Object.Position;
        bool isPut = gone.Length() > Fastest * MathF.Max(GameTime.Delta, GameTime.RealDelta);
        bool isThere = !isPut && !PlayerMainCharacterController.IsRiding && !hero.IsDead && !hero.forcedOut;
        facing = isThere ? Object.Yaw + Lag * MathF.Exp(-Bends * GameTime.RealDelta) : Object.Yaw;
        bool isStanding = isThere && hero.movementController.State == CharacterState.Idle && !hero.isSitting;
        bool isOnFoot = isStanding || isThere && hero.movementController.State == CharacterState.Moving;
        steps.Follow(Position, facing, isStanding, GameTime.RealDelta);
        float behind = isThere ? Math.Clamp(Euler.Between(facing, shoulders), -MostTwist, MostTwist) : 0;
        shoulders = facing + behind * MathF.Exp(-(isOnFoot ? Swings : Bends) * GameTime.RealDelta); // whoever strikes has them round at once
        if (GameTime.Delta <= 0) return;
        bool isAtEase = isStanding && !hero.IsSneaking && !FightWatch.IsOn && gone.Length() < 0.001f;
        settled = Math.Clamp(settled + (isAtEase ? 1 : -4) * GameTime.Delta, 0, 1);
        stands = settled > 0 ? stands + GameTime.Delta : 0;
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
        float behind = Euler.Between(facing, shoulders);
        Postures.LookAside(pose, -Lag * LooksAhead - behind);
        pose[Bone.Hips] += new Bend(0, 0, -Lag);
        pose[Bone.Chest] += new Bend(way.Z, -way.X, -behind);
        if (settled > 0) pose.Add(otherLeg, settled * OnTheOther(stands % Round));
        pose[Bone.Head] += new Bend(-way.Z / 2, way.X / 2);
    }

    /// <summary>From 0, on the usual leg, to 1.</summary>
    private static float OnTheOther(float seconds)
    {
        float share = Math.Clamp(MathF.Min(seconds - Round / 2, Round - seconds) / Change, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
