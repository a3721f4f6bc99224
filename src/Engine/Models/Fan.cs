namespace Tavrel.Engine.Models;

/// <summary>Draws a flat model in along rays from its middle, as ground that somebody sees ends at walls.</summary>
/// <param name="halfAngle">To both sides of its Z, in degrees.</param>
public sealed class Fan(float halfAngle, int rays)
{
    private const float WorthShowing = 0.005f;

    private readonly float[] reach = [.. Enumerable.Repeat(1f, rays)];

    public int Rays => reach.Length;

    /// <summary>Goes up with each change.</summary>
    public int Version { get; private set; }

    /// <summary>How far it reaches along each ray, from left to right: 1 is as far as the model.</summary>
    public float this[int ray]
    {
        get => reach[ray];
        set
        {
            if (MathF.Abs(reach[ray] - value) < WorthShowing) return;
            reach[ray] = value;
            Version++;
        }
    }

    /// <summary>Degrees to the right of its Z.</summary>
    public float AngleOf(int ray) => halfAngle * (2f * ray / (Rays - 1) - 1);

    /// <summary>Where a corner of the model goes.</summary>
    public Vector3 Place(Vector3 corner)
    {
        float along = (MathF.Atan2(corner.X, corner.Z) / Euler.Degree / halfAngle + 1) / 2 * (Rays - 1);
        int left = Math.Clamp((int)along, 0, Rays - 2);
        return corner * float.Lerp(reach[left], reach[left + 1], Math.Clamp(along - left, 0, 1));
    }
}
