using Tavrel.Game.Building;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>
/// The repair of a bench that a task asks for. It lies on the bench for as long as that, and is offered in its place. The bench itself goes on as ever.
/// </summary>
public sealed class WorkInHand : InteractionObject
{
    private BuildingController? piece;

    public WorkInHand()
    {
        interactionType = InteractionType.Chest;
        InteractionTypeIcon = InteractionTypeIcons.Wrench_Craft;
        ObjectVerb = "Verb/Repair";
        IgnoreAuto = true;
    }

    /// <summary>None for a bench that doesn't wear out.</summary>
    public static WorkInHand? On(BenchObject bench)
    {
        if (bench.Object.GetInChildren<WorkInHand>() is { } begun) return begun;
        if (bench.Object.GetInChildren<BuildingController>() is not { } piece) return null;
        return new SceneObject("Repair", bench.Object).Add<WorkInHand>(work =>
        {
            work.piece = piece;
            (work.ObjectName, work.NameTerm) = (bench.ObjectName, bench.NameTerm);
            (work.ObjectPoint, work.InteractionPosition) = (bench.GetObjectPoint, bench.InteractionPosition);
            (work.MinimumInteractionDistance, work.MaximumInteractionDistance) = (bench.MinimumInteractionDistance, bench.MaximumInteractionDistance);
            work.GetResourceController = bench.GetResourceController;
        });
    }

    protected override void Used()
    {
        if (piece.OrNone()?.buildingItem is { } worn) UIAssistant.Instance?.OpenRepairBuildingWnd(worn);
    }
}
