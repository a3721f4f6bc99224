/*
 * Finds or makes the one T on first access to Instance and returns the remembered one afterwards.
 * Quitting or destruction sets a flag that makes Instance null, so callers must be ready for null.
 */
namespace Tavrel.Game.Core;

/// <summary>A component that makes itself when it is first asked for, and never again once it is gone.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    private static readonly Lock m_Lock = new();
    private static readonly PerRun<T?> m_Instance = new(() => null);
    private static readonly PerRun<bool> m_ShuttingDown = new(() => false);

    public static T? Instance
    {
        get
        {
            if (m_ShuttingDown.Value)
            {
                Log.Warn($"[Singleton] Instance '{typeof(T)}' already destroyed. Returning null.");
                return null;
            }

            lock (m_Lock)
            {
                // Switched-off components count too, so one already in the world is used before
                // another is made.
                if (m_Instance.Value == null) m_Instance.Value = World.Find<T>(inactiveToo: true) ?? Make();
                return m_Instance.Value;
            }
        }
    }

    /// <summary>
    /// A subclass that overrides this or Destroyed must call the base, or the flag stays unset.
    /// </summary>
    protected override void Quitting() => m_ShuttingDown.Value = true;

    protected override void Destroyed() => m_ShuttingDown.Value = true;

    private static T Make()
    {
        var made = new SceneObject($"{typeof(T)} (Singleton)").Add<T>();
        Scenes.Keep(made.Object);
        return made;
    }
}
