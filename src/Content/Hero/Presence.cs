using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>
/// The hero is only seen in places, not on the map or behind a menu. While he makes light, a lamp hangs on his chest, and while somebody speaks
/// to him, his hands are empty.
/// </summary>
internal sealed class Presence : Component
{
    private static readonly Model lampModel = new(() => new MeshKit().Paint(Red).Box(default, new(0.12f, 0.16f, 0.09f), 0.02f)
        .Paint(Charcoal).Box(new(0, 0.09f, 0), new(0.05f, 0.03f, 0.05f)).Tube(new(0, 0, 0.03f), new(0, 0, 0.07f), 0.05f, 0.064f, 8)
        .Shine(LampLight, 0.35f).Tube(new(0, 0, 0.05f), new(0, 0, 0.078f), 0.045f, 0.045f, 8), loose: true);

    private const float SecondsToPutAway = 0.3f;

    private PlayerMainCharacterController hero = null!;
    private Creature creature = null!;
    private SceneObject lamp = null!;
    private float putAway;

    protected override void Created()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        creature = Object.Need<Creature>();
        lamp = new SceneObject("Lamp", Object);
        lamp.Add<BoneAttachment>(mount => { mount.Bone = Bone.Chest; mount.Place = new(0.05f, 1.13f, 0.155f); });
        lamp.Add<Prop>(prop => { prop.Model = lampModel; prop.CastsShadow = false; });
    }

    protected override void LateFrame()
    {
        bool isThere = creature.Enabled = LocationSettings.Instance != null;
        hero.currentBodyController.OrNone()?.Object.SetActive(isThere);

        // A talk slows the game nearly to a halt, and would hold him in the middle of his last step.
        hero.animator.UsesRealTime = QuestWindows.IsAnyVisible && hero.movementController.State == BaseMovementController.CharacterState.Idle;
        lamp.SetActive(isThere && hero.flashlight is { Enabled: true });
        hero.flashlight?.Object.SetActive(isThere && !hero.IsDead);
        PutWeaponAway(TalkStance.Partner != null);
    }

    /// <summary>A pole at arm's length would go through whoever speaks.</summary>
    private void PutWeaponAway(bool isAway)
    {
        float wanted = isAway ? 1 : 0;
        if (putAway == wanted && !isAway) return;
        putAway += Math.Clamp(wanted - putAway, -GameTime.RealDelta / SecondsToPutAway, GameTime.RealDelta / SecondsToPutAway);
        if (hero.currentWeaponGO.OrNone() is not { } weapon) return;
        foreach (var part in weapon.GetAllInChildren<Prop>()) part.Fade = putAway;
    }
}
