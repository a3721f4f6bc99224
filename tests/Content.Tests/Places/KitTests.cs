/*
 * Five tests, each opening its own Playthrough in a named scene and closing it at the end through
 * using. They change the running world directly, by emptying a box, moving an enemy or adding
 * components, let game time pass with Wait, and read the result back from World, Status or the
 * stored preferences. The first also restarts the game, to see what has been saved.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class KitTests
{
    [Fact]
    public void Shelves_in_the_pantry_can_be_searched_and_stay_empty_afterwards()
    {
        using var game = new Playthrough("Small_Cave_1_T1");
        var shelves = World.FindAll<BoxTrigger>().FindAll(box => box.Title == "BoxTitle/Shelves");
        Assert.NotEmpty(shelves);
        Assert.True(shelves.TrueForAll(box => !box.IsEmpty));
        // The names must differ, because after the restart the emptied box is found again by its
        // name alone, and Single would throw on a second match.
        Assert.Equal(shelves.Count, shelves.DistinctBy(box => box.uniqueName).Count());

        string name = shelves[0].uniqueName;
        shelves[0].items = [];
        shelves[0].Object.Need<ISaveable>().Save();
        game.Restart();
        Assert.True(World.FindAll<BoxTrigger>().Single(box => box.uniqueName == name).IsEmpty);
    }

    [Fact]
    public void Nothing_grows_on_what_a_quest_adds_and_the_stream_is_crossed_by_its_bridge()
    {
        Vector3 spot = new(-26, 0, -24);
        using var game = new Playthrough("LevelJungleEasy", furnish: () =>
            Atlas.AddTo(SceneName.LevelJungleEasy, site => site.Take(spot.X, spot.Z, 3)));
        Assert.DoesNotContain(World.FindAll<Prop>(), prop => prop.Name == "Thing" && Vector3.Distance(prop.Position, spot) < 2.5f);

        var path = new NavPath();
        // The single & runs both calls, so west and east are both assigned for the next line; with
        // && the compiler would not accept east there.
        Assert.True(NavQuery.Nearest(new(-19, 0, -3), 1, out var west) & NavQuery.Nearest(new(-5, 0, 3), 1, out var east));
        Assert.True(NavQuery.Find(west, east, path));
        // A straight way would keep Z between about -3 and 3, so a corner below -3.9 shows that he
        // goes round by the bridge.
        Assert.Contains(path.Corners, corner => corner.Position.Z < -3.9f);
    }

    [Fact]
    public void The_hint_to_walk_low_waits_for_somebody_in_the_picture_and_goes_once_he_has_noticed()
    {
        using var game = new Playthrough("LevelJungleEasy");
        var enemy = game.Nearest<EnemyCharacterController>();
        game.SendEnemiesHome(but: enemy);
        enemy.Object.Position = game.HeroObject.Position + new Vector3(6, 0, -6);
        game.Wait(0.2f);
        Assert.False(Status.Instance!.SneakTutorial!.IsActive);

        game.PutHero(enemy.Position + new Vector3(1, 0, 0));
        game.Wait(3);
        // That the hint is inactive would also hold if it had never come up, so the stored flag is
        // checked with it.
        Assert.True(PlayerPrefsX.GetBool("Hint_Sneak"));
        Assert.False(Status.Instance.SneakTutorial.IsActive);
    }

    [Fact]
    public void Boxes_without_a_name_are_numbered_on_from_the_last()
    {
        using var game = new Playthrough("Clean_scene");
        var root = new SceneObject("Loot");
        var names = new UniqenameGenerateInEditMode(root, root);
        BoxTrigger first = Box(""), named = Box("safe");
        // The first pass fills only the empty name. The second has to count on from loot_1 and
        // leave both names that are already there.
        names.FillEmptyLootNames();
        var later = Box("");
        names.FillEmptyLootNames();
        Assert.Equal(["loot_1", "safe", "loot_2"], [first.uniqueName, named.uniqueName, later.uniqueName]);

        BoxTrigger Box(string name)
        {
            var thing = new SceneObject("Box", root);
            thing.SetActive(false);
            return thing.Add<BoxTrigger>(box => box.uniqueName = name);
        }
    }

    [Fact]
    public void Footprints_go_left_right_left_and_end_with_the_path()
    {
        using var game = new Playthrough("Clean_scene");
        var walker = new SceneObject("Walker");
        walker.Add<PathMover>(mover => { mover.Points = [new(0, 0, 2)]; mover.Speed = 1; });
        walker.Add<FootStepMark>(steps => { steps.leftFoot = Foot(-0.1f); steps.rightFoot = Foot(0.1f); steps.Delay = 0.75f; }).StartMoving();
        game.Wait(8);
        // The feet hang 0.1 to either side of a walker who moves along Z, so the sign of X tells
        // left (-1) from right (1). His 2 units take 2 seconds; the rest of the 8 would show
        // prints that came after his arrival.
        Assert.Equal([-1, 1, -1], World.System<ParticleQueue>().Bursts.Where(burst => burst.Kind == ParticleStyle.Footprint)
            .Select(burst => MathF.Sign(burst.Place.X)));

        ParticleEmitter Foot(float x) => new SceneObject("Foot", walker) { LocalPosition = new(x, 0, 0) }
            .Add<ParticleEmitter>(foot => { foot.Kind = ParticleStyle.Footprint; foot.PlaysOnStart = false; });
    }
}
