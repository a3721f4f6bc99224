namespace Tavrel.Content.Places;

/// <summary>
/// In Port Lull it has been five to nine for three years. Whoever puts the town clock right sends everybody in, until it slips back four
/// minutes later; and at each nine o'clock the tram moves on by a stop.
/// </summary>
internal sealed class RushHour : EventOnApplyInteraction
{
    private const float SecondsToTurn = 3, SecondsOfNine = 240, BetweenStrokes = 1.3f;

    public Crowd Crowd = null!;
    public Tram Tram = null!;

    private SimpleInteractionObject Winding => Object.Need<SimpleInteractionObject>();

    public static void Set(Site site, Vector2 clockAt, Crowd crowd, Tram tram)
    {
        var clock = Clock.Stand(site, clockAt);
        clock.ToTry("Verb/PutRight", "TownClock");
        clock.Need<SimpleInteractionObject>().MaximumInteractionDistance = 2.6f;
        clock.Add<RushHour>(hour => (hour.Crowd, hour.Tram) = (crowd, tram));
    }

    public override void OnApply() => StartRoutine(NineOClock());

    private IEnumerator<Wait> NineOClock()
    {
        Winding.CanInteract = false;
        for (float part = 0; part < 1; part += GameTime.Delta / SecondsToTurn)
        {
            Clock.SetTo(Object, float.Lerp(Clock.FiveToNine, Clock.Nine, part));
            yield return Wait.Frame;
        }
        Clock.SetTo(Object, Clock.Nine);
        Crowd.GoIn();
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
        Crowd.ComeOut();
        Status.Instance?.AddQuestMessage("PortLull/FiveToNine");
        Winding.CanInteract = true;
    }
}
