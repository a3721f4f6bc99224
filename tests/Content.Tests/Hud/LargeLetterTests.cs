/*
 * Opens a window with the usual letters and then with the large ones, and compares their height.
 * Highest does the work for one size: it measures the visible labels line by line and checks that
 * they stay inside their panel. It closes the window again, so that the next call can open it with
 * the same key.
 */
namespace Tavrel.Content.Tests.Hud;

public sealed class LargeLetterTests : AtTheHud
{
    [Theory]
    [InlineData(GameKeys.Bag)]
    [InlineData(GameKeys.Skills)]
    [InlineData(GameKeys.Blueprints)]
    [InlineData(GameKeys.Journal)]
    [InlineData(GameKeys.Repair)]
    [InlineData(GameKeys.Store)]
    public void Large_letters_reach_the_window_and_stay_in_it(string key)
    {
        float usual = Highest(HudSize.Size.Usual), large = Highest(HudSize.Size.Large);
        Assert.True(large > usual * 1.1f, $"The highest running text went from {usual} to {large}.");

        float Highest(HudSize.Size size)
        {
            HudSize.Chosen = size;
            game.Press(key);
            game.Wait(1);
            InterfaceSystem.Current.Redraw(out _);
            float highest = 0;
            var lines = new List<SKRect>();
            foreach (var panel in World.FindAll<Panel>())
                foreach (var label in panel.Object.GetAllInChildren<Label>(activeOnly: true))
                {
                    // AddLinesIn appends, so without this the lines of earlier labels would be
                    // checked again.
                    lines.Clear();
                    label.AddLinesIn(panel.Area, lines);
                    foreach (var line in lines)
                    {
                        Assert.True(line.Left > -1 && line.Right < panel.Area.Width + 1, $"{size}: \"{label.Text}\" leaves {panel.Object.Name}.");
                        // Styles of 20 and more are left out as too large for running text. If
                        // none is found, highest stays 0 and the comparison above fails.
                        if (label.Style.Size < 20) highest = MathF.Max(highest, MathF.Abs(line.Height));
                    }
                }
            game.Press(Key.Escape);
            game.Wait(1);
            return highest;
        }
    }
}
