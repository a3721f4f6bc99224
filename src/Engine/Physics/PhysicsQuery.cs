namespace Tavrel.Engine.Physics;

/// <summary>Where a ray ends.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Questions about what is where.</summary>
public static class PhysicsQuery
{
    /// <summary>Objects of this layer are met only by those who name it.</summary>
    public const int HiddenLayer = 2;

    /// <summary>Layers are chosen by a mask with one bit for each.</summary>
    public const uint AllLayers = uint.MaxValue;

    /// <summary>All but the hidden layer.</summary>
    public const uint Visible = ~(1u << HiddenLayer);

    private static PhysicsSystem System => World.System<PhysicsSystem>();

    /// <summary>The first collider on the way. One in which the ray starts doesn't count.</summary>
    /// <param name="volumesToo">Volumes, and with them living characters, are looked through otherwise.</param>
    public static bool Ray(Vector3 from, Vector3 direction, float length, out RayHit hit, uint layers = Visible, bool volumesToo = false)
    {
        hit = default;
        return length > 0 && direction != default && System.Contacts.Ray(from, direction, length, layers, volumesToo, out hit);
    }

    /// <summary>Whether nothing solid stands between two places.</summary>
    public static bool IsClear(Vector3 from, Vector3 to, uint layers = Visible) =>
        !Ray(from, to - from, Vector3.Distance(from, to), out _, layers);

    /// <summary>Adds all colliders that a sphere touches.</summary>
    public static void Overlap(Vector3 centre, float radius, List<Collider> found, uint layers = AllLayers, bool volumesToo = true) =>
        System.Contacts.Overlap(ColliderShape.Sphere(radius), centre, layers, volumesToo, found);
}
