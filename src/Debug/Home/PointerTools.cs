/*
 * Turns a left click in the world into a ray from the camera and hands it to the tool's Use. The
 * damaging and clearing tools ask Nearest for the building that was hit and divide buildings by
 * durability, above 0 for the one and 0 or less for the other. The robot tool uses the point on
 * the ground instead.
 */
namespace Tavrel.Debug;

/// <summary>Acts on what is clicked in the world, until the scene ends.</summary>
public abstract class PointerTool : Component
{
    public abstract void Use(Vector3 from, Vector3 way);

    protected override void Frame()
    {
        if (!Controls.WasPressed(Key.MouseLeft) || Camera.Main is not { } camera) return;
        var (from, way) = camera.Ray(Controls.Pointer);
        Use(from, way);
    }

    /// <summary>
    /// Hit gives null for a miss, and the smallest distance wins. The result is null without a
    /// builder, and also without a hit, where FirstOrDefault yields a tuple of defaults.
    /// </summary>
    protected static BuildingItem? Nearest(Vector3 from, Vector3 way, Func<BuildingItem, bool> fits) => BuildingAssistant.Instance?.buildedItemsGO
        .Where(built => built.buildingItem.BuildingInventoryItem.isCanBeRuined && fits(built.buildingItem))
        .Select(built => (built.buildingItem, Away: built.Controller.Hit(from, way))).Where(hit => hit.Away != null)
        .OrderBy(hit => hit.Away).FirstOrDefault().buildingItem;
}

public sealed class EnemyTestController : PointerTool
{
    public float damage = 20;

    public override void Use(Vector3 from, Vector3 way)
    {
        if (Nearest(from, way, item => item.Durability > 0) is { } item) BuildingAssistant.Instance!.BringDamageBuilding(item, damage);
    }
}

public sealed class CleanerTestController : PointerTool
{
    public override void Use(Vector3 from, Vector3 way)
    {
        if (Nearest(from, way, item => item.Durability <= 0) is { } ruin) BuildingAssistant.Instance!.RemoveDestroyedObject(ruin);
    }
}

/// <summary>Shows which ways are open: it starts beside the hero and walks to the click.</summary>
public sealed class RobotTestController : PointerTool
{
    private static readonly Model body =
        new(() => new MeshKit().Shine(Paints.Teal, 0.5f).Lathe(8, (0, 0.3f), (1.2f, 0.3f), (1.5f, 0.1f)), loose: true);
    private NavAgent agent = null!;

    public void MoveToLocation(Vector3 point)
    {
        agent.Destination = point;
        agent.IsStopped = false;
    }

    public override void Use(Vector3 from, Vector3 way)
    {
        // Finds where the ray meets height 0; a level or rising ray is ignored. From (0, 10, 0)
        // along (0, -1, 1) the quotient is -10, which gives (0, 0, 10).
        if (way.Y < 0) MoveToLocation(from - way * (from.Y / way.Y));
    }

    protected override void Created()
    {
        Object.Position = PlayerMainCharacterController.Instance?.Position ?? default;
        Object.Add<Prop>(prop => prop.Model = body);
        agent = Object.Add<NavAgent>();
    }
}
