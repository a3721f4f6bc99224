namespace Tavrel.Game.Characters;

/// <summary>A limb that can be cut off, and when.</summary>
[Serializable]
public sealed class PartOfEnemy
{
    public string name = "";

    /// <summary>The bone that comes off, with all that hangs on it.</summary>
    public Bone limb;

    /// <summary>The part comes off when blades have left this much of the health, or less; below 0 for never.</summary>
    public float activeOnPercentHP = float.NegativeInfinity;
    public bool activeOnDie, isHead;

    /// <summary>How hard the severed part is pushed: force for each unit of its mass, in the space of the body that it came from.</summary>
    public Vector3 forcePushOnRagdoll;

    /// <summary>How hard the severed part is spun.</summary>
    public Vector3 torquePushOnRagdoll;

    /// <summary>Whether the part is off.</summary>
    public bool isActive;

    /// <summary>Shows the limb from then on.</summary>
    public Creature? dismemberPart;

    public void Dismember(SceneObject enemy, bool withBleeding)
    {
        if (enemy.GetInChildren<Creature>() is not { Model: not null } body || body.HasLost(limb)) return;
        var piece = DismembersPart.CutFrom(body, this, withBleeding);
        dismemberPart = piece.Object.Need<Creature>();
        var heading = Euler.Of(enemy.Yaw);
        var flying = piece.GetMainRigidbody();
        flying.AddForce(Vector3.Transform(forcePushOnRagdoll, heading) * flying.Mass);
        flying.Spin += Vector3.Transform(torquePushOnRagdoll, heading) * DismembersPart.SpinPerTorque;
    }
}
