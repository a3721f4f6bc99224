using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>The hero says his own lines with his hands too, takes those of others as they are meant, and lowers his eyes to whoever sits or lies.</summary>
internal sealed class Conversing : Component
{
    /// <summary>Of his clips: a talk is on.</summary>
    public const string Flag = "Conversing";

    private const float Quickness = 6, Responds = 4, LowestLook = 24, WidestLook = 45;

    private readonly Gestures gestures = new(who: 0);
    private PlayerMainCharacterController hero = null!;
    private Creature body = null!;
    private float lookDown, lookAside;
    private Bend chest, head;

    protected override void Created()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        body = Object.Need<Creature>();
    }

    protected override void Started() => body.Manner += Show;

    protected override void LateFrame()
    {
        hero.animator.SetBool(Flag, QuestWindows.IsTalk);
        var alert = QuestAlertUI.Instance;
        bool isByRadio = alert is { IsByRadio: true }, isStanding = hero is { IsDead: false, movementController.State: CharacterState.Idle };
        bool talks = isStanding && (isByRadio || TalkStance.Partner != null) && alert is { IsVisible: true }, speaks = talks && alert!.Speaker == TypeCharacter.Hero;
        gestures.Follow(speaks, talks && !speaks, alert?.indexCurrentTextDialogue ?? 0, !isByRadio, true);
        Respond(talks && !speaks ? DialogueModelsNPC.Instance.OrNone()?.Face ?? Expression.Own : Expression.Own);
        float ease = MathF.Min(1, Quickness * GameTime.SceneryDelta);
        lookDown = float.Lerp(lookDown, talks ? Down() : 0, ease);
        lookAside = float.Lerp(lookAside, talks ? Aside() : 0, ease);
    }

    /// <summary>He leans towards whoever is in trouble, throws his head back at good news, draws back from anger, and holds his head aslant at a question or a joke.</summary>
    private void Respond(Expression face)
    {
        (Bend Chest, Bend Head) way = face switch
        {
            Expression.Worried or Expression.Grave => (8, (-6, 8)),
            Expression.Glad => (-8, (-10, -5)),
            Expression.Angry => (-13, (9, 0)),
            Expression.Asking => (3, (0, 15)),
            Expression.Dry => (-4, (0, -14)),
            _ => default,
        };
        float ease = MathF.Min(1, Responds * GameTime.SceneryDelta);
        chest = chest * (1 - ease) + way.Chest * ease;
        head = head * (1 - ease) + way.Head * ease;
    }

    /// <summary>Degrees to the face of whoever he talks to.</summary>
    private float Down()
    {
        if ((TalkStance.Partner as Component)?.Object.GetInChildren<Creature>() is not { } other) return 0;
        Vector3 eyes = body.Joint(Bone.Head), face = other.Joint(Bone.Head), way = (face - eyes) with { Y = 0 };
        return Math.Clamp(MathF.Atan2(eyes.Y - face.Y, MathF.Max(way.Length(), 1)) / Euler.Degree, -LowestLook, LowestLook);
    }

    /// <summary>Degrees to whoever he talks to: his chest is turned a little to the player.</summary>
    private float Aside() => TalkStance.Partner is not { } other ? 0
        : Math.Clamp(Euler.Between(hero.Object.Yaw, Euler.Yaw(other.Position - hero.Position)), -WidestLook, WidestLook);

    private void Show(Pose pose)
    {
        Postures.LookAside(pose, lookAside);
        gestures.Show(pose);
        pose[Bone.Chest] += chest + lookDown * 0.4f;
        pose[Bone.Head] += head + lookDown * 0.6f;
    }
}
