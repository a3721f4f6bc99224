namespace Tavrel.Game.Characters;

/// <summary>Finds who is caught by something that strikes all around.</summary>
public static class Blast
{
    /// <summary>The living with one of these tags who stand within a radius.</summary>
    public static List<BaseCharacterController> Around(Vector3 middle, float radius, params string[] tags) =>
        World.FindAll<BaseCharacterController>()
            .FindAll(one => !one.IsDead && tags.Contains(one.Object.Tag) && Vector3.Distance(middle, one.Position) <= radius);
}
