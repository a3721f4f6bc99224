/*
 * Turns a state machine and its chain of upper layers into arrays that can be run without looking
 * up names. All layers share one table of names, so a value or trigger has the same number in each
 * of them. The constructor first settles start values, then gathers triggers, and only then builds
 * the layers, whose ways need both. While playing, a layer asks the ways of its current state in
 * turn, and Take decides against the array of values.
 */
namespace Tavrel.Engine.Animation;

/// <summary>A state machine and all that is laid over it, made ready to be played: names have become numbers.</summary>
internal sealed class CompiledStateMachine
{
    private readonly Dictionary<string, int> names = [];
    private readonly List<float> starts = [];

    public List<Layer> Layers { get; } = [];
    /// <summary>
    /// A view into the list itself, which holds because names are added only during construction.
    /// </summary>
    public ReadOnlySpan<float> Starts => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(starts);

    public CompiledStateMachine(StateMachine machine)
    {
        for (var layer = machine; layer != null; layer = layer.UpperLayer)
        {
            // Assigning after Know lets a declared value win over the 1 that a lower layer's
            // SpeedBy may have given the same name.
            foreach (var (name, value) in layer.Values) starts[Know(name)] = value;
            // Starts at 1, so that a speed nobody sets leaves the clip at its normal pace. This
            // must come before the ways are built, since they would enter the name with 0.
            foreach (var state in layer.States) if (state.SpeedBy != null) Know(state.SpeedBy, 1);
        }
        var triggers = new HashSet<string>();
        // Gathered from all layers first, because a trigger listed in one layer is a trigger in
        // the others too.
        for (var layer = machine; layer != null; layer = layer.UpperLayer) triggers.UnionWith(layer.Triggers);
        foreach (var name in triggers) Know(name);
        for (var layer = machine; layer != null; layer = layer.UpperLayer) Layers.Add(new(this, layer, triggers));
    }

    /// <returns>-1 for a name that no part of it uses.</returns>
    public int Find(string name) => names.GetValueOrDefault(name, -1);

    /// <summary>
    /// The value counts only when the name is new; a known name keeps its start.
    /// </summary>
    private int Know(string name, float value = 0)
    {
        if (names.TryGetValue(name, out int known)) return known;
        starts.Add(value);
        return names[name] = starts.Count - 1;
    }

    internal sealed class Layer
    {
        public StateMachine Machine { get; }

        /// <summary>The ways out of each state, those that lead out of all states first.</summary>
        public Way[][] Ways { get; }

        /// <summary>Which value each state's speed follows, or -1.</summary>
        public int[] Speeds { get; }

        public Layer(CompiledStateMachine plan, StateMachine machine, HashSet<string> triggers)
        {
            Machine = machine;
            Speeds = [.. machine.States.Select(state => state.SpeedBy is { } name ? plan.Know(name) : -1)];
            var all = machine.Transitions.Select(t => (t.From, Way: new Way(plan, machine, t, triggers))).ToList();
            // The order is a priority, as the first open way is taken; within both groups the
            // machine's own order stays.
            Ways = [.. machine.States.Select(state => (Way[])
                [.. all.Where(t => t.From == "*").Concat(all.Where(t => t.From == state.Name)).Select(t => t.Way)])];
            // When nothing is found, Find returns a default tuple whose From is null, which the
            // pattern turns down.
            if (all.Find(t => t.From != "*" && !machine.HasState(t.From)) is { From: { } lost })
                throw new ArgumentException($"A transition begins at {lost}, which is no state.");
        }
    }

    internal sealed class Way
    {
        private readonly List<(int Value, StateCondition Condition, bool IsTrigger)> conditions = [];
        private readonly bool atEnd;

        public int To { get; }
        public float Fade { get; }

        public Way(CompiledStateMachine plan, StateMachine machine, Transition transition, HashSet<string> triggers)
        {
            To = machine.IndexOf(transition.To);
            Fade = transition.Fade;
            if (To < 0) throw new ArgumentException($"A transition leads to {transition.To}, which is no state.");
            foreach (string part in StateCondition.PartsOf(transition.When))
                if (part == "end") atEnd = true;
                else
                {
                    var condition = StateCondition.Parse(part);
                    // The whole part is compared, so only a plain name uses up a trigger; "!Jump"
                    // merely tests it.
                    conditions.Add((plan.Know(condition.Name), condition, triggers.Contains(part)));
                }
        }

        /// <summary>Whether it is open; if so, its triggers are used up.</summary>
        public bool Take(int from, bool hasEnded, float[] values)
        {
            if (atEnd && !hasEnded) return false;
            bool triggered = false;
            // All conditions are checked before any trigger is cleared, so a way that stays shut
            // uses up nothing.
            foreach (var (value, condition, isTrigger) in conditions)
            {
                if (!condition.Holds(values[value])) return false;
                triggered |= isTrigger;
            }
            // A flag that stays set must not begin the same state again and again.
            if (To == from && !triggered && !atEnd) return false;
            foreach (var (value, _, isTrigger) in conditions) if (isTrigger) values[value] = 0;
            return true;
        }
    }
}
