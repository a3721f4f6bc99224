/*
 * Checks the minimap, the large map and the markers on both, along with how little a resting HUD
 * repaints. Things are placed at measured distances from the hero and marked; isVisible then
 * answers for the minimap and IsOnTheSheet for the large map. The tests with a click go through
 * PointOnTheLargeMap, which opens the large map and leaves the pointer on a fitting spot, so that
 * the press that follows lands there.
 */
namespace Tavrel.Content.Tests.Hud;

public sealed class MinimapTests : AtTheHud
{
    /// <summary>
    /// Read from Instance at each use, so that after a Restart the tests ask the controller then in
    /// place.
    /// </summary>
    private static MapCanvasController Map => MapCanvasController.Instance!;

    [Fact]
    public void The_gap_in_the_bridge_is_closed_on_the_map_as_soon_as_it_is_mended()
    {
        game.Restart(nameof(SceneName.Final_boss_fight_on_the_bridge));
        var gap = World.FindObject("Gap")!.Position with { Y = 0 };
        bool IsOpen() => Map.Ground!.Open.Any(point => Vector3.Distance(point, gap) < 1);
        game.Wait(1);
        Assert.False(IsOpen());
        World.Find<MechanismTrigger>()!.MechanismFinished();
        // No frame is run in between: the map's ground has to be open as soon as the call returns.
        Assert.True(IsOpen());
    }

    [Fact]
    public void Only_what_is_near_and_shown_is_marked()
    {
        MapMarker At(float metres, MarkerKind kind, bool shown = true) =>
            new SceneObject("Thing") { Position = game.HeroObject.Position + new Vector3(metres, 0, 0) }.Mark(kind, shown);
        // These two stand on either side of the minimap's reach, which lies between 16.5 and 17.5.
        // The corpse is marked even at 60.
        MapMarker near = At(16.5f, MarkerKind.Loot), far = At(17.5f, MarkerKind.Enemy);
        MapMarker body = At(60, MarkerKind.Corpse), later = At(1, MarkerKind.Loot, false);
        game.Wait(0.5f);
        Assert.True(near.isVisible());
        Assert.False(far.isVisible());
        Assert.True(body.isVisible());
        Assert.False(later.isVisible());

        near.hide();
        // Switching the object off and on mustn't undo the hide before it.
        near.Object.SetActive(false);
        near.Object.SetActive(true);
        far.Position = later.Position;
        body.Object.Destroy();
        later.show();
        game.Wait(0.5f);
        Assert.False(near.isVisible());
        Assert.True(far.isVisible());
        Assert.True(later.isVisible());
        Assert.DoesNotContain(Map.AllMarkers, marker => ReferenceEquals(marker, body));
        // Sorting by category must change nothing, since the list is kept in that order.
        Assert.Equal(Map.AllMarkers.Select(marker => marker.markerCategory).Order(), Map.AllMarkers.Select(marker => marker.markerCategory));
    }

    [Fact]
    public void What_a_task_asks_for_is_on_the_large_map_from_any_distance()
    {
        var far = new SceneObject("Bamboo") { Position = game.HeroObject.Position + new Vector3(60, 0, 0) }.Mark(MarkerKind.Pickup);
        game.Wait(0.5f);
        Assert.False(far.IsOnTheSheet);
        // Puts it on the large map at once, without a frame, while the minimap still leaves it out
        // at 60.
        far.SetGreenColorMarkerToQuest();
        Assert.True(far.IsOnTheSheet);
        Assert.False(far.isVisible());
    }

    [Fact]
    public void All_that_he_has_at_home_is_on_the_large_map_from_any_distance()
    {
        game.Restart(nameof(SceneName.Home));
        var far = new SceneObject("Bench") { Position = game.HeroObject.Position + new Vector3(60, 0, 0) }.Mark(MarkerKind.Bench);
        game.Wait(0.5f);
        Assert.True(far.IsOnTheSheet);
        Assert.False(far.isVisible());
    }

    [Fact]
    public void A_click_on_a_sign_of_the_large_map_sends_him_there_from_an_open_find_too()
    {
        game.Until(static () => !CutScene.IsAhead && !CutScene.IsPlaying);
        var crate = Catalogue.Template(Containers.SupplyCrate)!.Copy(game.HeroObject.Position + 1.2f * Vector3.UnitX);
        game.Step();
        crate.Need<BoxTrigger>().AddItem((int)ItemName.Resources_Rope, 1);
        // Searched first and then used, the crate shows its find, and the map is opened from
        // there.
        crate.Need<ContainerObject>().MarkSearched();
        crate.Need<ContainerObject>().ApplyInteraction();
        game.Until(static () => InventoryWindow.Instance!.ShowsFind, 3);
        var sheet = PointOnTheLargeMap(static sheet => sheet.PointedGoal?.Position, nearest: 8, farthest: float.MaxValue);
        // Both are taken before the click, because the map closes and he sets off; 1.5 seconds
        // later he must be more than 1 unit nearer the sign.
        var (from, sign) = (game.HeroObject.Position, sheet.PointedGoal!.Position);
        game.Press(Key.MouseLeft);
        game.Wait(1.5f);
        Assert.False(sheet.IsActive);
        Assert.True(Vector3.Distance(game.HeroObject.Position, sign) < Vector3.Distance(from, sign) - 1);
    }

    [Fact]
    public void A_click_on_open_ground_of_the_large_map_sends_him_to_that_spot()
    {
        game.Until(static () => !CutScene.IsAhead && !CutScene.IsPlaying);
        // Keeps a fight from holding him up on the way.
        game.SendEnemiesHome();
        var sheet = PointOnTheLargeMap(static sheet => sheet.PointedGround, nearest: 5, farthest: 15);
        var place = sheet.PointedGround!.Value;
        game.Press(Key.MouseLeft);
        game.Until(() => Vector3.Distance(game.HeroObject.Position with { Y = 0 }, place with { Y = 0 }) < 1.5f, 15);
    }

    /// <summary>Opens it, and moves the pointer to something that lies so far from the hero.</summary>
    private MapView PointOnTheLargeMap(Func<MapView, Vector3?> pointed, float nearest, float farthest)
    {
        game.Press(GameKeys.Map);
        game.Wait(0.5f);
        var sheet = World.Find<BigMapController>()!.view;
        // 64 by 36 points, 20 apart, span 1280 by 720. They are tried column by column, and
        // Contains stops at the first match, which leaves the pointer there for the caller's
        // click.
        var points = from x in Enumerable.Range(0, 64) from y in Enumerable.Range(0, 36) select new Vector2(20 * x, 20 * y);
        Assert.Contains(points, point =>
        {
            Controls.MovePointer(point);
            game.Wait(0.11f);
            InterfaceSystem.Current.Redraw(out _);
            return pointed(sheet) is { } place && Vector3.Distance(place, game.HeroObject.Position) is var away && away > nearest && away < farthest;
        });
        return sheet;
    }

    [Fact]
    public void It_is_turned_as_the_picture_and_knows_where_one_can_stand()
    {
        var camera = Camera.Main!;
        var hero = game.HeroObject.Position;
        foreach (var way in new[] { Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ })
        {
            // A step that goes up in the view must go up on the map too. The signs of Y differ
            // because the map counts downwards.
            Vector2 seen = camera.ToView(hero + way) - camera.ToView(hero), mapped = Map.OnMap(hero + way) - Map.OnMap(hero);
            Assert.Equal(MathF.Sign(seen.X), MathF.Sign(mapped.X));
            Assert.Equal(-MathF.Sign(seen.Y), MathF.Sign(mapped.Y));
        }

        var open = Map.Ground!.Open;
        Assert.Contains(open, point => Vector3.Distance(point, hero with { Y = 0 }) < 1);
        Assert.Equal(0, Map.Ground.Away(hero.X, hero.Z), 0.5f);
        Assert.True(Map.Ground.Away(hero.X, 500) > 300, "Far beyond the land nobody can stand.");
        // Of 1000 open points at least 970 must have ground to stand on within 1.5 units.
        Assert.InRange(open.Count(point => NavQuery.Nearest(point, 1.5f, out _)), open.Count * 0.97, open.Count);
    }

    [Fact]
    public void A_hud_at_rest_paints_nothing()
    {
        Hud.DisableJoysticHint();
        // So long a day keeps the time of day from visibly moving on and repainting the HUD.
        State.SecondsInFullDayInLocation = int.MaxValue;
        var screen = InterfaceSystem.Current;
        game.Wait(7); // until the view of his arrival is over, and has come to rest
        for (int i = 0; i < 60; i++)
        {
            game.Step();
            int painted = screen.Redraw(out _).Count;
            // The first 30 frames may still paint something; the 30 after them must not.
            Assert.True(i < 30 || painted == 0, $"Frame {i} painted {painted} areas.");
        }
    }

    [Fact]
    public void The_first_task_is_on_the_map_although_the_hero_had_none_when_it_was_marked()
    {
        // Hides the game that the other tests use: this one needs a start with the story on.
        using var game = new Playthrough("HospitalTutorial", story: true);
        game.Until(() => World.FindAll<MapMarker>().Exists(marker => marker.markerSprite == QuestUtilities.MainIcon && marker.isVisible()));
    }
}
