/*
 * Moves a pair of paddles from the grass to the hero's hands while his animator plays the waving
 * clip, and back afterwards. Created gives the interaction that gesture, Frame compares the clip's
 * name, and Hold makes the change. The list of held paddles doubles as the state: empty means they
 * stand in the grass.
 */
namespace Tavrel.Content.Quests;

/// <summary>Two paddles that stand in the grass, and are in the hero's hands for as long as he waves with them.</summary>
internal sealed class WavedPaddles : Component
{
    private readonly List<SceneObject> held = [];

    protected override void Created()
    {
        var use = Object.Need<InteractionObject>();
        use.Gesture = "WaveTrigger";
        use.GestureSeconds = WorkClips.Wave.Seconds;
    }

    protected override void Frame() =>
        Hold(PlayerMainCharacterController.Instance?.Object.GetInChildren<Animator>() is { } body && body.StateName == WorkClips.Wave.Name);

    protected override void SwitchedOff() => Hold(false);

    private void Hold(bool isHeld)
    {
        // Reads as isHeld == (held.Count > 0), so work is done only on a change. Without a hero's
        // body nothing changes, and the next frame tries again.
        if (isHeld == held.Count > 0 || PlayerMainCharacterController.Instance?.currentBodyController.OrNone() is not { } body) return;
        foreach (var prop in Object.GetAllInChildren<Prop>()) prop.Enabled = !isHeld;
        body.WeaponMountSlotPosition.SetActive(!isHeld);
        foreach (var paddle in held) paddle.Destroy();
        held.Clear();
        if (!isHeld) return;

        var right = body.WeaponMountSlotPosition.Need<BoneAttachment>();
        Hand(Bone.HandR, right.Place, right.Turned);
        // The right hand's mount mirrored across the YZ plane: X of the place changes sign, and so
        // do Y and Z of the quaternion.
        Hand(Bone.HandL, right.Place with { X = -right.Place.X }, new(right.Turned.X, -right.Turned.Y, -right.Turned.Z, right.Turned.W));

        void Hand(Bone bone, Vector3 place, Quaternion turned)
        {
            var hand = new SceneObject("Paddle", body.Object);
            hand.Add<BoneAttachment>(mount => { mount.Bone = bone; mount.Place = place; mount.Turned = turned; });
            var paddle = hand.Part("Paddle", QuestProps.Paddle);
            (paddle.LocalScale, paddle.LocalAngles) = (new(0.8f), new(0, 90, 0)); // its face to the pilot
            held.Add(hand);
        }
    }
}
