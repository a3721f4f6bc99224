/*
 * Maps event names to parameterless callbacks, kept in one component that the static methods
 * share. StartListening makes the list for a new name, and TriggerEvent calls whatever is in it.
 * While no component can be found, a subscription is dropped and a trigger does nothing.
 */
namespace Tavrel.Game.Core;

/// <summary>Events with a name and nothing else. They live on the object of the game state, so they outlast every scene.</summary>
public sealed class EventManager : Component
{
    private static readonly InstanceHolder<EventManager> eventManager = new();

    private readonly Dictionary<string, Callbacks<Action>> eventDictionary = [];

    public static EventManager? instance
    {
        get
        {
            // The object of GameManager comes first because its Created adds this component there.
            eventManager.Value ??= GameManager.Instance?.Object.Get<EventManager>() ?? World.Find<EventManager>();
            if (eventManager.Value == null) Log.Info("There needs to be one active EventManager on an object of the scene.");
            return eventManager.Value;
        }
    }

    public static void StartListening(string eventName, Action listener)
    {
        if (instance is not { } bus) return;
        if (!bus.eventDictionary.TryGetValue(eventName, out var listeners)) bus.eventDictionary[eventName] = listeners = new();
        listeners.Add(listener);
    }

    public static void StopListening(string eventName, Action listener)
    {
        // Reads the holder directly, so that unsubscribing neither searches for a component nor
        // logs a missing one.
        if (eventManager.Value is { } bus && bus.eventDictionary.TryGetValue(eventName, out var listeners)) listeners.Remove(listener);
    }

    public static void TriggerEvent(string eventName)
    {
        if (instance is { } bus && bus.eventDictionary.TryGetValue(eventName, out var listeners)) listeners.Call(listener => listener(), eventName);
    }

    protected override void Started()
    {
        // Without the claim the whole object goes, unless it also carries GameManager.
        if (!eventManager.Claim(this) && Object.Get<GameManager>() == null) Object.Destroy();
    }
}
