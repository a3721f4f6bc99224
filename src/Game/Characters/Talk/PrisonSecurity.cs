namespace Tavrel.Game.Characters;

/// <summary>The prison guard always wants the same. Turning him down is not reported.</summary>
public sealed class PrisonSecurityDealPopupBehaviour : NpcDealPopupContoller
{
    public new const string Template = "UI/PrisonSecurityDealPopup";

    public void OnShow(string questID) => OnShow(questID, "", [new(itemID: 2, itemAmount: 20)], dealID: 2);

    protected override void Dismissed() { }
}

/// <summary>Stands in the prison, and opens the guard's deal.</summary>
public sealed class PrisonSecurityWndControllerBehaviour : Component
{
    /// <summary>The parameter of the deal's message.</summary>
    public string questID = "";

    public static PrisonSecurityWndControllerBehaviour? Instance => World.Find<PrisonSecurityWndControllerBehaviour>();

    public void ShowSecurityWnd() =>
        NpcUIController.Instance?.Open<PrisonSecurityDealPopupBehaviour>(PrisonSecurityDealPopupBehaviour.Template)?.OnShow(questID);
}
