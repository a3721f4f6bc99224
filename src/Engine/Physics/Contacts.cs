using Jitter2.Collision;

namespace Tavrel.Engine.Physics;

/// <summary>
/// Who touches whom, and what a ray meets. It uses the search tree and the exact tests of Jitter2, but not its world: there, bodies
/// that nothing pushes are not tested against each other, and sleeping ones are not tested at all.
/// </summary>
internal sealed class Contacts
{
    private enum Touch { Enter, Stay, Leave }

    private readonly DynamicTree tree;
    private readonly List<ColliderProxy> all = [];
    private readonly Dictionary<(int, int), (int Round, ColliderProxy One, ColliderProxy Other)> touches = [];
    private readonly List<(ColliderProxy One, ColliderProxy Other, Touch Touch)> news = [];
    private readonly List<IDynamicTreeProxy> near = [];
    private readonly DynamicTree.RayCastFilterPre isWanted;
    private readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> test;
    private uint rayLayers;
    private bool rayMeetsVolumes;
    private int round;

    public Contacts()
    {
        tree = new DynamicTree((a, b) => Matters((ColliderProxy)a, (ColliderProxy)b));
        isWanted = proxy => IsWanted((ColliderProxy)proxy, rayLayers, rayMeetsVolumes);
        test = (a, b) => Test((ColliderProxy)a, (ColliderProxy)b);
    }

    public void Add(ColliderProxy presence)
    {
        presence.Follow();
        all.Add(presence);
        // Volumes must be active even when they rest: the tree forgets pairs of two inactive ones after a while.
        tree.AddProxy(presence, presence.IsVolume || presence.Body is not null);
    }

    public void Remove(ColliderProxy presence)
    {
        all.Remove(presence);
        tree.RemoveProxy(presence);
    }

    /// <summary>Brings everybody to where their objects are by now.</summary>
    public void Follow()
    {
        foreach (var presence in all)
            if (presence.Follow()) tree.Update(presence);
    }

    /// <summary>Finds out who touches whom, and then tells them. Who is told may move and switch anybody.</summary>
    public void Update()
    {
        Follow();
        round++;
        news.Clear();
        tree.Update(false, 0);
        tree.EnumerateOverlaps(test);
        foreach (var (last, one, other) in touches.Values)
            if (last != round) news.Add((one, other, Touch.Leave));
        foreach (var (one, other, touch) in news)
        {
            // An earlier listener may have taken one of the two away.
            bool isOver = touch == Touch.Leave || !IsThere(one) || !IsThere(other);
            if (isOver) touches.Remove((one.Number, other.Number));
            if (isOver && touch == Touch.Enter) continue;
            Tell(one, other.Collider, isOver ? Touch.Leave : touch);
            Tell(other, one.Collider, isOver ? Touch.Leave : touch);
        }
    }

    public bool Ray(Vector3 from, Vector3 way, float length, uint layers, bool volumesToo, out RayHit hit)
    {
        Follow();
        rayLayers = layers;
        rayMeetsVolumes = volumesToo;
        way = Vector3.Normalize(way);
        bool isHit = tree.RayCast(from.ToJitter(), way.ToJitter(), length, isWanted, null, out var proxy, out var normal, out float distance);
        hit = isHit ? new RayHit(((ColliderProxy)proxy!).Collider, from + way * distance, normal.ToVector(), distance) : default;
        return isHit;
    }

    public void Overlap(ColliderShape form, Vector3 place, uint layers, bool volumesToo, List<Collider> found)
    {
        Follow();
        near.Clear();
        var centre = place.ToJitter();
        var half = (form.Extent / 2).ToJitter();
        tree.Query(near, new Jitter2.LinearMath.JBoundingBox(centre - half, centre + half));
        foreach (ColliderProxy presence in near)
            if (IsWanted(presence, layers, volumesToo) && presence.Touches(form, centre)) found.Add(presence.Collider);
    }

    private static bool IsWanted(ColliderProxy presence, uint layers, bool volumesToo) =>
        (layers >> presence.Layer & 1) != 0 && (volumesToo || !presence.IsVolume);

    private static bool IsThere(ColliderProxy presence) => presence.Collider.ColliderProxy?.Number == presence.Number;

    private void Test(ColliderProxy one, ColliderProxy other)
    {
        if (!one.Touches(other)) return;
        if (one.Number > other.Number) (one, other) = (other, one);
        var pair = (one.Number, other.Number);
        news.Add((one, other, touches.ContainsKey(pair) ? Touch.Stay : Touch.Enter));
        touches[pair] = (round, one, other);
    }

    /// <summary>Volumes notice each other. A solid they notice when one of the two is loose: otherwise each volume would report the ground.</summary>
    private static bool Matters(ColliderProxy a, ColliderProxy b)
    {
        if (a.IsRelatedTo(b) || !a.IsVolume && !b.IsVolume) return false;
        return a.IsVolume && b.IsVolume || (a.Body ?? b.Body) is not null;
    }

    /// <summary>Tells the components of its object, and those of the loose body that it is a part of.</summary>
    private static void Tell(ColliderProxy presence, Collider other, Touch touch)
    {
        if (other.IsDestroyed) return;
        var thing = presence.Collider.Object;
        Tell(thing, other, touch);
        if (presence.Body is { } body && !ReferenceEquals(body.Object, thing)) Tell(body.Object, other, touch);
    }

    private static void Tell(SceneObject thing, Collider other, Touch touch)
    {
        for (int i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (!component.IsActive) continue;
            try
            {
                if (touch == Touch.Enter) component.VolumeEntered(other);
                else if (touch == Touch.Stay) component.VolumeStayed(other);
                else component.VolumeLeft(other);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{component}, a contact with {other.Name}");
            }
        }
    }
}
