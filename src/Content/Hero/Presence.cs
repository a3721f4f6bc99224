using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>The hero is only seen in places, not on the map or behind a menu. While he makes light, a lamp hangs on his chest.</summary>
internal sealed class Presence : Component
{
    private static readonly Model lampModel = new(() => new MeshKit().Paint(Iron).Box(default, new(0.12f, 0.15f, 0.09f), 0.02f)
        .Shine(LampLight, 0.6f).Tube(new(0, 0, 0.03f), new(0, 0, 0.08f), 0.05f, 0.065f), loose: true);

    private PlayerMainCharacterController hero = null!;
    private Creature creature = null!;
    private SceneObject lamp = null!;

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
    }
}
