using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>What lies under the pointer, along its way into the world.</summary>
internal readonly record struct Pointing((Vector3 From, Vector3 Way) Ray)
{
    /// <summary>Whoever is seen can be gone to, and so can what he works at and keeps things in. Of anything else, only what is near by is meant.</summary>
    private const float InSight = 22;

    private const float Slack = 0.8f, MiddleOfAThing = 0.6f, MiddleOfABody = 1, HalfABody = 0.5f;

    /// <param name="beside">So much farther from him still counts.</param>
    public bool IsOn(BaseCharacterController somebody, float beside = 0) => Away(somebody.Position, MiddleOfABody) < Slack + beside;

    /// <summary>The nearest to the pointer of what can be taken, opened or talked to.</summary>
    /// <param name="range">How far off anything may be that stays where it is found.</param>
    public InteractionObject? Thing(List<InteractionObject> things, Vector3 hero, float range)
    {
        InteractionObject? best = null;
        float nearest = Slack;
        foreach (var thing in things)
        {
            if (!thing.CanInteract || !OpensAtAClick(thing)) continue;
            if (Vector3.Distance(thing.Position, hero) > (IsPerson(thing) || IsOfTheHouse(thing) ? InSight : range)) continue;
            float away = Away(thing);
            if (away < nearest) (best, nearest) = (thing, away);
        }
        return best;
    }

    /// <summary>The tree or rock of which any part is under the pointer, up to the crown.</summary>
    public InteractionObject? Tree(List<InteractionObject> things, Vector3 hero, float range)
    {
        var pointing = this;
        return things.FindAll(thing => thing.CanInteract && IsWorkedAt(thing) && Vector3.Distance(thing.Position, hero) <= range
                && thing.Object.GetAllInChildren<Prop>(activeOnly: true).Exists(pointing.IsOn))
            .MinBy(thing => Vector3.Distance(thing.Position, pointing.Ray.From));
    }

    public static bool IsWorkedAt(InteractionObject thing) => thing.interactionType is InteractionType.Felling or InteractionType.Mining;

    /// <summary>What is held to be worked at, such as a tree, would get in the way of every blow in a wood.</summary>
    private static bool OpensAtAClick(InteractionObject thing) =>
        thing.interactionType is InteractionType.PickUp or InteractionType.Interacting or InteractionType.Chest or InteractionType.None
            or InteractionType.InteractingELock or InteractionType.Sit;

    private static bool IsPerson(InteractionObject thing) => thing is NPC_InteractionObject or NPC_FollowerInteractable;

    private static bool IsOfTheHouse(InteractionObject thing) =>
        thing is BenchObject || thing is ContainerObject { boxTrigger: { } box } && HomeStock.IsOwn(box);

    private bool IsOn(Prop prop)
    {
        var from = prop.Object.ToLocal(Ray.From);
        return prop.Model?.Mesh.IsHit(from, prop.Object.ToLocal(Ray.From + Ray.Way) - from) == true;
    }

    /// <summary>Whoever is pointed at, from head to foot, goes before the things behind him.</summary>
    private float Away(InteractionObject thing)
    {
        if (!IsPerson(thing)) return Away(thing.Position, MiddleOfAThing);
        float away = float.MaxValue;
        for (float height = HalfABody / 2; height < 2 * MiddleOfABody; height += HalfABody) away = MathF.Min(away, Away(thing.Position, height));
        return away < HalfABody ? away - Slack : away;
    }

    private float Away(Vector3 foot, float height) => Vector3.Cross(Ray.Way, foot + Vector3.UnitY * height - Ray.From).Length();
}
