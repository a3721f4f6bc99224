namespace Tavrel.Game.Interface.Hud;

/// <summary>The hero's own operations of these names win as soon as he has them; then this file goes.</summary>
internal static class AwaitedOrders
{
    public static void Sneak(this PlayerMainCharacterController hero) => hero.movementController.Sneak();
    public static void Auto(this PlayerMainCharacterController hero) { }
    public static void PocketChange(this PlayerMainCharacterController hero) { }
    public static void Reanimate(this PlayerMainCharacterController hero) { }
    public static void Ressurect(this PlayerMainCharacterController hero) { }
}
