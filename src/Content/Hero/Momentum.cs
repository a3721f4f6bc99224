using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>The hero has weight: he leans into his first step, and back a little where he stops. His feet obey the keys at once all the same.</summary>
internal sealed class Momentum : Component
{
    /// <summary>In a second his body makes up for so many times what it lags behind his feet, and bends by so many times what is left to bend.</summary>
    private const float Follows = 7, Bends = 28;

    /// <summary>For each unit a second that it lags behind, and at most.</summary>
    private const float Degrees = 3.4f, MostDegrees = 13;

    /// <summary>Whoever is faster has been put somewhere else.</summary>
    private const float Fastest = 12;

    private PlayerMainCharacterController hero = null!;
    private Vector3 place;
    private float pace, lean;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        Object.Need<Creature>().Manner += Lean;
    }

    protected override void LateFrame()
    {
        if (GameTime.Delta <= 0) return;
        float speed = Vector3.Dot(Object.Position - place, Object.Forward) / GameTime.Delta;
        place = Object.Position;
        bool isOnFoot = hero.movementController.State is CharacterState.Idle or CharacterState.Moving && MathF.Abs(speed) < Fastest;
        pace = isOnFoot ? float.Lerp(pace, speed, MathF.Min(Follows * GameTime.Delta, 1)) : 0;
        float wanted = isOnFoot ? Math.Clamp((speed - pace) * Degrees, -MostDegrees, MostDegrees) : 0;
        lean = float.Lerp(lean, wanted, MathF.Min(Bends * GameTime.Delta, 1));
    }

    private void Lean(Pose pose)
    {
        pose[Bone.Chest] += lean;
        pose[Bone.Head] += -lean / 2;
    }
}
