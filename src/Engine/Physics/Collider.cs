namespace Tavrel.Engine.Physics;

/// <summary>
/// The shape with which an object is touched and seen. A solid stops rays and carries what falls; a volume only notices who is in it:
/// see <see cref="Component.VolumeEntered"/>. Living characters are volumes too, or they would stop each shot at them.
/// </summary>
public sealed class Collider : Component
{
    private ColliderShape form = ColliderShape.Box(Vector3.One);
    private Vector3 centre;
    private bool isVolume;

    /// <summary>The collider's presence in space while it is switched on.</summary>
    internal ColliderProxy? ColliderProxy;

    /// <summary>May be changed at any time, like all that follows.</summary>
    public ColliderShape Form
    {
        get => form;
        set
        {
            form = value;
            Renew();
        }
    }

    /// <summary>Makes it a box.</summary>
    public Vector3 Size
    {
        get => form.Extent;
        set => Form = ColliderShape.Box(value);
    }

    /// <summary>Makes it a sphere, or keeps it a capsule.</summary>
    public float Radius
    {
        get => form.Radius;
        set => Form = form.Radius > 0 && form.Extent.Y > 2 * form.Radius ? ColliderShape.Capsule(value, form.Extent.Y) : ColliderShape.Sphere(value);
    }

    /// <summary>Makes it a capsule, from end to end.</summary>
    public float Height
    {
        get => form.Extent.Y;
        set => Form = ColliderShape.Capsule(form.Radius > 0 ? form.Radius : 0.4f, value);
    }

    /// <summary>The middle of its shape, seen from its object.</summary>
    public Vector3 Centre
    {
        get => centre;
        set
        {
            centre = value;
            Renew();
        }
    }

    public bool IsVolume
    {
        get => isVolume;
        set
        {
            if (isVolume == value) return;
            isVolume = value;
            Renew();
        }
    }

    /// <summary>How far outside the box round its shape a place lies, along each axis of its object. Negative where it is within.</summary>
    public Vector3 Outside(Vector3 place) => Vector3.Abs(Object.ToLocal(place) - centre) - form.Extent / 2;

    protected internal override void Created() => ColliderProxy = null; // even if it is a copy of one that has it

    protected internal override void SwitchedOn() => World.System<PhysicsSystem>().Add(this);

    protected internal override void SwitchedOff() => World.System<PhysicsSystem>().Remove(this);

    /// <summary>Takes its place anew, with all that has changed. Whoever touched it before touches it still.</summary>
    internal void Renew()
    {
        if (ColliderProxy is not { } last) return;
        var system = World.System<PhysicsSystem>();
        system.Remove(this);
        system.Add(this, last.Number);
    }
}
