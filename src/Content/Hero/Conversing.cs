using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>The hero says his own lines with his hands too, listens to those of others, and lowers his eyes to whoever sits or lies.</summary>
internal sealed class Conversing : Component
{
    private const float Quickness = 6, LowestLook = 24;

    private readonly Gestures gestures = new(who: 0);
    private PlayerMainCharacterController hero = null!;
    private Creature body = null!;
    private float lookDown;

    protected override void Created()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        body = Object.Need<Creature>();
    }

    protected override void Started() => body.Manner += Show;

    protected override void LateFrame()
    {
        var alert = QuestAlertUI.Instance;
        bool isByRadio = alert is { IsByRadio: true }, isStanding = hero is { IsDead: false, movementController.State: CharacterState.Idle };
        bool talks = isStanding && (isByRadio || TalkStance.Partner != null) && alert is { IsVisible: true }, speaks = talks && alert!.Speaker == TypeCharacter.Hero;
        gestures.Follow(speaks, talks && !speaks, alert?.indexCurrentTextDialogue ?? 0, !isByRadio, true);
        lookDown = float.Lerp(lookDown, talks ? Down() : 0, MathF.Min(1, Quickness * GameTime.SceneryDelta));
    }

    /// <summary>Degrees to the face of whoever he talks to.</summary>
    private float Down()
    {
        if ((TalkStance.Partner as Component)?.Object.GetInChildren<Creature>() is not { } other) return 0;
        Vector3 eyes = body.Joint(Bone.Head), face = other.Joint(Bone.Head), way = (face - eyes) with { Y = 0 };
        return Math.Clamp(MathF.Atan2(eyes.Y - face.Y, MathF.Max(way.Length(), 1)) / Euler.Degree, -LowestLook, LowestLook);
    }

    private void Show(Pose pose)
    {
        gestures.Show(pose);
        pose[Bone.Chest] += lookDown * 0.4f;
        pose[Bone.Head] += lookDown * 0.6f;
    }
}
