/*
 * Turns what a body holds in its right hand into loose debris. Open handles both the tool of the
 * Creature and the active props mounted on that hand, takes each out of the grip, and has Drop
 * build a separate object with the same model in the same place. That object carries its own
 * DissolveEnemyHelper, so it fades and is destroyed without touching the holder.
 */
namespace Tavrel.Game.Characters;

/// <summary>What the dead held falls beside them. It crumbles soon, since nobody can take it: what they leave is in their pockets.</summary>
internal static class LooseGrip
{
    private const float LiesFor = 3, CrumblesFor = 1.5f;
    private const float Rises = 1.6f, Aside = 1.2f, Spin = 260, Thinnest = 0.06f;

    public static void Open(SceneObject holder)
    {
        if (holder.GetInChildren<Creature>() is not { Model: not null } body || body.HasLost(Bone.HandR)) return;
        if (body.Tool is { } tool)
        {
            body.Tool = null;
            Drop(holder, tool, body.ToolMatrix);
        }
        foreach (var mount in holder.GetAllInChildren<BoneAttachment>())
        {
            if (mount.Bone != Bone.HandR) continue;
            mount.Settle();
            foreach (var gun in mount.Object.Children)
            {
                if (!gun.IsActive || gun.GetInChildren<Prop>() is not { Model: { } model } shown) continue;
                Drop(holder, model, shown.Object.Matrix);
                gun.SetActive(false);
            }
        }
    }

    private static void Drop(SceneObject holder, Model model, in Matrix4x4 place)
    {
        // A matrix that can't be split into scale, turn and position drops nothing.
        if (!Matrix4x4.Decompose(place, out var scale, out var turn, out var grip)) return;
        var thing = new SceneObject("Dropped", holder) { Position = grip, Rotation = turn, Layer = PhysicsQuery.HiddenLayer };
        // The piece is a child of the holder, whose scale would otherwise count twice: 2 under a
        // holder of 2 becomes 1.
        thing.LocalScale = scale / holder.Scale;
        var shown = thing.Add<Prop>(prop => prop.Model = model);
        // Gone after about 5.5 seconds: 3 lying, 1.5 fading, 1 more in the helper.
        thing.Add<DissolveEnemyHelper>(end => (end.visualMeshs, end.startParticleAfter, end.timeToDissolve) = ([shown], LiesFor, CrumblesFor)).Dissolve();
        thing.Add<Collider>(shape =>
        {
            // Flat models still get a shape at least 0.06 thick on each axis.
            shape.Size = Vector3.Max(model.Mesh.High - model.Mesh.Low, new(Thinnest));
            shape.Centre = model.Mesh.Middle;
        });
        thing.Add<Body>(flying =>
        {
            flying.IsDebris = true;
            flying.AngularDamping = 0.6f;
            flying.Velocity = holder.Right * Aside + Vector3.UnitY * Rises;
            flying.Spin = new(0, Spin, 0);
        });
    }
}
