using Character;

namespace AIBehaviour;

/// <summary>
/// What a scene character does by himself: named states with actions for each frame, and decisions that lead from one to another. Each character
/// runs a copy of his own; states, actions and decisions are shared, and remember nothing.
/// </summary>
public sealed class Behaviour
{
    /// <summary>The character has changed to another state, or to none.</summary>
    public event System.Action? OnStateChanged;

    public string startStateName = "";
    public IReadOnlyList<DynamicState> BehaviourStates = [];

    /// <summary>Cleared for the length of an attack.</summary>
    public bool AllowStateTransition = true;

    public Behaviour() { }

    public Behaviour(Behaviour from) => (startStateName, BehaviourStates) = (from.startStateName, from.BehaviourStates);

    public DynamicState? currentState { get; private set; }
    public AICharacterController CharacterController { get; private set; } = null!;

    public void Initialize(AICharacterController character)
    {
        CharacterController = character;
        Enter(startStateName);
    }

    /// <summary>One step. Of several changes in it the last one holds.</summary>
    public void ExecuteBehaviour()
    {
        if (currentState is not { } state) return;
        foreach (var action in state.Actions) action.Execute(this);
        if (!AllowStateTransition) return;
        foreach (var way in state.Transitions) TransitionToState(way.Decision.Decide(this) ? way.trueStateName : way.falseStateName);
    }

    /// <summary>Nothing happens without a name, nor to the state that he is in.</summary>
    public void TransitionToState(string name)
    {
        if (name.Length == 0 || name == currentState?.stateName) return;
        Enter(name);
        OnStateChanged?.Invoke();
    }

    private void Enter(string name)
    {
        currentState = BehaviourStates.FirstOrDefault(state => state.stateName == name);
        foreach (var action in currentState?.Actions ?? []) action.Initialize(this);
    }
}

public sealed record DynamicState(string stateName, Action[] Actions, params Transition[] Transitions);

/// <param name="trueStateName">Where it leads if the decision holds; empty to stay.</param>
public sealed record Transition(Decision Decision, string trueStateName, string falseStateName = "");

/// <summary>Something to do in every frame of a state.</summary>
public abstract class Action
{
    /// <summary>The state begins.</summary>
    public virtual void Initialize(Behaviour behaviour) { }

    public abstract void Execute(Behaviour behaviour);
}

public abstract class Decision
{
    public abstract bool Decide(Behaviour behaviour);
}
