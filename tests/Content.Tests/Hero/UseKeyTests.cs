/*
 * Plays real scenes and checks that the use key begins what its label names. The large test sends
 * the hero past each person and box several times, lets FinishAll close whatever the last try has
 * opened, reads the target and label, and only then presses the key. Two smaller tests furnish
 * their own ground: one checks the target from eight sides, the other follows the height of the
 * head during a job.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

/// <summary>The law of the use key, in real places: what its label names when it goes down is what begins.</summary>
public sealed class UseKeyTests
{
    /// <summary>
    /// Rounds over the whole list. One success per thing on average is enough: with 10 things, 10
    /// of the 30 tries must begin.
    /// </summary>
    private const int Times = 3;

    [Theory]
    [InlineData(SceneName.Flooded_Village)]
    [InlineData(SceneName.Second_Isle_Behind_the_bridge)]
    [InlineData(SceneName.Old_Ross_Cave)]
    public void Whoever_the_label_names_speaks_and_whatever_box_it_names_opens(SceneName place)
    {
        using var game = new Playthrough(GameManager.Scenes[place]);
        game.SendEnemiesHome();
        game.Until(() => !CutScene.IsPlaying && !CutScene.IsAhead, 60);
        // The fixed seed repeats the same distances and angles on each run, so a failure can be
        // reproduced.
        var random = new Random(1);
        int begun = 0;
        var things = LocationSettings.Instance!.Interactables.FindAll(IsPersonOrBox);
        foreach (var thing in Enumerable.Repeat(things, Times).SelectMany(static all => all))
        {
            float away = random.NextSingle() * 8;
            game.Do("hold D 0.1"); // until he takes a step, a tap may still be for what he has just used
            game.PutHero(thing.Position + Vector3.Transform(away * Vector3.UnitZ, Euler.Of(random.Next(360))), thing.Object);
            game.Wait(0.6f);
            FinishAll(game);
            // A random place may have no person or box in reach. Such a try is skipped, and the
            // count at the end keeps the test from passing on skips alone.
            if (TheHero.interactionTarget?.Get<InteractionObject>() is not { } named || !IsPersonOrBox(named) || !Prompted.Contains(named.Prompt)) continue;
            Assert.All(World.FindAll<ResourceController>().FindAll(static line => line.isActiveMark && line.Object.Get<InteractionObject>() != null),
                line => Assert.Same(named.GetResourceController, line));
            string what = $"\"{Prompted}\" at {TheHero.Position}";
            game.Press(GameKeys.Interact);
            game.Until(() => named is NPC_InteractionObject ? QuestWindows.IsAnyVisible : InventoryManager.instance!.box!.Shown != null, 12, what);
            begun++;
        }
        Assert.True(begun >= things.Count, $"{begun} of {things.Count}");
    }

    [Fact]
    public void What_a_task_asks_for_is_offered_from_every_side()
    {
        using var game = new Playthrough();
        var sacks = new SceneObject("Sacks") { LocalPosition = new(-8.2f, 0, -1.2f) }; // between the notice board and its lamp
        sacks.StandToBeUsed(Stock.MailSacks, 0);
        sacks.Reusable("Verb/Search", "Thing/Books", seconds: 2, reach: 2);
        game.Wait(1);
        sacks.GetInChildren<InteractionObject>()!.IsErrand = true;
        // Eight sides from 0 to 315 degrees, one unit away and so within the reach of 2.
        for (int turn = 0; turn < 360; turn += 45)
        {
            game.PutHero(sacks.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)), sacks);
            game.Wait(0.5f);
            Assert.True(TheHero.interactionTarget == sacks, $"{turn} degrees at {TheHero.Position}, not {TheHero.interactionTarget?.Name}");
        }
    }

    [Fact]
    public void He_kneels_at_what_lies_on_the_ground_until_it_is_done_or_he_steps_away()
    {
        using var game = With(site => site.Put(Stock.Books[1], 0, 1).Reusable("Verb/PutUp", "Thing/Books", seconds: 5));
        var body = game.HeroObject.Need<Creature>();
        float standing = EyesOf(body);
        game.Press(GameKeys.Interact);
        game.Wait(2.5f);
        Assert.InRange(EyesOf(body), 0, standing * 0.75f);
        // Together 3.5 of the job's 5 seconds have passed by the end of this, so it is the step
        // that gets him up and not the end of the job.
        game.Do("hold S 1");
        Assert.InRange(EyesOf(body), standing * 0.9f, standing * 1.1f);
    }

    private static float EyesOf(Creature body) => body.Joint(Bone.Head).Y - body.Position.Y;

    /// <summary>
    /// "and" binds before "or" here: a person, or else a box without a password.
    /// </summary>
    private static bool IsPersonOrBox(InteractionObject thing) => thing is NPC_InteractionObject or ContainerObject and not PasswordContainerObject;

    /// <summary>Until the key works again.</summary>
    private static void FinishAll(Playthrough game)
    {
        // Gives up without failing after 60 rounds of half a second. A quest window takes the use
        // key, another window Escape; with neither open it just waits.
        for (int i = 0; i < 60 && (QuestWindows.IsAnyVisible || Controls.IsInWindow || TheHero.IsOccupied || PausesThePlayer.SecondsSince < 2); i++)
        {
            if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
            else if (Controls.IsInWindow) game.Press(Key.Escape);
            game.Wait(0.5f);
        }
    }
}
