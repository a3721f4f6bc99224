/*
 * Cracks the pay safe by feeling for the trembling of its locks. The Safe works through its Cells
 * in order: each has a Direction to turn in and a jiggleAmplitude that reaches 1 at its number.
 * One test plays this with keys, gamepad bumpers or the mouse, the other calls TestNumber, which
 * sets the trembling, and TryLockNumber, which may open the lock. Enter has to come first, since
 * the Safe exists only while its dial is shown.
 */
namespace Tavrel.Content.Tests.Games;

public sealed class SafeTests
{
    private static SafeContainerObject Box => Loot.Looter.Box("Company pay safe").Object.Need<SafeContainerObject>();

    [Theory]
    [InlineData(Key.A, Key.D)]
    [InlineData(Key.GamepadLeftBumper, Key.GamepadRightBumper)]
    [InlineData(Key.MouseLeft, Key.MouseLeft)]
    public void Whoever_feels_the_locks_tremble_cracks_the_pay_safe_and_it_stays_open(Key onwards, Key back)
    {
        using var game = new Playthrough("Cave1");
        game.SendEnemiesHome();
        Enter(game);
        var safe = World.Find<Safe>()!;
        int[] ways = [.. safe.Cells.Select(cell => cell.Direction)];
        // The ways alternate: the second lock turns against the first, the third again like the
        // first.
        Assert.Equal(ways[0], -ways[1]);
        Assert.Equal(ways[0], ways[2]);
        game.Press(GameKeys.Interact);
        Assert.True(safe.IsOpen); // it can't be opened yet

        foreach (var cell in safe.Cells)
        {
            var key = cell.Direction > 0 ? onwards : back;
            if (key == Key.MouseLeft) Drag(game, safe.Dial, cell);
            else
            {
                while (cell.jiggleAmplitude < 1) game.Press(key);
                Assert.False(cell.IsOpen); // the dial is still turning
                game.Until(() => cell.IsOpen, 1);
            }
        }
        Assert.Null(safe.activeCell);
        game.Wait(0.5f);
        game.Press(Key.Escape); // leaves it without taking anything
        game.Wait(0.5f);

        game.Restart();
        // After the restart, using the box leads straight to its contents without the dial, and
        // nothing is missing from them.
        game.Use(Box, () => Loot.Looter.Window.Shown != null);
        Assert.False(Loot.Looter.Window.Shown!.IsEmpty);
    }

    [Fact]
    public void A_lock_opens_only_on_its_number_after_a_turn_its_way()
    {
        using var game = new Playthrough("Cave1");
        game.SendEnemiesHome();
        Enter(game);
        var safe = World.Find<Safe>()!;
        var cell = safe.Cells[0];
        safe.TryLockNumber(0, 0);
        // Tries all 60 numbers in the lock's own direction; Single demands that exactly one of
        // them gives the full trembling.
        uint number = (uint)Enumerable.Range(0, 60).Single(number =>
        {
            safe.TestNumber((uint)number, cell.Direction);
            return cell.jiggleAmplitude == 1;
        });
        // Between 10 and 49, so that the offsets below stay on the dial: 49 + 10 is 59, the last
        // number.
        Assert.InRange(number, 10u, 49u);
        // A tenth is lost with each step away from the number: one off leaves 0.9, nine off 0.1,
        // ten off nothing.
        foreach (var (off, strength) in new[] { (1, 0.9f), (9, 0.1f), (10, 0) })
        {
            safe.TestNumber(number + (uint)off, cell.Direction);
            Assert.Equal(strength, cell.jiggleAmplitude, 0.001f);
        }
        safe.TestNumber(number, -cell.Direction);
        Assert.Equal(0, cell.jiggleAmplitude);
        // The right number the wrong way, then the wrong number the right way; neither may open
        // the lock.
        safe.TryLockNumber(number, -cell.Direction);
        safe.TryLockNumber(number + 1, cell.Direction);
        Assert.Equal(0, safe.activeCellNum);
        safe.TryLockNumber(number, cell.Direction);
        // The same try once more: the count must end at 1, so the next lock isn't opened along
        // with this one.
        safe.TryLockNumber(number, cell.Direction);
        Assert.Equal(1, safe.activeCellNum);
    }

    private static void Enter(Playthrough game)
    {
        game.Use(Box, () => World.Find<Safe>() != null);
        game.Wait(0.3f);
    }

    /// <summary>Round the dial with the button held down, until the lock trembles most.</summary>
    private static void Drag(Playthrough game, DialRotation dial, CellController_Safe cell)
    {
        float angle = 0;
        // The pointer has to be on the dial before the button goes down. The loop then turns one
        // RotationStep at a time and gives up after 200 steps.
        Point();
        Controls.Press(Key.MouseLeft);
        game.Step();
        for (int steps = 0; cell.jiggleAmplitude < 1 && steps < 200; steps++)
        {
            angle += cell.Direction * DialRotation.RotationStep;
            Point();
            game.Step();
        }
        Controls.Release(Key.MouseLeft);
        game.Wait(0.1f);
        Assert.True(cell.IsOpen);

        void Point()
        {
            var area = dial.face.Area;
            // SinCos gives the sine first, hence (y, x). The pointer circles at 0.4 of the width,
            // inside the edge at 0.5: on a dial 200 wide, angle 0 lies 80 to the side of the
            // middle.
            var (y, x) = MathF.SinCos(angle * MathF.PI / 180);
            Controls.MovePointer(area.ToScreen(area.Size / 2 + new Vector2(x, y) * area.Width * 0.4f));
        }
    }
}
