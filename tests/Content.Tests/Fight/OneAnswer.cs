namespace Tavrel.Content.Tests.Fight;

/// <summary>
/// Gives every enemy the same answer, without looking at whom he has before him: a step aside and then so many blows, or a shot and then a few steps back,
/// or a step straight back and then a blow, whatever is raised.
/// </summary>
internal sealed class OneAnswer(Playthrough game, EnemyCharacterController[] foes, ArenaTests.Player player, Func<int> dealt)
{
    private const float Reaction = 0.25f, Patience = 2.6f, ShootsFor = 1, WalksFor = 0.9f, StrikesFor = 0.9f, BacksFor = 0.35f;
    private const int BlowsAfterAStep = 4;

    private float raised, since;
    private int before = -1;

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    private static Key Attack => Controls.Actions[GameKeys.Attack][0];

    /// <summary>Before each frame.</summary>
    public void Decide()
    {
        if (Array.FindAll(foes, foe => !foe.IsDead).MinBy(foe => Vector3.Distance(foe.Position, Hero.Position)) is not { } foe) return;
        since += Playthrough.Frame;
        if (player == ArenaTests.Player.Retreats) StrikeAndWalkBack(foe, ShootsFor, WalksFor);
        else if (player == ArenaTests.Player.Dances) StrikeAndWalkBack(foe, StrikesFor, BacksFor);
        else StepAndStrike(foe);
    }

    private void StrikeAndWalkBack(EnemyCharacterController foe, float strikesFor, float walksFor)
    {
        if (since > strikesFor + walksFor) since = 0;
        if (since < strikesFor) Strike();
        else Walk(Hero.Position + Euler.Direction(foe.Position, Hero.Position) * 2);
    }

    private void StepAndStrike(EnemyCharacterController foe)
    {
        bool isRaised = foe.animator.StateTag is "WindUp" or "Slam";
        raised = isRaised ? raised + Playthrough.Frame : 0;
        if (before >= 0 && dealt() - before < BlowsAfterAStep && since < Patience) Strike();
        else if (raised >= Reaction)
        {
            var side = foe.Object.Right * (Vector3.Dot(Hero.Position - foe.Position, foe.Object.Right) < 0 ? -1 : 1);
            Walk(Hero.Position + side + Euler.Direction(foe.Position, Hero.Position) * 0.5f);
            (since, before) = (0, -2);
        }
        else if (before == -2) (since, before) = (0, dealt()); // the arm is down
        else
        {
            before = -1;
            if (Hero.GapTo(foe) > Hero.currentWeaponRange - 0.1f && !isRaised) Walk(foe.Position);
            else Stop();
        }
    }

    private static void Strike()
    {
        Stop();
        Controls.Press(Attack);
    }

    private void Walk(Vector3 to)
    {
        Controls.Release(Attack);
        game.Steer(to);
    }

    private static void Stop()
    {
        Controls.Release(Attack);
        Controls.Tilt("Horizontal", 0);
        Controls.Tilt("Vertical", 0);
    }
}
