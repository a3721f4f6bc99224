/*
 * Makes a foe miss and measures what follows: how long he stays open, and whom the hero's next
 * blow strikes. Both tests wait for a raised blow and then take the hero out of it, the first by
 * putting him elsewhere at once, the second by steering him frame by frame. The second repeats
 * this for fourteen pairs of angle and delay and gathers the misdirected blows, so that one
 * message reports them together.
 */
namespace Tavrel.Content.Tests.Fight;

/// <summary>Who has dodged one of several has him before him, and his next blow is for that one.</summary>
public sealed class OpenedFoeTests : InTheRing
{
    /// <summary>
    /// Seconds he stays open: 1.2 to 2 with the hero 6 away, but 2.2 to 3.5 with him only 2 away.
    /// </summary>
    [Theory, InlineData(6, 1.2f, 2), InlineData(2, 2.2f, 3.5f)]
    public void A_gunman_who_has_missed_is_open_for_longer_to_whoever_comes_up_to_him(float away, float least, float most)
    {
        var guard = Enemy(5.5f, Breed.Guard);
        guard.movementController!.HasTakenDamage = true;
        game.Until(() => guard.movementController.IsRaised && guard.animator.Progress > 0.6f, 10);
        game.PutHero(guard.Position + guard.Object.Right * away);
        game.Until(() => guard.movementController.IsOpen, 2);
        double since = GameTime.Now;
        game.Until(() => !guard.movementController.IsOpen, 5);
        Assert.InRange(GameTime.Now - since, least, most);
    }

    [Theory]
    [InlineData("Woodcutter Woodcutter"), InlineData("Patient Miner"), InlineData("Woodcutter Clerk Woodcutter")]
    public void The_first_blow_after_a_dodge_is_for_whom_he_has_opened_up(string names)
    {
        Wear(ItemName.Weapons_Hatchet);
        List<string> wrong = [];
        int dodges = 0;
        foreach (float turn in (float[])[0, 45, -45, 80, -80, 100, -100])
            foreach (float later in (float[])[0.2f, 0.5f])
            {
                State.SaveHP(State.GetMaxHP(), true);
                game.PutHero(default);
                // They stand side by side, each a little further back: x -0.8 and z 4 for the
                // first, x 0.8 and z 4.4 for the second.
                var foes = names.Split(' ').Select((name, i) => Catalogue.Template($"Enemies/{name}_T1")!.Copy(new(i * 1.6f - 0.8f, 0, 4 + i * 0.4f), Euler.Of(180))
                    .Need<EnemyCharacterController>()).ToArray();
                foreach (var foe in foes)
                {
                    foe.movementController!.HasTakenDamage = true;
                    // Who was struck is read from lost health, so a foe has to outlive the blow.
                    foe.Health = foe.StartHealth = 10_000;
                    foe.HitDamage = 1;
                }
                game.Until(() => Array.Exists(foes, foe => foe.movementController!.Threatens(Hero) && foe.animator.Progress > 0.3f), 20);
                var raised = Array.Find(foes, foe => foe.movementController!.Threatens(Hero))!;
                // The way leads from the raised foe through the hero and is then turned: 0 is
                // straight back, 80 nearly sideways.
                var to = Hero.Position + Vector3.Transform(Euler.Direction(raised.Position, Hero.Position), Euler.Of(turn)) * 4;
                // He walks only while the blow would still reach him, so he halts just outside it
                // and stays near enough to strike back.
                game.Until(() => { if (raised.movementController!.Reaches(Hero)) game.Steer(to); else game.Halt(); return raised.animator.StateTag != "WindUp"; }, 3);
                game.Halt();
                if (raised.movementController!.IsOpen)
                {
                    // Rounds that did not leave the raised foe open are not counted. A tenth of
                    // the counted ones may go wrong, in whole numbers: one of 14, none of 9.
                    dodges++;
                    game.Wait(later);
                    float[] before = [.. foes.Select(foe => (float)foe.Health)];
                    int count = Blows.Count;
                    Controls.Press(Key.Space);
                    for (float passed = 0; passed < 2 && Blows.Count == count; passed += Playthrough.Frame) game.Step();
                    Controls.Release(Key.Space);
                    // Each foe is compared with his own health from before the blow; -1 means that
                    // nobody lost any within the two seconds.
                    int hit = Array.FindIndex(foes, foe => foe.Health < before[Array.IndexOf(foes, foe)]);
                    if (hit < 0 || foes[hit] != raised)
                        wrong.Add($"{turn} {later}: {(hit < 0 ? "nobody" : foes[hit].animator.StateName)}, {string.Join(" ", foes.Select(foe => $"{Vector3.Distance(foe.Position, Hero.Position):0.0}"))}");
                }
                foreach (var foe in foes) foe.Object.Destroy();
                UntilIdle(5);
            }
        // Among three, another may have come nearer by then, and the hero strikes the nearest.
        Assert.True(wrong.Count <= dodges / 10, $"{wrong.Count} of {dodges}: {string.Join("; ", wrong)}");
    }
}
