using System.Runtime.CompilerServices;

namespace Tavrel.Engine.Objects;

/// <summary>
/// What can be destroyed while others still refer to it. From then on it equals <c>null</c>, wherever the reference is kept.
/// <c>?.</c>, <c>??</c> and <c>is null</c> don't know of that: put <see cref="DestroyableExtensions.OrNone"/> before them.
/// </summary>
public abstract class Destroyable
{
    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(Destroyable? one, Destroyable? other) =>
        ReferenceEquals(one, other) || (one is null || one.IsDestroyed) && (other is null || other.IsDestroyed);

    public static bool operator !=(Destroyable? one, Destroyable? other) => !(one == other);

    /// <summary>Identity, so that a destroyed object can still be found in a set and taken out.</summary>
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}

public static class DestroyableExtensions
{
    /// <summary>The object itself, or a true <c>null</c> once it is destroyed.</summary>
    public static T? OrNone<T>(this T? living) where T : Destroyable => living is { IsDestroyed: false } ? living : null;
}
