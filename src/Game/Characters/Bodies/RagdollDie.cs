using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>Switches a body between its animation and a ragdoll: at its death, or for as long as it lies knocked down.</summary>
public sealed class RagdollDie : Component
{
    /// <summary>The tag of low plants that one walks through.</summary>
    public const string Undergrowth = "Undergrowth";

    private const int StiffeningSteps = 9, StepsToLie = 2;
    private const float FirstDamping = 0.05f, Stiffening = 0.04f, Aside = 1.6f, UnderABody = 0.6f, FallsWithin = 5;

    private bool isSpent;

    /// <summary>Without a direction of its own, the push leads away from the hero.</summary>
    public bool useForceFromHero = true;
    public float pushForceY = 15;

    /// <summary>The last blow. It decides how long he keeps his feet.</summary>
    public DamageType felledBy;

    /// <summary>Whoever is found dead gives way in his own fashion: all of a place are pushed away from who finds them, and would lie alike.</summary>
    public bool isFound;

    /// <summary>The way this body tends to tip over, in its own space. Only the part of this that lies across a push is added to it.</summary>
    public Vector3 keelOver;

    /// <summary>Both are looked for below it when not set, also after its body was exchanged.</summary>
    public Animator? animator;
    public RagdollLoader? loader;

    /// <summary>Is put back to its parent's place when the body gets up.</summary>
    public SceneObject? mainRoot_TempFix;

    /// <summary>Where the body lies, which may be some steps from its object.</summary>
    public Vector3 Middle => loader == null ? Position : loader.Ragdoll.Middle;
    public bool IsFalling => loader != null && !loader.Ragdoll.IsFrozen;

    /// <summary>Of its head, hips and feet, the one that lies nearest to a place.</summary>
    public Vector3 NearestTo(Vector3 place)
    {
        if (loader.OrNone()?.Object.Get<Creature>() is not { } body) return Middle;
        var nearest = Middle;
        foreach (var bone in (ReadOnlySpan<Bone>)[Bone.Head, Bone.FootL, Bone.FootR])
            if (body.Joint(bone) is var limb && Vector3.DistanceSquared(limb, place) < Vector3.DistanceSquared(nearest, place)) nearest = limb;
        return nearest;
    }

    /// <param name="forceValue">For each unit of mass, during one step of the physics.</param>
    public void EnableRagdoll(float forceValue, float forceDirectionX, float forceDirectionY, float forceDirectionZ)
    {
        if (GoLimp() is not { } ragdoll) return;
        var way = new Vector3(forceDirectionX, forceDirectionY, forceDirectionZ);
        bool isFelled = false;
        if (way == default && useForceFromHero && World.FindTagged("Player") is { } hero && hero != Object)
            (way, isFelled) = (Euler.Direction(hero.Position, Position), true);

        var aside = keelOver with { X = Vector3.Dot(way, Object.Right) < 0 ? -keelOver.X : keelOver.X }; // to the side that it is pushed to
        var tip = Vector3.Transform(aside, Object.Rotation);
        var push = new Vector3(way.X * forceValue, pushForceY, way.Z * forceValue) + tip - way * Vector3.Dot(tip, way);
        Push(ragdoll, push);
        if (loader!.isOnFours) StartRoutine(new Toppling(ragdoll, Object).Fall(push));
        else if (isFelled)
        {
            bool isTurned = isFound && MathF.Sin(7.3f * Position.X + 3.1f * Position.Z) > 0;
            if (isFound) felledBy = isTurned ? DamageType.Hit : DamageType.Shoot;
            StartRoutine(new Buckling(ragdoll, Object).Fall(felledBy, AcrossTheView(way, isTurned)));
        }
    }

    /// <summary>Nobody pushes it: it gives way by itself.</summary>
    /// <param name="push">Which way, for each unit of mass, during one step of the physics.</param>
    public void TipOver(Vector3 push)
    {
        if (GoLimp() is { } ragdoll) Push(ragdoll, push with { Y = pushForceY });
    }

    /// <summary>None if it lies already, or has no limbs that could fall.</summary>
    private Ragdoll? GoLimp()
    {
        if (isSpent || FindRagdoll() is not { } ragdoll) return null;
        loader!.Object.SetActive(true);
        if (!ragdoll.Drop()) return null;
        if (animator != null) animator.Enabled = false;
        ragdoll.Damping = FirstDamping;
        ragdoll.AngularDamping = 0;
        return ragdoll;
    }

    private void Push(Ragdoll ragdoll, Vector3 push)
    {
        foreach (var bone in loader!.bodyWithForce) ragdoll.AddForce(bone, push * ragdoll.MassOf(bone));
    }

    /// <param name="seconds">In which its limbs go over to the animation.</param>
    public void DisableRagdoll(float seconds = 0)
    {
        if (FindRagdoll() is not { } ragdoll) return;
        ragdoll.Release(seconds);
        if (animator != null) animator.Enabled = true;
        if (mainRoot_TempFix != null) mainRoot_TempFix.LocalPosition = default;
    }

    /// <summary>Lets it stiffen for a while, and then keeps it as it lies.</summary>
    public void DeleteRagdollPhysic(float delay) => StartRoutine(DeleteRigidbody_Corot(delay));

    public IEnumerator<Wait> DeleteRigidbody_Corot(float delay)
    {
        var plants = World.FindAllTagged(Undergrowth).FindAll(plant => Vector3.Distance(plant.Position, Position) < FallsWithin);
        for (int i = 0; i < StiffeningSteps && loader != null; i++)
        {
            if (i >= StepsToLie) PressFlat(plants);
            loader.Ragdoll.Damping += Stiffening;
            loader.Ragdoll.AngularDamping += Stiffening;
            yield return Wait.Seconds(delay / 10);
        }
        DeleteRagdollPhysic();
    }

    /// <summary>The body keeps its last pose for ever.</summary>
    public void DeleteRagdollPhysic()
    {
        isSpent = true;
        if (loader != null) loader.Ragdoll.Freeze();
    }

    /// <summary>No flower stands through whoever lies on it.</summary>
    private void PressFlat(List<SceneObject> plants)
    {
        if (loader.OrNone()?.Object.Get<Creature>() is not { } body) return;
        foreach (var plant in plants)
            if (plant != null && body.GapTo(plant.Position) < UnderABody) plant.SetActive(false);
    }

    /// <summary>Seen from above, a body that lies along the view seems to stand. So its legs go with the push, and to one side.</summary>
    /// <param name="isTurned">To the other side.</param>
    private static Vector3 AcrossTheView(Vector3 way, bool isTurned)
    {
        if (Camera.Main.OrNone() is not { } camera) return default;
        var right = Vector3.Normalize(camera.Object.Right with { Y = 0 });
        return way + right * (Vector3.Dot(way, right) < 0 == isTurned ? -Aside : Aside);
    }

    private Ragdoll? FindRagdoll()
    {
        animator = animator.OrNone() ?? Object.GetInChildren<Animator>();
        loader = loader.OrNone() ?? Object.GetInChildren<Creature>()?.Object.GetOrAdd<RagdollLoader>();
        if (loader == null) Log.Detail("Не установлен Ragdoll для Hero");
        return loader?.Ragdoll;
    }
}
