namespace Tavrel.Content.Places;

/// <summary>
/// In Port Lull it has been five to nine for three years. Whoever puts the town clock right sends everybody in, until it slips back four
/// minutes later; and at each nine o'clock the tram moves on by a stop. After the end of the story the clock is right, and they only walk to work
/// and home.
/// </summary>
internal sealed class RushHour : EventOnApplyInteraction
{
    private const float SecondsToTurn = 3, SecondsToGoIn = 5, SecondsOfNine = 240, BetweenStrokes = 1.3f, SecondsOfAMinute = 1;

    public Commuters Commuters = null!;
    public Tram Tram = null!;

    private SimpleInteractionObject Winding => Object.Need<SimpleInteractionObject>();

    public static void Set(Site site, Vector2 clockAt, Commuters commuters, Tram tram)
    {
        var clock = Clock.Stand(site, clockAt);
        clock.ToTry("Verb/PutRight", "TownClock");
        clock.Need<SimpleInteractionObject>().MaximumInteractionDistance = 2.6f;
        clock.Add<RushHour>(hour => (hour.Commuters, hour.Tram) = (commuters, tram));
    }

    public override void OnApply() => StartRoutine(NineOClock());

    protected override void Started()
    {
        if (!QuestUtilities.IsQuestSuccessful(nameof(QuestID.Main_DangerousDelicacies))) return;
        Winding.CanInteract = false;
        TellTheTime();
        Every(SecondsOfAMinute, TellTheTime);
    }

    private void TellTheTime()
    {
        float hour = GameManager.Instance!.CurrentTimeOfDay * 24;
        Clock.SetTo(Object, hour);
        bool isRushHour = hour is > 8 and < 9 or > 17 and < 18;
        if (isRushHour && Commuters.IsOffTheStreets) Commuters.ComeOut();
        else if (!isRushHour && !Commuters.IsOffTheStreets) Commuters.GoIn();
    }

    /// <summary>The hands as they turn, and then the street as it empties.</summary>
    private void Show(Vector3 hero) =>
        new CutSceneBuilder(new SceneObject("Nine o'clock").Off(), SecondsToTurn + SecondsToGoIn).About(Object)
            .Look(0, Position + Vector3.UnitY * Clock.Height, seconds: 1, distance: 0.5f).Look(SecondsToTurn + 0.4f, hero, seconds: 1.2f, distance: 1.2f)
            .Root.SetActive(true);

    private IEnumerator<Wait> NineOClock()
    {
        Winding.CanInteract = false;
        if (PlayerMainCharacterController.Instance is { HuntingEnemiesCount: 0 } hero) Show(hero.Position);
        for (float part = 0; part < 1; part += GameTime.Delta / SecondsToTurn)
        {
            Clock.SetTo(Object, float.Lerp(Clock.FiveToNine, Clock.Nine, part));
            yield return Wait.Frame;
        }
        Clock.SetTo(Object, Clock.Nine);
        Commuters.GoIn();
        Tram.MoveOn();
        for (int stroke = 0; stroke < 9; stroke++)
        {
            SoundSource.PlayAt(Audio.Clip("clock-strikes"), Position);
            yield return Wait.Seconds(BetweenStrokes);
        }
        Status.Instance?.AddQuestMessage("PortLull/Nine");
        yield return Wait.Seconds(SecondsOfNine - 9 * BetweenStrokes);

        SoundSource.PlayAt(Audio.Clip("lever"), Position);
        Clock.SetTo(Object, Clock.FiveToNine);
        Commuters.ComeOut();
        Status.Instance?.AddQuestMessage("PortLull/FiveToNine");
        Winding.CanInteract = true;
    }
}
