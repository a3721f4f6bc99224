namespace Tavrel.Content.Screens;

/// <summary>
/// On a talk: the view makes room for what it is about. That is often what the next step leads to, if the words lie over it.
/// </summary>
internal sealed class ShowsItsSubject : Component
{
    private const float SecondsBetweenLooks = 0.2f, AFewSteps = 12;

    private double nextLook;

    public Area[] Parts = [];

    protected override void SwitchedOn() => nextLook = 0;

    protected override void Frame()
    {
        if (CameraOperator.Instance is not { Subject: null } view || GameTime.RealNow < nextLook) return;
        nextLook = GameTime.RealNow + SecondsBetweenLooks;
        view.Subject = NextStep();
    }

    protected override void SwitchedOff() => CameraOperator.Instance?.Subject = null;

    /// <summary>What a talk sends the hero to gets its mark only once all has been said.</summary>
    private Vector3? NextStep()
    {
        if (QuestAlertUI.Instance?.About is not { State: QuestState.Active } quest) return null;
        foreach (var node in quest.Nodes)
            if (node is { State: QuestNodeState.Active, Objective: Objective { Target: { } target } } && (node.Place ?? Scenes.Active.Name) == Scenes.Active.Name
                && IsUnder(target)) return target;
        return null;
    }

    private bool IsUnder(Vector3 place) => Camera.Main is { } camera && PlayerMainCharacterController.Instance is { } hero
        && Vector3.Distance(place, hero.Position) < AFewSteps && FightsOnScreen.IsUnder(Parts, place, default, camera, away: 0);
}
