namespace Tavrel.Game.Hero;

/// <summary>The hero. There is one in a run, and he outlives all scenes.</summary>
public sealed partial class PlayerMainCharacterController : BaseCharacterController
{
}
