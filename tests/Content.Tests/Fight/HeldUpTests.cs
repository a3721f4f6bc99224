namespace Tavrel.Content.Tests.Fight;

public sealed class HeldUpTests
{
    /// <summary>Between the vegetable beds at Home, where those in front leave no room.</summary>
    [Theory, InlineData(-17.5f), InlineData(-11)]
    public void Whoever_cannot_get_at_the_hero_stands_and_waits_and_does_not_run_on_the_spot(float x)
    {
        using var game = new Playthrough();
        game.PutHero(new(x, 0, -12));
        EnemyCharacterController[] foes = [.. Enumerable.Range(-1, 3).Select(i =>
            Catalogue.Template(Bestiary.Key(Breed.Runner, Tier.T1))!.Copy(new(x + i * 0.8f, 0, -8.4f), Euler.Of(180)).Need<EnemyCharacterController>())];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        var since = new float[foes.Length];
        for (float passed = 0; passed < 9; passed += Playthrough.Frame)
        {
            GameManager.Instance!.SaveHP(100);
            var before = Array.ConvertAll(foes, foe => foe.Position);
            game.Step();
            for (int i = 0; i < foes.Length; i++)
            {
                bool isOnTheSpot = foes[i].MovementController.State == BaseMovementController.CharacterState.Moving
                    && Vector3.Distance(before[i], foes[i].Position) < 0.2f * Playthrough.Frame;
                since[i] = isOnTheSpot ? since[i] + Playthrough.Frame : 0;
                Assert.True(since[i] < 1, $"one runs on the spot at {foes[i].Position} after {passed:0.0} s");
            }
        }
    }
}
