/*
 * Keeps the place relative to the parent as the truth and works out the world values from it only
 * when they are read. A change to a local value runs PlaceChanged, which marks the object and all
 * below it as stale; reading Position, Rotation or Scale runs Settle, which asks the parent and so
 * settles those above first. The world setters turn their value into the parent's space and end in
 * the local setters. Below a stale object all others are stale too, and PlaceChanged relies on
 * that.
 */
namespace Tavrel.Engine.Objects;

/// <summary>Where it is. Left-handed: x right, y up, z ahead; angles in degrees, turning clockwise seen from above.</summary>
public sealed partial class SceneObject
{
    private Vector3 localPosition, localScale = Vector3.One;
    private Quaternion localRotation = Quaternion.Identity;
    /// <summary>
    /// The world values as last worked out. While isStale is true they are out of date, so read
    /// them through the properties.
    /// </summary>
    private Vector3 position, scale = Vector3.One;
    private Quaternion rotation = Quaternion.Identity;
    private bool isStale;

    /// <summary>Grows whenever it has moved, turned or grown, by itself or with its parent.</summary>
    public int Moves { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            PlaceChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            PlaceChanged();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            PlaceChanged();
        }
    }

    public Vector3 Position
    {
        get { Settle(); return position; }
        // Undoes the parent's ToWorld. With an unturned parent at (10, 0, 0) of scale 2, the value
        // (14, 0, 0) becomes the local (2, 0, 0).
        set => LocalPosition = Parent is null ? value
            : Vector3.Transform(value - Parent.Position, Quaternion.Conjugate(Parent.Rotation)) / Parent.Scale;
    }

    public Quaternion Rotation
    {
        get { Settle(); return rotation; }
        // For a unit quaternion the conjugate is the inverse, so the parent's rotation times this
        // result gives the value back.
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value);
    }

    public Vector3 Scale
    {
        get { Settle(); return scale; }
        set => LocalScale = Parent is null ? value : value / Parent.Scale;
    }

    /// <summary>Pitch, yaw and roll in degrees, from 0 to 360.</summary>
    public Vector3 Angles
    {
        get => Euler.Angles(Rotation);
        set => Rotation = Euler.Of(value);
    }

    public Vector3 LocalAngles
    {
        get => Euler.Angles(localRotation);
        set => LocalRotation = Euler.Of(value);
    }

    /// <summary>The direction in which it looks, in degrees clockwise from the north (+z).</summary>
    public float Yaw
    {
        get => Euler.Yaw(Forward);
        set => Rotation = Euler.Of(value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>From its own space to the world.</summary>
    public Matrix4x4 Matrix => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    /// <summary>A point of its own space, in the world.</summary>
    public Vector3 ToWorld(Vector3 point) => Position + Vector3.Transform(point * Scale, Rotation);

    public Vector3 ToLocal(Vector3 point) => Vector3.Transform(point - Position, Quaternion.Conjugate(Rotation)) / Scale;

    public void LookAt(Vector3 target)
    {
        // Closer than 0.00001 there is no usable direction, so it keeps its rotation.
        if (Vector3.DistanceSquared(target, Position) > 1e-10f) Rotation = Euler.Towards(target - Position);
    }

    private void PlaceChanged()
    {
        // Those below are stale already, so the walk can stop here. Several changes between two
        // reads therefore raise Moves only once.
        if (isStale) return;
        isStale = true;
        Moves++;
        foreach (var child in children ?? none) child.PlaceChanged();
    }

    private void Settle()
    {
        if (!isStale) return;
        isStale = false;
        if (Parent is null)
        {
            position = localPosition;
            rotation = localRotation;
            scale = localScale;
        }
        else
        {
            // The right-hand rotation acts first: its own, then the parent's.
            rotation = Parent.Rotation * localRotation;
            scale = Parent.Scale * localScale;
            position = Parent.ToWorld(localPosition);
        }
    }
}
