namespace Kestrin.General;

/// <summary>A manager of which the game has one, found when it is first needed, and found anew after it was destroyed.</summary>
public abstract class ManagerBase<T> : Component where T : ManagerBase<T>
{
    private static T? known;

    public static T? instance => known.OrNone() ?? (known = World.Find<T>());
}
