using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tavrel.Engine.Objects;

/// <summary>The steps of a component's life that the world calls.</summary>
internal enum LifecycleStep { PhysicsStep, Frame, LateFrame, Created, SwitchedOn, Started, SwitchedOff, Destroyed, Quitting }

/// <summary>The place of a component in each of the lists that are walked every frame, plus one; 0 is none.</summary>
[InlineArray(3)]
internal struct SlotList
{
    private int first;
}

/// <summary>Which steps a class overrides, so that nobody else is called.</summary>
internal static class LifecycleSteps
{
    private static readonly Dictionary<Type, int> known = [];
    private static readonly LifecycleStep[] walked = [LifecycleStep.PhysicsStep, LifecycleStep.Frame, LifecycleStep.LateFrame];

    public static bool Takes(this Component component, LifecycleStep step)
    {
        if (!known.TryGetValue(component.GetType(), out int takes)) known[component.GetType()] = takes = Read(component.GetType());
        return (takes >> (int)step & 1) != 0;
    }

    private static int Read(Type type)
    {
        int takes = 0;
        foreach (var step in walked)
        {
            var method = type.GetMethod(step.ToString(), BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
            if (method!.GetBaseDefinition().DeclaringType == typeof(Component) && method.DeclaringType != typeof(Component)) takes |= 1 << (int)step;
        }
        return takes;
    }
}

/// <summary>The components that take a step each frame. A component may switch others on and off during its step.</summary>
internal sealed class StepList(LifecycleStep step)
{
    private Component?[] members = new Component?[64];
    private int count, holes;

    public void Add(Component component)
    {
        if (component.Slots[(int)step] != 0) return;
        if (count == members.Length) Array.Resize(ref members, count * 2);
        members[count++] = component;
        component.Slots[(int)step] = count;
    }

    public void Remove(Component component)
    {
        int slot = component.Slots[(int)step];
        if (slot == 0) return;
        members[slot - 1] = null;
        component.Slots[(int)step] = 0;
        holes++;
    }

    /// <summary>Newcomers wait for the next time.</summary>
    public void Run()
    {
        if (holes > 0) Close();
        int last = count;
        for (int i = 0; i < last; i++)
            if (members[i] is { } component) World.Guard(component, step);
    }

    public void Clear()
    {
        Array.Clear(members, 0, count);
        count = 0;
        holes = 0;
    }

    private void Close()
    {
        int to = 0;
        for (int i = 0; i < count; i++)
            if (members[i] is { } component)
            {
                members[to++] = component;
                component.Slots[(int)step] = to;
            }
        Array.Clear(members, to, count - to);
        count = to;
        holes = 0;
    }
}
