namespace Tavrel.Engine.Objects;

/// <summary>
/// One ability of a <see cref="SceneObject"/>. The steps below are called by the world; those that a class doesn't override cost nothing.
/// An exception in one of them is logged and ends that call alone.
/// </summary>
public abstract class Component : Destroyable
{
    private bool isEnabled = true, isCreated, isOn;

    /// <summary>Where it stands in the lists of the world, for each <see cref="LifecycleStep"/>.</summary>
    internal SlotList Slots;
    internal bool HasStarted, WaitsForStart, IsInWorld;

    public SceneObject Object { get; internal set; } = null!;
    public string Name => Object.Name;

    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    /// <summary>The component's own switch, apart from the object's.</summary>
    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value || IsDestroyed) return;
            isEnabled = value;
            if (value && Object.IsActive && isCreated) TurnOn();
            else if (!value) Rest();
        }
    }

    /// <summary>On by itself, and so is its object with all above it.</summary>
    public bool IsActive => isEnabled && !IsDestroyed && Object.IsActive;

    // ---- Steps of its life, in this order ----

    /// <summary>Once, when its object is first on. All objects of its scene exist by then.</summary>
    protected internal virtual void Created() { }
    protected internal virtual void SwitchedOn() { }

    /// <summary>Once, before its first frame; whoever made it has set it up by then.</summary>
    protected internal virtual void Started() { }
    protected internal virtual void PhysicsStep() { }
    protected internal virtual void Frame() { }

    /// <summary>After the frame steps, routines and clips of all.</summary>
    protected internal virtual void LateFrame() { }
    protected internal virtual void SwitchedOff() { }
    protected internal virtual void Destroyed() { }

    /// <summary>The game was put aside (true) or taken up again. Also comes before <see cref="Quitting"/>.</summary>
    protected internal virtual void Paused(bool isPaused) { }
    protected internal virtual void Quitting() { }

    // ---- Contacts, of the colliders on its object; one of the two is a volume ----

    /// <summary>Another body has come into a volume of this object, or one of the two was switched on while they overlap.</summary>
    protected internal virtual void VolumeEntered(Collider other) { }

    /// <summary>In each physics step from the second on.</summary>
    protected internal virtual void VolumeStayed(Collider other) { }

    /// <summary>That body has left, or was switched off. Not called when it is destroyed.</summary>
    protected internal virtual void VolumeLeft(Collider other) { }

    // ---- Time ----

    /// <summary>Runs until its first wait at once. Ends when the object is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => World.Routines.Start(this, steps);

    public void StopRoutines() => World.Routines.End(this);

    /// <summary>A call after some game time, also while the object is switched off; only destroying it cancels the call.</summary>
    public DelayedCall After(float seconds, Action action) => World.Calls.Add(this, seconds, action);

    /// <summary>Does something again and again, so many seconds apart.</summary>
    public DelayedCall Every(float seconds, Action action, float first = -1) => World.Calls.Add(this, first < 0 ? seconds : first, action, seconds);

    /// <summary>Takes this component alone from its object.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Rest();
        World.Routines.End(this);
        World.Free(this);
        Object.Drop(this);
    }

    public override string ToString() => $"{Object?.Name}.{GetType().Name}";

    // ---- For the world ----

    internal void Wake()
    {
        if (IsDestroyed) return;
        if (!isCreated)
        {
            isCreated = true;
            World.Guard(this, LifecycleStep.Created);
        }
        if (isEnabled && !IsDestroyed && Object.IsActive) TurnOn();
    }

    internal void Rest()
    {
        if (!isOn) return;
        isOn = false;
        World.Unlist(this);
        World.Guard(this, LifecycleStep.SwitchedOff);
    }

    internal void End()
    {
        Rest();
        if (isCreated) World.Guard(this, LifecycleStep.Destroyed);
    }

    private void TurnOn()
    {
        if (isOn) return;
        isOn = true;
        World.List(this);
        World.Guard(this, LifecycleStep.SwitchedOn);
    }

    internal bool IsOn => isOn;

    /// <summary>Makes a bitwise copy one that has not lived yet.</summary>
    internal Component Twin()
    {
        var twin = (Component)MemberwiseClone();
        twin.isCreated = twin.isOn = twin.HasStarted = twin.WaitsForStart = twin.IsInWorld = false;
        twin.IsDestroyed = false;
        twin.Slots = new();
        return twin;
    }
}
