/*
 * Moves a lit ring along a route at night and raises the alarm when the hero stays in it. Put
 * hangs the component on the ground and the ring below it as a separate object, so Frame goes on
 * running while the ring is switched off by day. Each night frame moves the spot, measures the
 * hero's distance, and from that may call Tell, a one-time hint, or Report, which rouses enemies.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>A spot of light that goes round by night. It calls enemies to whoever is caught in it.</summary>
internal sealed class Searchlight : Component
{
    private const float Radius = 2.1f, Pace = 2.3f, SecondsToBeSure = 0.6f, Hears = 26, Height = 2.6f;
    private const float Near = 7;
    private const int Come = 2;
    private const string ToldKey = "SearchlightTold";

    /// <summary>
    /// Built at Radius, the same figure that decides who is lit, so the drawn edge is the edge that
    /// counts.
    /// </summary>
    private static readonly Model rim = new(() =>
    {
        var kit = new MeshKit(2613).Shine(Rgb(0xF4F8FF), 0.55f);
        return kit.Around(28, _ => kit.Cuboid(0, 0.05f, Radius, 0.3f, 0.01f, 0.07f));
    }, loose: true);

    private WalkingRoute route = null!;
    private SceneObject spot = null!;
    private float along, caught;
    private bool isTold;

    /// <param name="corners">Of the ground that it goes round.</param>
    public static void Put(Site site, params Vector2[] corners) => site.Ground.Add<Searchlight>(light =>
    {
        light.route = new(corners);
        light.spot = new SceneObject("Searchlight", site.Ground) { LocalPosition = new(corners[0].X, 0, corners[0].Y) };
        light.spot.Add<Prop>(prop => (prop.Model, prop.CastsShadow) = (rim, false));
        // The rim is about 3.3 from a lamp 2.6 up, well inside its reach of 4.7.
        new SceneObject("Light", light.spot) { LocalPosition = new(0, Height, 0) }.Add<PointLight>(lamp =>
            (lamp.Light, lamp.Reach) = (new(5.6f, 6, 6.3f), Radius + Height));
        light.spot.Off();
    });

    protected override void Frame()
    {
        bool isNight = DayNightController.Instance?.currentStage == DayStages.Night;
        if (isNight != spot.IsActiveSelf) spot.SetActive(isNight);
        if (!isNight) return;

        // Grows only by night, so the light takes up its round where it left off.
        along += Pace * GameTime.Delta;
        var at = route[along].At;
        spot.Position = new(at.X, 0, at.Y);
        bool canBeSeen = PlayerMainCharacterController.Instance is { IsDead: false } && !PlayerMainCharacterController.IsInvisibleGenomActive
            && World.Find<GraChangeClothesController>() is not { IsDisguised: true };
        // A hero who can't be seen counts as endlessly far, which fails both tests below and
        // clears caught. Height counts too, as the spot stays at 0.
        float away = canBeSeen ? Vector3.Distance(PlayerMainCharacterController.Instance!.Position, spot.Position) : float.MaxValue;
        if (away < Near && !isTold && !FightWatch.IsOn && QuestAlertUI.Instance is not { isShowed: true }) Tell();
        bool isLit = away < Radius;
        float before = caught;
        caught = isLit ? caught + GameTime.Delta : 0;
        // True only in the frame that crosses the mark: 0.59 to 0.61 reports, 0.61 to 0.63
        // doesn't. He must leave the light before it can report again.
        if (before < SecondsToBeSure && caught >= SecondsToBeSure) Report();
    }

    /// <summary>Once in a game, and when the hero has time for it.</summary>
    private void Tell()
    {
        isTold = true;
        // isTold spares this light further looks at the stored key, which all searchlights share.
        if (PlayerPrefsX.GetBool(ToldKey)) return;
        PlayerPrefsX.SetBool(ToldKey, true);
        Status.Instance?.AddQuestMessage("Hazards/Searchlight");
    }

    private void Report()
    {
        SoundSource.PlayAt(Audio.Clip("whistle"), spot.Position);
        Status.Instance?.AddQuestMessage("Hazards/Searchlight/Report");
        // The two living enemies nearest to the hero, picked in full before the first of them is
        // called.
        foreach (var one in (LocationSettings.Instance?.EnemyBaseControllers ?? []).OfType<EnemyCharacterController>()
            .Where(one => !one.IsDead && one.DistanceToPlayer < Hears).OrderBy(one => one.DistanceToPlayer).Take(Come).ToArray())
            one.movementController?.HeroSpotted();
    }
}
