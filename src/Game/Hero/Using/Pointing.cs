using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>What lies under the pointer, along its way into the world.</summary>
internal readonly record struct Pointing((Vector3 From, Vector3 Way) Ray)
{
    /// <summary>Whatever is seen can be gone to and used.</summary>
    public const float InSight = 22;

    /// <summary>Whatever stands so near to the mouth of a door, and is no floor, belongs to it. A wider mouth is a road.</summary>
    private const float Frame = 1.2f, ThickestFloor = 0.1f, WidestDoor = 3.2f;

    private const float Slack = 0.8f, MiddleOfAThing = 0.6f, MiddleOfABody = 1, HalfABody = 0.5f, BesideABody = 0.3f;

    /// <param name="beside">So much farther from him still counts.</param>
    public bool IsOn(BaseCharacterController somebody, float beside = 0) => Away(somebody) < Slack + beside;

    /// <summary>How far from the nearest part of somebody, also when he lies.</summary>
    public float Away(BaseCharacterController somebody)
    {
        const float LargestBody = 3;
        float away = Away(somebody.Position, MiddleOfABody);
        return away < LargestBody && somebody.Object.Get<Creature>() is { } body ? Away(body) : away;
    }

    /// <summary>
    /// What can be taken, opened or talked to: whoever is under the pointer, or else the first thing of which any part is, or else the nearest to it.
    /// </summary>
    /// <param name="onlyNear">With somebody to strike, no click is for a large thing that he stands before.</param>
    public InteractionObject? Thing(List<InteractionObject> things, Vector3 hero, bool onlyNear)
    {
        InteractionObject? nearest = null, first = null;
        float least = Slack, before = float.MaxValue;
        foreach (var thing in things)
        {
            if (!thing.CanInteract || !OpensAtAClick(thing) || thing is ContainerObject { IsSpent: true, IsAtHand: false }) continue; // an emptied crate is a place to walk to
            if (Vector3.Distance(thing.Position, hero) > InSight) continue;
            float away = Away(thing) + (thing is ContainerObject { IsCheked: true } ? BesideABody : 0); // what he has opened is for a click right on it
            if (away < least) (nearest, least) = (thing, away);
            if (!onlyNear && IsSeenBefore(ref before, thing)) first = thing;
        }
        return first == null || first.IsSpent && nearest != null || nearest is MonsterLootObject { Body: { } body } && !IsBehind(body, before) || nearest != null && IsPerson(nearest) ? nearest : first;
    }

    /// <summary>What the sign marks whose picture or dots are under the pointer.</summary>
    public Vector3? Marked()
    {
        const float HalfASign = 0.4f, Beside = 0.2f, Dots = 1.7f, Grain = 0.1f;
        foreach (var mark in World.FindAll<IGoalSign>())
        {
            if (!mark.IsShown) continue;
            Vector3 sign = mark.Sign, up = Vector3.Normalize(sign - mark.Goal);
            if (Away(sign + up * HalfASign, 0) < HalfASign + Beside) return mark.Goal;
            for (float below = 0; below < Dots; below += Grain)
                if (Away(sign - up * below, 0) < Beside) return mark.Goal;
        }
        return null;
    }

    /// <summary>The tree or rock of which any part is under the pointer, up to the crown.</summary>
    public InteractionObject? Tree(List<InteractionObject> things, Vector3 hero)
    {
        var pointing = this;
        return things.FindAll(thing => thing.CanInteract && IsWorkedAt(thing) && Vector3.Distance(thing.Position, hero) <= InSight
                && thing.Object.GetAllInChildren<Prop>(activeOnly: true).Exists(pointing.IsOn))
            .MinBy(thing => Vector3.Distance(thing.Position, pointing.Ray.From));
    }

    /// <summary>
    /// The way into another place whose lid, stairs or door frame is under the pointer. A road has nothing of that kind: whoever wants to leave by one points
    /// at its ground.
    /// </summary>
    public SceneObject? Door(Vector3 hero)
    {
        var doors = World.FindAll<Passage>().FindAll(way => way.IsOpen && Vector3.Distance(way.Object.Position, hero) < InSight
            && way.Object.Get<Collider>() is { } mouth && !IsRoad(mouth));
        return doors.Count > 0 && SeenPlace() is { } place ? doors.Find(door => IsPartOf(door.Object, place))?.Object : null;
    }

    public static bool IsRoad(Collider mouth) => MathF.Max(mouth.Size.X, mouth.Size.Z) >= WidestDoor;

    public static bool IsWorkedAt(InteractionObject thing) => thing.interactionType is InteractionType.Felling or InteractionType.Mining;

    /// <summary>What is held to be worked at, such as a tree, would get in the way of every blow in a wood.</summary>
    private static bool OpensAtAClick(InteractionObject thing) =>
        thing.interactionType is InteractionType.PickUp or InteractionType.Interacting or InteractionType.Chest or InteractionType.None
            or InteractionType.InteractingELock or InteractionType.Sit;

    private static bool IsPerson(InteractionObject thing) => thing is NPC_InteractionObject or NPC_FollowerInteractable;

    private static bool IsPartOf(SceneObject door, Vector3 place) =>
        place.Y - door.Position.Y > ThickestFloor && Vector3.Max(door.Need<Collider>().Outside(place), default).Length() < Frame;

    /// <summary>Where the pointer meets the first thing, and not the ground under it.</summary>
    public Vector3? SeenPlace()
    {
        float nearest = float.MaxValue;
        foreach (var prop in World.FindAll<Prop>()) IsSeenBefore(ref nearest, prop);
        return nearest < float.MaxValue ? Ray.From + Ray.Way * nearest : null;
    }

    private bool IsSeenBefore(ref float nearest, InteractionObject thing)
    {
        bool isNearer = false;
        foreach (var prop in (thing.GetResourceController?.Picture ?? thing.Object).GetAllInChildren<Prop>(activeOnly: true))
            isNearer |= IsSeenBefore(ref nearest, prop);
        return isNearer;
    }

    private bool IsSeenBefore(ref float nearest, Prop prop)
    {
        if (prop.Fade > 0.5f || prop.IsSeenThrough || prop.Object.Layer == PhysicsQuery.HiddenLayer || prop.Model is not { } model) return false;
        var from = prop.Object.ToLocal(Ray.From);
        return model.Mesh.IsHitBefore(ref nearest, from, prop.Object.ToLocal(Ray.From + Ray.Way) - from);
    }

    /// <summary>The player sees something else there.</summary>
    public bool IsBehindSomething(BaseCharacterController somebody) =>
        somebody.Object.Get<Creature>() is { } body && SeenPlace() is { } place && IsBehind(body, Vector3.Dot(Ray.Way, place - Ray.From));

    /// <summary>What of the body is under the pointer lies farther along the way than that, so the player sees something else there.</summary>
    private bool IsBehind(Creature body, float place)
    {
        var pointing = this;
        var joint = Enumerable.Range((int)Bone.Hips, Bone.FootR - Bone.Hips + 1).Select(joint => body.Joint((Bone)joint)).MinBy(joint => pointing.Away(joint, 0));
        return Vector3.Dot(Ray.Way, joint - Ray.From) > place;
    }

    /// <summary>Of a tree that is seen through, only the trunk is still there to point at.</summary>
    private bool IsOn(Prop prop)
    {
        if (prop.IsSeenThrough) return Away(prop.Position, MiddleOfABody) < HalfABody;
        var from = prop.Object.ToLocal(Ray.From);
        return prop.Model?.Mesh.IsHit(from, prop.Object.ToLocal(Ray.From + Ray.Way) - from) == true;
    }

    /// <summary>Whoever is pointed at, from head to foot, goes before the things behind him.</summary>
    private float Away(InteractionObject thing)
    {
        float away = float.MaxValue;
        if (thing is MonsterLootObject { Body: { } body }) return Away(body);
        if (!IsPerson(thing)) return Away(thing.Position, MiddleOfAThing);
        for (float height = HalfABody / 2; height < 2 * MiddleOfABody; height += HalfABody) away = MathF.Min(away, Away(thing.Position, height));
        return away < HalfABody ? away - Slack : away;
    }

    private float Away(Creature body)
    {
        float away = float.MaxValue;
        for (var joint = Bone.Hips; joint <= Bone.FootR; joint++) away = MathF.Min(away, Away(body.Joint(joint), 0));
        return away + BesideABody;
    }

    private float Away(Vector3 foot, float height) => Vector3.Cross(Ray.Way, foot + Vector3.UnitY * height - Ray.From).Length();
}
