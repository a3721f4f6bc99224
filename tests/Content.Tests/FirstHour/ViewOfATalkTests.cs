/*
 * Checks where the hero and the camera are while somebody talks. A test sets the hero down near a
 * speaker, starts a talk or shows a line, lets the movement come to rest and then measures places,
 * heights or what is left lying about. The scenes in the kitchen begin with AtTheKitchenTable,
 * then place the hero, then call TalkToRick, which needs him within reach of Rick.
 */
namespace Tavrel.Content.Tests.FirstHour;

public sealed class ViewOfATalkTests
{
    [Fact]
    public void The_hero_walks_up_to_whoever_greets_him_across_a_yard()
    {
        using var game = new Playthrough("LarsonShop");
        var jane = World.FindAll<ISpeaker>().Find(static one => one.IsKnownAs(TypeCharacter.Larson))!;
        // Six units off, and no key is pressed: the talk has to start by itself. To end between 1
        // and 1.7 units away, the distance must shrink by at least 4.3.
        game.PutHero(jane.Position + new Vector3(6, 0, 0));
        game.Until(static () => QuestWindows.IsTalk, 20);
        game.Wait(3);
        Assert.InRange(Vector3.Distance(game.HeroObject.Position, jane.Position), 1, 1.7f);
    }

    /// <summary>Rick asks something as soon as he has had his say. The view used to swing out and back in between, and he was gone before the answer.</summary>
    [Fact]
    public void The_view_stays_with_somebody_who_goes_on_in_a_second_talk()
    {
        const string Quest = "Tutorial_Hospital";
        using (new Playthrough("Home", 1, story: true)) { }
        using var game = new Playthrough("HospitalTutorial", 1, story: true, prepare: () => Outfitter.WriteProgress(QuestBook.Find(Quest)!));
        new Newcomer(game, isCareful: true).Settle();
        game.Wait(12);
        // Brings the quest to "MeetRick": nodes with an objective before it are set to True, it
        // alone becomes active, and the break leaves the later ones untouched.
        foreach (var node in QuestJournal.Instance!.FindQuest(Quest)!.Nodes.Where(node => node.Objective != null))
        {
            bool isDue = node.Id == "MeetRick";
            node.SetState(isDue ? QuestNodeState.Active : QuestNodeState.True, isDue);
            if (isDue) break;
        }
        game.Wait(3);
        game.PutHero(World.FindObject("Rick in the hall")!.Position + new Vector3(-1, 0, -1));
        game.Wait(1);
        game.Press(GameKeys.Interact);
        var alert = QuestAlertUI.Instance!;
        game.Until(() => alert.IsVisible, 3);
        // The camera has to be at rest, since its position on the next line is the measure for all
        // that follows.
        game.Wait(1.5f);

        var view = CameraController.Instance!.Position;
        while (alert.IsVisible)
        {
            game.Press(GameKeys.Interact);
            game.Wait(0.3f);
        }
        // The gap between the two talks, looked at every 0.05 seconds. The camera may stray by no
        // more than 0.1, and the limit on waited ends the loop if no second talk comes within 2
        // seconds.
        for (float waited = 0; !alert.IsVisible; waited += 0.05f)
        {
            Assert.InRange(waited, 0, 2);
            Assert.InRange(Vector3.Distance(view, CameraController.Instance.Position), 0, 0.1f);
            game.Wait(0.05f);
        }

        game.Wait(3);
        game.Press(GameKeys.Interact);
        game.Until(() => !alert.IsVisible, 2);
        // He must still be there when the second talk closes, and leave only after it, within 4
        // seconds.
        var rick = World.FindObject("Rick in the hall")!;
        Assert.True(rick.IsActive);
        game.Until(() => !rick.IsActive, 4);
    }

    [Fact]
    public void In_a_room_the_hero_steps_out_from_behind_the_wall()
    {
        using var game = AtTheKitchenTable();
        game.PutHero(new(-7.3f, 1.1f, 6.2f)); // in the archway
        // Makes sure that he really starts out behind the wall; otherwise the last check would
        // pass without his having moved.
        Assert.True(CameraController.Instance!.IsBehindWalls(game.HeroObject.Position));
        TalkToRick(game);
        Assert.False(CameraController.Instance.IsBehindWalls(game.HeroObject.Position));
    }

    [Fact]
    public void Nobody_talks_to_Rick_from_the_steps()
    {
        using var game = AtTheKitchenTable();
        game.PutHero(Rick.Position + new Vector3(1.95f, -0.6f, -1.15f));
        // Setting him down could have lifted him to the floor. Only if he stands 0.4 to 1 lower
        // does the talk have anything to put right.
        Assert.InRange(Rick.Position.Y - game.HeroObject.Position.Y, 0.4f, 1);
        TalkToRick(game);
        Assert.Equal(Rick.Position.Y, game.HeroObject.Position.Y, 0.3f);
    }

    [Fact]
    public void No_severed_limb_lies_on_somebody_who_speaks()
    {
        using var game = AtTheKitchenTable();
        // Limbs hang under the object tagged "PartsOfEnemy". One lies a unit above Rick and must
        // go, the other five units aside and must stay.
        SceneObject Limb(Vector3 from) => new("Arm", GameManager.GetParentOfTag("PartsOfEnemy")) { Position = Rick.Position + from };
        SceneObject near = Limb(Vector3.UnitY), far = Limb(Vector3.UnitX * 5);
        game.PutHero(Rick.Position + new Vector3(-1, 0, -0.6f));
        TalkToRick(game);
        Assert.True(near.IsDestroyed);
        Assert.False(far.IsDestroyed);
    }

    [Theory]
    [InlineData("<Hero>It's going to rain.", false)]
    [InlineData("<Hero><Grave>He would have liked the rain.", true)]
    [InlineData("<Rick><Ghost>I hope that it rains.", true)]
    public void The_view_comes_nearer_for_a_word_on_the_dead(string line, bool comesNearer)
    {
        using var game = new Playthrough();
        game.Wait(4);
        var camera = CameraController.Instance!;
        // Noted before the line is shown. The check below asks only whether this value has
        // changed, not by how much: it does for <Grave> and <Ghost>, and doesn't for a plain line.
        var usual = camera.Coming;
        QuestAlertUI.Instance!.ShowAlert(line);
        game.Until(static () => QuestAlertUI.Instance.IsVisible);
        game.Wait(1);
        Assert.Equal(comesNearer, camera.Coming != usual);
    }

    private static SceneObject Rick => World.FindObject(HomeOfTheFirstDays.WoundedRick)!;

    private static Playthrough AtTheKitchenTable()
    {
        var game = Outfitter.Begin(HomeOfTheFirstDays.Stash, HomeOfTheFirstDays.Summons);
        game.Wait(1);
        return game;
    }

    private static void TalkToRick(Playthrough game)
    {
        // The hero may first have to walk to his place, hence up to 5 seconds until the talk
        // shows, and 2 more for him and the camera to settle before anything is measured.
        game.Press(GameKeys.Interact);
        game.Until(static () => QuestAlertUI.Instance!.IsVisible, 5);
        game.Wait(2);
    }
}
