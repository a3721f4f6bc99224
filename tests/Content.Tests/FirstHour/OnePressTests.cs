/*
 * Checks that one press of the use key both walks the hero to the thing he is offered and uses it,
 * and that he gives the walk up when somebody occupies its end. The first test plays in a whole
 * scene, the second in a small clearing laid out for it.
 */
using Tavrel.Content.Tests.Gathering;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The use key takes him to what it names, and begins.</summary>
public class OnePressTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void Through_the_kitchen_wall_one_press_leads_round_through_the_door_to_Rick_and_he_talks()
    {
        using var game = new Playthrough(story: true, prepare: () => Outfitter.WriteProgress(QuestBook.Find(FirstAid)!));
        var player = new Newcomer(game, isCareful: true);
        player.Settle();
        var rick = World.FindObject(WoundedRick)!;
        // Each round puts him at another offset from Rick. The Settle at the end closes the talk,
        // so the next press starts with no window open.
        foreach (var (x, z) in new[] { (3f, -1.5f), (3, -1), (3.5f, -1) })
        {
            game.PutHero(rick.Position + new Vector3(x, 0, z));
            game.Steer(rick.Position); // whoever stays where he has just talked to somebody wants something else
            game.Step();
            game.Halt();
            rick.GetInChildren<InteractionObject>()!.IsErrand = true;
            game.Wait(0.5f);
            Assert.Equal(rick, Hero.interactionTarget);
            game.Press(GameKeys.Interact);
            game.Until(() => QuestWindows.IsAnyVisible, 8);
            player.Settle();
        }
    }

    [Fact]
    public void Where_somebody_stands_in_his_place_he_gives_up_and_the_prompt_names_what_is_far_only_while_he_stands()
    {
        using var game = Clearing.With(site =>
        {
            var bench = site.Gatherable(Gatherables.Sticks, 0, 6);
            // The place to stand for the sticks is the very point where the person is put on the
            // next line, so he can never reach it.
            bench.Need<InteractionObject>().InteractionPosition = [new() { InteractionPosition = site.Point("Stand", new(0, 5)) }];
            site.Person(TypeCharacter.Johnny, 0, 5);
        });
        game.Wait(0.5f);
        Assert.Equal("Take branches", Clearing.Prompted);
        game.Do("hold S 0.3");
        game.Hold(GameKeys.Interact, () => Hero.IsMovingToInteract, 1);
        game.Until(() => !Hero.IsMovingToInteract && Hero.movementController.State == BaseMovementController.CharacterState.Idle, 5);
    }
}
