namespace Tavrel.Content.Places;

/// <summary>
/// A wheelchair goes past the first post by itself, and three shots go past it: whoever moves here is noticed, and whoever is behind something isn't.
/// </summary>
internal sealed class Wheelchair : HeroTrigger
{
    private const float Pace = 1.5f, Metres = 10;
    private const int Shots = 3;

    private bool hasGone;

    public SceneObject Chair = null!;

    public static void Put(Site site, Vector2 at, float turn, Vector2 seenFrom)
    {
        var chair = site.Point("Runaway wheelchair", at, turn);
        chair.Shows(Stock.Wheelchair);
        site.OnEntering<Wheelchair>(seenFrom, 4, trigger => trigger.Chair = chair);
    }

    protected override void HeroEntered()
    {
        if (hasGone) return;
        hasGone = true;
        StartRoutine(Roll());
    }

    private IEnumerator<Wait> Roll()
    {
        var way = Chair.Forward;
        int fired = 0;
        for (float gone = 0; gone < Metres; gone += Pace * GameTime.Delta)
        {
            Chair.Position += way * (Pace * GameTime.Delta);
            if (gone > (fired + 1) * Metres / (Shots + 1) && fired < Shots)
            {
                fired++;
                SoundSource.PlayAt(Audio.Clip("shotgun"), Chair.Position);
                ParticleQueue.Emit(ParticleStyle.Spark, Chair.Position + new Vector3(0.5f, 0.4f, 0.3f), 8, Vector3.UnitY * 2);
            }
            yield return Wait.Frame;
        }
        Status.Instance?.AddQuestMessage("HospitalSquare/Wheelchair");
    }
}
