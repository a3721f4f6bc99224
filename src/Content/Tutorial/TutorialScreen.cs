namespace Tavrel.Content.Screens;

/// <summary>Makes the hints of the tutorials, which lie over the HUD and the windows. Each begins switched off.</summary>
internal static class TutorialScreen
{
    /// <summary>Over the bag and the book, under the journal and talk.</summary>
    private const int Order = BagCanvas.Order + 50;

    /// <param name="name">Its words are Tutorial/Hint_ and this.</param>
    public static Advice Advice(string control, string name) => new(control, "Tutorial/Hint_" + name);

    public static SceneObject Hint(SceneObject? parent, string control, string name, float seconds = float.PositiveInfinity)
    {
        var hint = Hint(parent, () => [Advice(control, name)]);
        hint.Seconds = seconds;
        return hint.Object;
    }

    public static TutorialHint Hint(SceneObject? parent, Func<IEnumerable<Advice>> choices)
    {
        var layer = new SceneObject("TutorialHint", parent);
        layer.SetActive(false);
        layer.Add<Canvas>(canvas => canvas.Order = Order);
        return layer.Add<TutorialHint>(hint => hint.Choices = choices);
    }

    public static TutorialInventoryHints InventoryHints() => new SceneObject("Inventory hints").Add<TutorialInventoryHints>(hints =>
    {
        hints.takeAllHint = Hint(hints.Object, "TakeAll", "TakeAll");
        hints.selectItemHint = Hint(hints.Object, () => [Advice($"Inventory/Slot {hints.Cell + 1}", "Choose")]).Object;
        hints.useItemHint = Hint(hints.Object, "Use", "Use");
        hints.closeWindowHint = Hint(hints.Object, "Close", "Close");
        hints.closePlayerWindowHint = Hint(hints.Object, "Close", "Close");
    });
}
