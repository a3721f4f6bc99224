namespace Tavrel.Content.Enemies;

/// <summary>
/// The state machine of all bots: the hero's own attacks, each with a moment before it in which it can be seen coming, and another after a miss
/// in which he can be struck. How long that is follows from the weapon: a hammer takes longer to lift again than a knife.
/// </summary>
internal static class BotStates
{
    private const string Rest = "Idle1", Wreck = "AxeWreckingTrigger", Pace = "AttackSpeed";
    private const float ToStrike = 0.7f, ToAim = 0.9f, OpenAfterABlow = 1.1f, OpenAfterAShot = 1.6f;

    /// <summary>Whoever has not left when the arm begins to fall is hit at once, however slow the weapon.</summary>
    private const float JustBefore = 0.03f, Falling = 0.07f;

    public static readonly StateMachine Machine = Build();

    private static StateMachine Build()
    {
        List<ClipState> states =
        [
            new(Rest, Idles.Breathe) { Tag = "Idle" }, new("Move", Gaits.Run) { Speed = 0.85f },
            new("Wreck", Array.Find(Styles.All, style => style.Name == "Tool")!.Attacks[0].Clip) { Speed = 0.6f },
            new("Lower", Idles.Breathe.With(0.1f, (0, "Relax"))), .. EnemyStates.JumpStates,
        ];
        List<Transition> ways =
        [
            new(Rest, "Move", "Moving"), new("Move", Rest, "!Moving"), new("Lower", Rest), new("*", "Wreck", Wreck, 0.1f), new("Wreck", Rest),
            .. EnemyStates.JumpTransitions,
        ];
        foreach (var style in Styles.All)
        foreach (var (number, clip) in style.Attacks)
        {
            bool isShot = Array.Exists(clip.Events, moment => moment.Name == "Shoot");
            string ready = $"{style.Name} {number} ready", lands = $"{style.Name} {number}", misses = $"{style.Name} {number} wide";
            var (raised, lowered, wide) = isShot ? Shot(style, clip) : Blow(clip);
            states.AddRange(new ClipState(ready, raised) { Tag = "WindUp" }, new(lands, lowered) { SpeedBy = Pace },
                new(misses, wide) { SpeedBy = Pace, Tag = "Open" });
            ways.AddRange(new Transition("*", ready, $"Attack{number}Trigger & {style.When}", 0.15f),
                new(ready, lands, "end & !Dodged", isShot ? 0 : Falling),
                new(ready, misses, "end", isShot ? 0 : Falling));
            foreach (string done in (string[])[lands, misses])
            {
                // A raised gun gets no further trigger.
                if (isShot) ways.Add(new(done, ready, "end & Attacking", 0));
                ways.Add(new(done, isShot ? "Lower" : Rest));
            }
        }
        return new()
        {
            States = [.. states], Transitions = [.. ways], Values = [("Weapon", -1), (Pace, 1)],
            Triggers = ["Attack1Trigger", "Attack2Trigger", "Attack3Trigger", "Attack4Trigger", Wreck, "Jump", "JumpEnd"],
        };
    }

    private static (Clip Raised, Clip Lands, Clip Misses) Shot(Style style, Clip clip) =>
        (style.Waiting.With(ToAim, (0, "BlowBegun"), (0, "Aim")), clip, clip.Renaming("Shoot", "AttackWide").Held(Style.Seconds / 2, OpenAfterAShot));

    /// <summary>The arm goes up as the hero's does, stays there, and comes down at once.</summary>
    private static (Clip Raised, Clip Lands, Clip Misses) Blow(Clip clip)
    {
        float turns = TimeOf("BeginTrail"), falls = TimeOf("Hit") - JustBefore, spent = TimeOf("EndTrail");
        var raised = new Clip
        {
            Name = clip.Name, Seconds = ToStrike, Events = [(0, "BlowBegun"), (0, "Threaten")],
            Motion = (moment, pose) => clip.Sample(turns * MathF.Min(1, 2 * moment), pose),
        };
        var blow = clip.From(falls);
        return (raised, blow, blow.Renaming("Hit", "Miss").Held(spent - falls, OpenAfterABlow));

        float TimeOf(string moment) => Array.Find(clip.Events, one => one.Name == moment).Time;
    }
}
