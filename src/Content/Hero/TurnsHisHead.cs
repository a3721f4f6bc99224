using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>
/// The hero looks at whoever he is about to fight, or at what he could use. When he has stood for a while he looks round over his shoulder, at the player.
/// </summary>
internal sealed class TurnsHisHead : Component
{
    /// <summary>In degrees: as far as a head turns, and the way to what lies behind him, for which it doesn't turn at all.</summary>
    private const float Farthest = 62, Behind = 125;

    private const float Quickness = 5, Near = 9;

    /// <summary>At rest he looks round for some seconds, then ahead for some more.</summary>
    private const float SecondsOfRest = 1.8f, SecondsRound = 2.8f, SecondsAhead = 6;

    private PlayerMainCharacterController hero = null!;
    private float turned, stood;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        Object.Need<Creature>().Manner += Show;
    }

    protected override void Frame()
    {
        bool isFree = hero is { IsDead: false, movementController.State: CharacterState.Idle or CharacterState.Moving } && !QuestWindows.IsTalk && !CutScene.IsPlaying;
        stood = isFree && hero.movementController.State == CharacterState.Idle ? stood + GameTime.Delta : 0;
        turned = float.Lerp(turned, isFree ? Math.Clamp(Wanted(), -Farthest, Farthest) : 0, MathF.Min(1, Quickness * GameTime.Delta));
    }

    private float Wanted()
    {
        if (hero.enemyTarget.OrNone() is { } foe && IsBeforeHim(foe)) return To(foe.Position);
        bool looksRound = stood > SecondsOfRest && (stood - SecondsOfRest) % (SecondsRound + SecondsAhead) < SecondsRound;
        if (looksRound && Camera.Main is { } camera) return To(camera.Position);
        return hero.Named is { } thing && IsBeforeHim(thing.Object) ? To(thing.Position) : 0;
    }

    private bool IsBeforeHim(SceneObject thing) => Vector3.Distance(thing.Position, Position) < Near && MathF.Abs(To(thing.Position)) < Behind;

    private float To(Vector3 place) => Euler.Between(Object.Yaw, Euler.Yaw(place - Position));

    private void Show(Pose pose) => pose[Bone.Head] += new Bend(0, 0, -turned);
}
