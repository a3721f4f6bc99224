namespace Tavrel.Content.Quests;

/// <summary>
/// From the runway to his grave the hero has Rick on his left shoulder, wherever he goes, with a hand on him while nobody hunts them. Rick lies
/// in the grave while he fills it, and beside him if he falls.
/// </summary>
internal sealed class CarriesRick : Component
{
    /// <summary>The body as it lies on the ground, until he takes it up.</summary>
    public const string Lying = "Rick in his canvas";

    private const string Grave = ThePromise.QuestId + "/Grave";
    private const float HandASecond = 4;

    private static readonly Bend arm = new(50, 26, 0), elbow = new(84);

    private PlayerMainCharacterController hero = null!;
    private SceneObject bundle = null!;
    private BoneAttachment shoulder = null!;
    private Prop canvas = null!;
    private float held;

    /// <summary>Whether he needs a hand for him, and has it.</summary>
    public bool IsHolding { get; private set; }

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        bundle = new SceneObject("Rick on his shoulder", Object).Off();
        shoulder = bundle.Add<BoneAttachment>(static mount => (mount.Bone, mount.Place, mount.Turned) = (Bone.Chest, new(-0.38f, 1.34f, 0), Euler.Of(180)));
        var part = bundle.Part("Canvas", QuestProps.WrappedOnAShoulder);
        part.LocalScale = new(0.88f);
        canvas = part.Need<Prop>();
        Object.Need<Creature>().Manner += Hold;
    }

    protected override void LateFrame()
    {
        bool isOn = LocationSettings.Instance != null && ThePromise.IsRickOnHisWay && World.FindObject(Lying) == null;
        bundle.SetActive(isOn);
        if (isOn) Place();
        IsHolding = isOn && shoulder.Enabled && !FightWatch.IsWatchful
            && hero.movementController.State is BaseMovementController.CharacterState.Idle or BaseMovementController.CharacterState.Moving;
        held = Math.Clamp(held + (IsHolding ? 1 : -1) * HandASecond * GameTime.Delta, 0, 1);
    }

    private void Place()
    {
        var grave = hero.interactionObject.OrNone() is { isInteracting: true } thing && thing.Object.Name == Grave ? thing.Object : null;
        shoulder.Enabled = grave == null && !hero.IsDead;
        canvas.Model = shoulder.Enabled ? QuestProps.WrappedOnAShoulder : QuestProps.Wrapped;
        if (grave != null) (bundle.Position, bundle.Rotation) = (grave.Position, grave.Rotation);
        else if (hero.IsDead) (bundle.Position, bundle.Rotation) = (Position - Object.Right * 0.9f, Object.Rotation);
    }

    private void Hold(Pose pose)
    {
        if (held <= 0) return;
        pose[Bone.ArmL] = pose[Bone.ArmL] * (1 - held) + arm * held;
        pose[Bone.ElbowL] = pose[Bone.ElbowL] * (1 - held) + elbow * held;
    }
}
