/*
 * Holds the one trigger in use as shared state, from which TriggerBase.isInUse is derived, and
 * tells listeners when it is replaced.
 */
namespace Kestrin.General;

/// <summary>Knows the one trigger that is in use.</summary>
public static class TriggerManager
{
    private static readonly PerRun<TriggerBase?> _currentActiveTrigger = new(() => null);
    private static readonly PerRun<Callbacks<Action<TriggerBase?, TriggerBase?>>> listeners = new(() => new());

    /// <summary>The old one and the new one.</summary>
    public static event Action<TriggerBase?, TriggerBase?> OnCurrentTriggerChanged
    {
        add => listeners.Value.Add(value);
        remove => listeners.Value.Remove(value);
    }

    public static TriggerBase? currentActiveTrigger
    {
        get => _currentActiveTrigger.Value.OrNone();
        set
        {
            var old = currentActiveTrigger;
            _currentActiveTrigger.Value = value;
            // The new value is already stored, so a listener that reads currentActiveTrigger finds
            // it; setting the same trigger again tells nobody.
            if (old != value) listeners.Value.Call(listener => listener(old, value), "The trigger in use changed");
        }
    }
}
