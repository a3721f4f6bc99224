/*
 * Plays the puzzle of the torn plan with mouse, keys and gamepad, and checks that the solved plan
 * opens a hidden store. The test runner makes a new instance for each test, so the constructor and
 * Dispose give each its own game. Open must come first, as the pieces exist only while the puzzle
 * is shown; Drag and Target then work in screen coordinates, while targetPosition belongs to the
 * canvas.
 */
namespace Tavrel.Content.Tests.Games;

public sealed class PuzzleTests : IDisposable
{
    private readonly Playthrough game = new("Abandoned_observer_station");

    private static PuzzlesGameplay Puzzle => World.Find<PuzzlesGameplay>()!;
    private static ContainerObject Store => Loot.Looter.Box("Groundsman's store").Object.Need<ContainerObject>();

    public PuzzleTests() => game.SendEnemiesHome();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_torn_plan_shows_the_store_under_the_grass_and_what_lies_right_stays_so()
    {
        Open();
        Assert.False(Store.CanInteract);
        var first = Puzzle.actions[3];
        var start = Middle(first.Area);
        // Dropped short of its place: the piece must get its scale back and still count as
        // unfinished.
        Drag(first, start + new Vector2(-60, -30));
        Assert.Equal(first.scale, first.Area.Scale);
        Assert.Equal(Gameplay.Status.InProcess, first.gameplayStatus);
        foreach (var piece in Puzzle.actions.Take(6)) Drag(piece, Target(piece));
        Assert.All(Puzzle.actions.Take(6), piece => Assert.Equal(Gameplay.Status.Complete, piece.gameplayStatus));
        game.Press(Key.Escape);
        game.Wait(1);
        // Overwrites the saved contents with a single can; the lance must turn up at the end
        // nevertheless.
        Store.boxTrigger!.items = [ItemPieces.Of(ItemName.Food_CannedMeat, 1)]; // as it was before there was a treasure
        Store.Save();

        game.Restart();
        game.SendEnemiesHome();
        Open();
        // The six pieces laid before the restart are still in place, so only the rest are dragged.
        Assert.Equal(6, Puzzle.Placed.Count());
        foreach (var piece in Puzzle.actions.Skip(6)) Drag(piece, Target(piece));
        Assert.True(Store.CanInteract);
        game.Press(GameKeys.Interact);
        game.Until(() => World.Find<PuzzlesGameplay>() == null, 3);

        game.Restart();
        game.SendEnemiesHome();
        game.Use(Store, () => Loot.Looter.Window.Shown != null);
        Assert.True(Loot.Looter.Window.Shown!.ExistItem((int)ItemName.WeaponUnique_TinLanceTier3));
    }

    [Theory]
    [InlineData(Key.Enter, Key.Left, Key.Right, Key.Up, Key.Down)]
    [InlineData(Key.GamepadA, Key.GamepadLeft, Key.GamepadRight, Key.GamepadUp, Key.GamepadDown)]
    public void Pieces_are_moved_by_keys_too(Key take, Key left, Key right, Key up, Key down)
    {
        Open();
        game.Press(right);
        // The first press of a direction gives the focus to a piece. Single fails if none or
        // several have it.
        var piece = Puzzle.actions.Single(piece => piece.face.HasFocus);
        game.Press(take);
        Assert.True(piece.IsHeld);
        // At most 60 steps, so that a piece that won't move fails at the check below and doesn't
        // loop for ever.
        for (int steps = 0; steps < 60 && Way(piece) is { } way; steps++) game.Press(way);
        game.Press(take);
        Assert.Equal(Gameplay.Status.Complete, piece.gameplayStatus);

        Key? Way(PuzzlesPieceDragAndDrop piece)
        {
            var rest = piece.targetPosition - piece.Area.AnchoredPosition;
            // Sideways first, then up or down, until both are within 30. With (75, -40) left to go
            // it answers right until X is small enough, and then down.
            if (MathF.Abs(rest.X) > 30) return rest.X > 0 ? right : left;
            if (MathF.Abs(rest.Y) > 30) return rest.Y > 0 ? up : down;
            return null;
        }
    }

    private static Vector2 Middle(Area area) => area.ToScreen(area.Size / 2);

    private static Vector2 Target(PuzzlesPieceDragAndDrop piece) =>
        Middle(piece.Area) + (piece.targetPosition - piece.Area.AnchoredPosition) * piece.Area.Canvas!.Factor + new Vector2(12, -9);

    private void Open()
    {
        game.Use(World.Find<PuzzleObject>()!, () => World.Find<PuzzlesGameplay>() != null);
        game.Wait(0.6f);
    }

    private void Drag(PuzzlesPieceDragAndDrop piece, Vector2 to)
    {
        var from = Middle(piece.Area);
        Controls.MovePointer(from);
        // The pointer must rest on the piece for a step before the button goes down, or the press
        // would not find it.
        game.Step();
        Controls.Press(Key.MouseLeft);
        game.Step();
        for (int i = 1; i <= 6; i++)
        {
            // Six small moves with a step after each, as a drag is only noticed while the game
            // runs. Dividing by 6f matters: with whole numbers the pointer would jump at the last
            // move.
            Controls.MovePointer(Vector2.Lerp(from, to, i / 6f));
            game.Step();
        }
        Controls.Release(Key.MouseLeft);
        game.Wait(0.1f);
    }
}
