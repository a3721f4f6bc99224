/*
 * Drops the hero near usable things sixty times, lets him walk a little, and checks that pressing
 * the use key starts on the very thing that the label named. The label and the target are noted
 * before the press, and interactionObject is compared with them after it. Rounds without a label,
 * or in which he is busy or declines, don't count, so the number of deeds begun is checked at the
 * end.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

/// <summary>Somebody who wanders about and presses the use key wherever a label stands, for a moment or for longer.</summary>
public sealed class LabelAndDeedTests
{
    private static readonly Key[] ways = [Key.W, Key.A, Key.S, Key.D];

    [Theory]
    [InlineData("LevelRocksEasy", false), InlineData("Hospital", false), InlineData("Flooded_Village", true)]
    public void What_a_press_begins_is_what_the_label_named(string place, bool isBagFull)
    {
        using var game = new Playthrough(place);
        if (isBagFull) LeaveRoom(ItemName.Resources_Rope, 0);
        // A fixed seed makes each run take the same draws, so a failing round can be repeated.
        var chance = new Random(1);
        int begun = 0;
        for (int time = 0; time < 60; time++)
        {
            game.SendEnemiesHome();
            game.PutHero(SomewhereNear(chance));
            // Invariant writes a decimal point whatever the language of the machine. He walks for
            // 0.1 to 0.6 seconds.
            game.Do(FormattableString.Invariant($"hold {ways[chance.Next(ways.Length)]} {0.1f + 0.5f * chance.NextSingle()}"));
            game.Wait(chance.NextSingle());
            // Closes what an earlier round has left open, five windows at most, so one that won't
            // close can't hang the test.
            for (int window = 0; window < 5 && (Controls.IsInWindow || QuestWindows.IsAnyVisible); window++)
            {
                game.Press(QuestWindows.IsAnyVisible ? Key.E : Key.Escape);
                game.Wait(0.5f);
            }
            string label = Prompted;
            var named = TheHero.interactionTarget;
            if (label.Length == 0 || TheHero.IsOccupied) continue;

            // Cleared first, so that whatever stands here afterwards comes from this press and not
            // from an earlier round.
            TheHero.interactionObject = null;
            game.Do($"hold E {(label.StartsWith("Hold") ? 0.6f : 0.1f)}");
            if (TheHero.interactionObject.OrNone() is not { } used) continue; // he has said why not
            Assert.True(used.Object == named, $"{time}: \"{label}\" has led to {used.Object.Name}.");
            begun++;
        }
        // Without a lower bound the test would pass even if every round had been skipped.
        Assert.InRange(begun, 20, 60);
    }

    /// <summary>Within a few metres of something that he can use.</summary>
    private static Vector3 SomewhereNear(Random chance)
    {
        var things = LocationSettings.Instance!.Interactables.FindAll(static thing => thing.CanInteract);
        for (int tries = 0; tries < 100; tries++)
        {
            // Up to 4 metres off along each axis, then moved to ground that he can walk on within
            // 2 metres. After a hundred misses he stays where he is.
            var aside = new Vector3(chance.NextSingle() - 0.5f, 0, chance.NextSingle() - 0.5f) * 8;
            if (NavQuery.Nearest(things[chance.Next(things.Count)].Position + aside, 2, out var ground, TheHero.navAgent.Areas)) return ground;
        }
        return TheHero.Position;
    }
}
