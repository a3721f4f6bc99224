namespace Tavrel.Engine.Objects;

/// <summary>
/// The running game: everything that lives, and the frame that moves it. There is one in a process;
/// <see cref="Begin"/> starts it anew, so that a test finds nothing of the one before.
/// </summary>
public static partial class World
{
    public const float LongestFrame = 0.1f;

    private static readonly StepList physicsSteps = new(LifecycleStep.PhysicsStep), frames = new(LifecycleStep.Frame), lateFrames =
        new(LifecycleStep.LateFrame);
    private static readonly List<WorldSystem> systems = [];
    private static readonly List<Component> newcomers = [];
    private static double physicsLeft;

    internal static RoutineList Routines { get; } = new();
    internal static DelayedCalls Calls { get; } = new();

    /// <summary>Counts the games begun in this process; see <see cref="PerRun{T}"/>.</summary>
    public static int Run { get; private set; } = 1;

    /// <summary>Switched off while a scene steps its physics by hand.</summary>
    public static bool StepsPhysicsItself { get; set; } = true;

    /// <summary>How much of the way from the last physics step to the next has passed, for movements that are to look smooth.</summary>
    public static float BetweenSteps => StepsPhysicsItself ? (float)(physicsLeft / GameTime.PhysicsDelta) : 1;

    /// <summary>Ends whatever is running without a word to it, and starts with an empty world.</summary>
    public static void Begin(int seed = 0)
    {
        foreach (var system in systems) system.End();
        foreach (var component in everybody) component.IsDestroyed = true;
        foreach (var living in objects)
        {
            living.IsDestroyed = true;
            living.ForgetParts();
        }
        systems.Clear();
        newcomers.Clear();
        physicsSteps.Clear();
        frames.Clear();
        lateFrames.Clear();
        Routines.Clear();
        Calls.Clear();
        ForgetAll();
        Run++;
        StepsPhysicsItself = true;
        physicsLeft = 0;
        GameTime.Begin();
        Chance.Begin(seed == 0 ? Environment.TickCount : seed);
        Controls.Begin();
        Scenes.Begin();
        Catalogue.ForgetTemplates();
        StaticState.ForgetEnded();
    }

    /// <summary>The one system of its kind, made when it is first asked for.</summary>
    public static T System<T>() where T : WorldSystem, new()
    {
        foreach (var known in systems) if (known is T found) return found;
        var system = new T();
        systems.Add(system);
        system.Begin();
        return system;
    }

    /// <summary>One frame: physics, frame steps, routines, clips, late steps, the frame's end.</summary>
    public static void Advance(float seconds)
    {
        GameTime.Advance(seconds);
        Controls.NextFrame();
        Scenes.GoOn();
        Start();
        if (StepsPhysicsItself)
            for (physicsLeft += GameTime.Delta; physicsLeft >= GameTime.PhysicsDelta; physicsLeft -= GameTime.PhysicsDelta)
                StepPhysics(GameTime.PhysicsDelta);
        for (int i = 0; i < systems.Count; i++) Guard(systems[i], static system => system.BeforeFrames());
        Start();
        frames.Run();
        Calls.Run();
        Routines.Run(WaitKind.Frame);
        for (int i = 0; i < systems.Count; i++) Guard(systems[i], static system => system.Clips());
        lateFrames.Run();
        for (int i = 0; i < systems.Count; i++) Guard(systems[i], static system => system.EndOfFrame());
        Routines.Run(WaitKind.EndOfFrame);
    }

    /// <summary>Steps of components, then bodies and contacts.</summary>
    public static void StepPhysics(float seconds)
    {
        physicsSteps.Run();
        for (int i = 0; i < systems.Count; i++) Guard(systems[i], seconds, static (system, time) => system.PhysicsStep(time));
        Routines.Run(WaitKind.PhysicsStep);
    }

    /// <summary>Everybody hears it, in the order of creation, who is switched on. What they store then reaches the disk.</summary>
    public static void Pause(bool isPaused)
    {
        TellAll(component => component.Paused(isPaused));
        Preferences.Flush();
    }

    /// <summary>The ordinary end: paused first, then quitting, while everything is still switched on.</summary>
    public static void Quit()
    {
        Pause(true);
        TellAll(component => component.Quitting());
        Preferences.Flush();
    }

    private static void TellAll(Action<Component> word)
    {
        foreach (var component in everybody.ToArray())
        {
            if (component.IsDestroyed || !component.IsOn) continue;
            try
            {
                word(component);
            }
            catch (Exception error)
            {
                Log.Error(error, component.ToString());
            }
        }
    }

    private static void Start()
    {
        while (newcomers.Count > 0)
        {
            Component[] starting = [.. newcomers];
            newcomers.Clear();
            foreach (var component in starting)
            {
                component.WaitsForStart = false;
                if (component.HasStarted || !component.IsOn || component.IsDestroyed) continue;
                component.HasStarted = true;
                Guard(component, LifecycleStep.Started);
                if (component.IsOn && !component.IsDestroyed) ListSteps(component);
            }
        }
    }

    internal static void List(Component component)
    {
        if (component.HasStarted) ListSteps(component);
        else if (!component.WaitsForStart)
        {
            component.WaitsForStart = true;
            newcomers.Add(component);
        }
    }

    internal static void Unlist(Component component)
    {
        physicsSteps.Remove(component);
        frames.Remove(component);
        lateFrames.Remove(component);
    }

    private static void ListSteps(Component component)
    {
        if (component.Takes(LifecycleStep.PhysicsStep)) physicsSteps.Add(component);
        if (component.Takes(LifecycleStep.Frame)) frames.Add(component);
        if (component.Takes(LifecycleStep.LateFrame)) lateFrames.Add(component);
    }

    /// <summary>Runs a step of a component. An exception is logged and ends that step alone.</summary>
    internal static void Guard(Component component, LifecycleStep step)
    {
        try
        {
            switch (step)
            {
                case LifecycleStep.Created: component.Created(); break;
                case LifecycleStep.SwitchedOn: component.SwitchedOn(); break;
                case LifecycleStep.Started: component.Started(); break;
                case LifecycleStep.PhysicsStep: component.PhysicsStep(); break;
                case LifecycleStep.Frame: component.Frame(); break;
                case LifecycleStep.LateFrame: component.LateFrame(); break;
                case LifecycleStep.SwitchedOff: component.SwitchedOff(); break;
                case LifecycleStep.Destroyed: component.Destroyed(); break;
            }
        }
        catch (Exception error)
        {
            Log.Error(error, $"{component}, {step}");
        }
    }

    private static void Guard(WorldSystem system, Action<WorldSystem> work) => Guard(system, work, static (it, does) => does(it));

    private static void Guard<T>(WorldSystem system, T given, Action<WorldSystem, T> work)
    {
        try
        {
            work(system, given);
        }
        catch (Exception error)
        {
            Log.Error(error, system.GetType().Name);
        }
    }
}
