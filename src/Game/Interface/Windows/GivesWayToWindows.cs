using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>What is below it isn't seen while a window, a talk or a film is before it, and fades when the hero dies. It goes on working meanwhile.</summary>
public sealed class GivesWayToWindows : Component
{
    private const float SecondsToDie = 0.8f, SecondsToReturn = 0.2f;

    private ElementGroup group = null!;

    public static bool IsCovered => Window != null || PausesThePlayer.IsAnyOn || CutScene.IsPlaying;

    /// <summary>The topmost one, unless it lies beside the HUD, as a small find does.</summary>
    private static SceneObject? Window => InterfaceSystem.Current.Focus.TopWindow is { } top && top.Get<ClosesWithEscape>() is not { SharesKeys: true } ? top : null;

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void LateFrame()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: true }) group.Opacity -= GameTime.RealDelta / SecondsToDie;
        else group.Opacity = IsCovered && Window?.IsWithin(Object) != true ? 0 : MathF.Min(1, group.Opacity + GameTime.RealDelta / SecondsToReturn);
    }
}
