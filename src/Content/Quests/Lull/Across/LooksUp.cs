namespace Tavrel.Content.Quests;

/// <summary>
/// Somebody prays with his back to a thing, and looks round at it again and again. Whoever is busy with it then is caught, and has to begin anew. Who takes his
/// hands off in time may stay beside it. A shot nearby makes him look round as well.
/// </summary>
internal sealed class LooksUp : Component
{
    /// <summary>Seconds of each round: when he falls silent, when he has the thing in view, when he turns back, and when it begins again.</summary>
    private const float Stops = 0.6f, Sees = 1.6f, TurnsBack = 3.8f, Round = 10.4f;

    private const float SecondsToTurn = 0.8f, Far = -62, Reach = 3.2f, Near = 5, Earshot = 16;

    private float turn, passed;
    private bool isKnown, isDisturbed, hasWarned;
    private PlayerMainCharacterController? hero;
    private SceneObject sight = null!;

    /// <summary>What nobody may touch while he looks. None once it no longer matters.</summary>
    public Func<InteractionObject?> Thing = null!;

    public string StopsWords = "", GoesOnWords = "", CaughtWords = "", LooksWords = "", ShotWords = "";

    /// <summary>He has just turned back, and won't look for a while.</summary>
    public bool HasTurnedBack => passed is > TurnsBack and < TurnsBack + 2;

    private bool Looks => passed is > Stops and < TurnsBack;

    /// <summary>Whoever begins now, and takes so long, is still busy when he has the thing in view.</summary>
    private bool WouldSee(float seconds) => passed is > 0 and < TurnsBack || passed + seconds > Round + Sees;

    protected override void Started()
    {
        turn = Object.Yaw;
        sight = Signs.WhatHeSees(Object);
        sight.LocalScale = new(Reach, 1, Reach);
        hero = PlayerMainCharacterController.Instance;
        hero?.OnShot += Hear;
    }

    protected override void SwitchedOff() => TakeWarningBack();

    protected override void Destroyed() => hero?.OnShot -= Hear;

    /// <summary>He says something about the first one.</summary>
    private void Hear(BaseCharacterController? target)
    {
        if (!IsActive || Vector3.Distance(hero!.Position, Position) > Earshot) return;
        if (passed == 0) passed = GameTime.Delta;
        if (!isDisturbed) Status.Instance?.AddQuestMessage(ShotWords);
        isDisturbed = true;
    }

    protected override void Frame()
    {
        var thing = Thing().OrNone();
        bool isBusy = thing is { isInteracting: true };
        bool isNear = thing != null && hero.OrNone() != null && Vector3.Distance(hero!.Position, thing.Position) < Near;
        float before = passed;
        if (isNear || passed > 0) passed += GameTime.Delta;
        Object.Yaw = turn + Far * (Since(Stops) - Since(TurnsBack));
        sight.SetActive(Looks && thing != null);
        if (thing is SimpleInteractionObject tray) tray.NotNow = !isBusy && WouldSee(tray.InteractionTime) ? LooksWords : null;
        if (hasWarned && (thing == null || Passes(TurnsBack))) TakeWarningBack();
        if (isNear && Passes(Stops))
        {
            hasWarned = true;
            Status.Instance?.AddQuestMessage(StopsWords);
        }
        if (isBusy && passed is > Sees and < TurnsBack) Catch(thing!);
        if (isNear && !isKnown && Passes(TurnsBack))
        {
            isKnown = true;
            Status.Instance?.AddQuestMessage(GoesOnWords);
        }
        if (passed > Round) passed = 0;

        bool Passes(float moment) => before < moment && passed >= moment;
    }

    /// <summary>It may still wait behind a talk, and would come up when nobody looks any more.</summary>
    private void TakeWarningBack()
    {
        if (hasWarned) Status.Instance?.TakeBack(StopsWords);
        hasWarned = false;
    }

    private void Catch(InteractionObject thing)
    {
        thing.BrakeInteraction();
        SoundSource.PlayAt(Audio.Clip("handbell"), thing.Position);
        Status.Instance?.AddQuestMessage(CaughtWords);
    }

    private float Since(float start)
    {
        float share = Math.Clamp((passed - start) / SecondsToTurn, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
