using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Something that is reset together with a place.</summary>
public abstract class AdditionalStepForUpdating
{
    public abstract void StepAction();
}

/// <summary>The bunker chooses its open route anew.</summary>
public sealed class DeleteMilitaryBunkerWayAction : AdditionalStepForUpdating
{
    public override void StepAction() => PlayerPrefsExtend.DeleteKey("MilitaryBunkerWay");
}
