using GlobalMap;
using Tavrel.Game.Backend;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Startup;

namespace Tavrel.Game.Interface;

/// <summary>
/// What lies over the picture while the hero is out and about. Each place has one, the map has none: ask for <see cref="Instance"/> first.
/// Its parts are wired by whoever lays it out; what is missing is passed over.
/// </summary>
public sealed partial class Status : Component
{
    private static readonly InstanceHolder<Status> only = new();

    /// <summary>Where something has just happened. The first letter of the accident is a Cyrillic one.</summary>
    private static readonly string[] scenesWorthALook = ["HumanitarianAid", "\u0421arAccident", "PlaneCrash"];

    private GameManager game = null!;

    public Label? LocationName;
    public BigMapController? BigMap;

    public static Status? Instance => only.Value;

    private static PlayerMainCharacterController? Hero => PlayerMainCharacterController.Instance;

    protected override void Created()
    {
        if (!only.Claim(this))
        {
            Object.Destroy();
            return;
        }
        lastMsgTime = TrustedClock.UtcNow.AddSeconds(-600);
        if (!Openings.Has(Object.Scene.Name)) PlayerPrefsX.SetBool("FlagTraining", true);
        BindButtons();
        Log.Detail("Start Status");
        HeroHP?.Initialize();
    }

    protected override void Started()
    {
        if (GameManager.Instance is not { } state)
        {
            Enabled = false;
            return;
        }
        game = state;
        WatchHero();
        WatchBag();
        GameAnaliticsManager.Instance?.location1 = game.CurrentLocation;
        GameAnaliticsManager.Instance?.VisitLocation();
        SetCountReanimator(game.reanimator);
        UpdateLocationName();
        if (scenesWorthALook.Contains(Object.Scene.Name)) AddQuestMessage("EventShowMessage/Message_SeeWhatHere");
        BoosterMenu.Instance?.CheckBoosters();
        if (!PlayerPrefsX.GetBool("Hint_Mail", true)) EnableMailHint();
    }

    protected override void Frame()
    {
        StepStrip();
        FollowButtons();
        bool wantsToBuild = Controls.WasPressed(GameKeys.Build) || Controls.WasPressed(GameKeys.Repair);
        if (wantsToBuild && !Controls.IsInWindow && BuildingAssistant.Instance == null) AddQuestMessage("Hud/BuildAtHome");
    }

    protected override void Destroyed()
    {
        if (game is null) return;
        LeaveHero();
        LeaveBag();
    }

    public void UpdateLocationName()
    {
        if (LocationName == null || OpenMap.IsMap(Object.Scene.Name)) return;
        string own = OpenMap.TermOf(Object.Scene.Name);
        string term;
        if (Translations.Find(own) != null) term = own;
        else if (GlobalMap.GlobalMap.GetCurrentLocationInfo() is { } place) term = "Destinations_Name/" + place.nameKey;
        else term = GameManager.GetSceneNameLocalizationKey(GameManager.Instance?.CurrentSceneName ?? SceneName._Unknow);
        if (Translations.Find(term) != null) LocationName.Term = term;
    }
}
