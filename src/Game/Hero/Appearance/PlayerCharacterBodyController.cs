using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>The places on the hero's body that others hang things on.</summary>
public sealed class PlayerCharacterBodyController : Component
{
    public MainCharacterBodyType BodyType;

    /// <summary>In his right hand: weapons and tools.</summary>
    public SceneObject WeaponMountSlotPosition = null!;

    /// <summary>The plan that he holds while he builds.</summary>
    public SceneObject? BuildingBlueprintPosition;
    public SceneObject? ReanimationEffectObject;
    public ParticleEmitter? FootstepL, FootstepR;
}
