/*
 * Keeps two separate lists of limits, one for the interface's input and one for the hero's
 * controls; in each the latest entry that isn't null decides. Whoever takes the input adds an
 * object and later removes the same one, which lets an earlier entry decide again. The interface's
 * list also hands its deciding object to InterfaceSystem, while the player's only answers through
 * CanReceivePlayerInput and its event.
 */
namespace Kestrin.General;

/// <summary>Which window or object has the player's interface input, and which the hero's controls, to itself. The last one decides.</summary>
public static class InputManager
{
    private static readonly PerRun<InputLimit> ui = new(() => new(last => InterfaceSystem.Current.Only = last));
    private static readonly PerRun<InputLimit> player = new(() => new(_ => { }));

    public static IReadOnlyList<SceneObject> limitUIInputTo => ui.Value.Objects;
    public static IReadOnlyList<SceneObject> limitPlayerInputTo => player.Value.Objects;

    /// <summary>Whether there is a limit now.</summary>
    public static event Action<bool> OnUIInputLimitChanged
    {
        add => ui.Value.Changed.Add(value);
        remove => ui.Value.Changed.Remove(value);
    }

    /// <inheritdoc cref="OnUIInputLimitChanged"/>
    public static event Action<bool> OnPlayerInputChanged
    {
        add => player.Value.Changed.Add(value);
        remove => player.Value.Changed.Remove(value);
    }

    public static void LimitUIInputTo(SceneObject living) => ui.Value.Add(living);
    public static void RemoveUILimitInput(SceneObject living) => ui.Value.Remove(living);
    public static bool CanReceiveUIInput(SceneObject? living) => ui.Value.Allows(living);

    public static void LimitPlayerInputTo(SceneObject living) => player.Value.Add(living);
    public static void RemovePlayerLimitInput(SceneObject living) => player.Value.Remove(living);
    public static bool CanReceivePlayerInput(SceneObject? living) => player.Value.Allows(living);

    private sealed class InputLimit(Action<SceneObject?> apply)
    {
        public List<SceneObject> Objects { get; } = [];
        public Callbacks<Action<bool>> Changed { get; } = new();

        /// <summary>
        /// Entries equal to null are passed over here but stay in the list, so Objects.Count
        /// doesn't tell whether there is a limit.
        /// </summary>
        private SceneObject? Last => Objects.FindLast(living => living != null);

        public void Add(SceneObject living)
        {
            // Nothing is checked for duplicates: an object added twice must be removed twice
            // before its limit ends.
            Objects.Add(living);
            apply(Last);
            Tell(true);
        }

        public void Remove(SceneObject living)
        {
            // Must be read before the removal, to compare with what decides afterwards. Removing
            // an object that isn't listed calls no listener, and false is told only once nothing
            // is left to decide.
            var last = Last;
            if (!Objects.Remove(living)) return;
            apply(Last);
            if (Last is not { } left) Tell(false);
            else if (left == last) Tell(true);
        }

        /// <summary>
        /// Null or an inactive object is refused even without a limit; with one, the object must
        /// also lie within the deciding entry.
        /// </summary>
        public bool Allows(SceneObject? living) => living != null && living.IsActive && (Last is not { } limit || living.IsWithin(limit));

        private void Tell(bool isLimited) => Changed.Call(listener => listener(isLimited), "The input's limit changed");
    }
}
