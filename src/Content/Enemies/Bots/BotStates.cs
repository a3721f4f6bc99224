namespace Tavrel.Content.Enemies;

/// <summary>The state machine of all bots: the hero's own attacks, each with a moment before it in which it can be seen coming.</summary>
internal static class BotStates
{
    private const string Rest = "Idle1", Wreck = "AxeWreckingTrigger";
    private const float ToStrike = 0.35f, ToAim = 0.6f;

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
            var raised = isShot ? style.Waiting.With(ToAim, (0, "BlowBegun"), (0, "Aim")) : style.Waiting.With(ToStrike, (0, "BlowBegun"),
                (0, "Threaten"));
            var wide = clip.With([.. clip.Events.Select(moment => moment.Name is "Hit" or "Shoot" ? moment with { Name = "AttackWide" } : moment)]);
            states.AddRange(new ClipState(ready, raised) { Tag = "WindUp" }, new(lands, clip) { SpeedBy = "AttackSpeed" },
                new(misses, wide) { SpeedBy = "AttackSpeed" });
            ways.AddRange(new Transition("*", ready, $"Attack{number}Trigger & {style.When}", 0.15f), new(ready, lands, "end & !Dodged", 0),
                new(ready, misses, "end", 0));
            foreach (string done in (string[])[lands, misses])
            {
                // A raised gun gets no further trigger.
                if (isShot) ways.Add(new(done, ready, "end & Attacking", 0));
                ways.Add(new(done, isShot ? "Lower" : Rest));
            }
        }
        return new()
        {
            States = [.. states], Transitions = [.. ways], Values = [("Weapon", -1), ("AttackSpeed", 1)],
            Triggers = ["Attack1Trigger", "Attack2Trigger", "Attack3Trigger", "Attack4Trigger", Wreck, "Jump", "JumpEnd"],
        };
    }
}
