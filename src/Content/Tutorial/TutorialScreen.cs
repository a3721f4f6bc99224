namespace Tavrel.Content.Tutorial;

/// <summary>Makes the hints of the tutorials, which lie over the HUD and the windows. Each begins switched off.</summary>
internal static class TutorialScreen
{
    /// <summary>Over the bag and the book, under the journal and talk.</summary>
    private const int Order = BagCanvas.Order + 50;
    private const float ArrowSize = 64;

    /// <param name="name">Its words are Tutorial/Hint_ and this.</param>
    public static Advice Advice(string control, string name) => new(control, "Tutorial/Hint_" + name);

    /// <summary>As <see cref="Advice"/>, but it comes at once each time.</summary>
    public static Advice News(string control, string name) => Advice(control, name) with { IsNews = true };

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

    /// <summary>A large glint over a container.</summary>
    public static SceneObject Sparkle(SceneObject box)
    {
        var sparkle = new SceneObject("Target hint", box) { LocalPosition = new(0, 0.7f, 0) };
        sparkle.Emit(Looks.Glint with { SizeFrom = 0.36f, SizeTo = 0.36f }, rate: 0.7f, extent: new(0.15f, 0, 0.15f));
        return sparkle;
    }

    /// <summary>Lets the container glint until it has been emptied once.</summary>
    public static SceneObject Sparkling(this SceneObject container)
    {
        container.Name = container.Need<BoxTrigger>().uniqueName; // the key under which it counts as emptied
        Sparkle(container);
        return container.Add<TargetTrigger>(target => target.range = 2.6f).Object;
    }

    /// <summary>An arrow on the screen that points down at a thing of the world.</summary>
    public static SceneObject ArrowOver(SceneObject thing, float height)
    {
        var layer = new SceneObject("Arrow over " + thing.Name).Off();
        var arrow = layer.Add<Canvas>(canvas => canvas.Order = -2).Put<Picture>("Arrow", picture =>
        {
            picture.Image = "ui-down";
            picture.Color = Palette.AmberLit;
            picture.TakesPointer = false;
        });
        arrow.Area.Place(Side.BottomLeft, 0, 0, ArrowSize, ArrowSize);
        arrow.Object.Add<TutorialMapArrowController>(follower =>
        {
            follower.target = thing;
            follower.dPos = new(-ArrowSize / 2, height);
        });
        return layer;
    }

    /// <summary>The hints of the plane's lessons in bag and box. They lock no button.</summary>
    public static TutorialUIElement BagLessons(SceneObject parent) => new SceneObject("Bag lessons", parent).Add<TutorialUIElement>(lessons =>
    {
        lessons.arrows =
        [
            Named(lessons.takeAllArrow, () => [Advice("TakeAll", "TakeAll")]),
            Named(lessons.chooseItemArrow, () => [Advice($"Inventory/Slot {lessons.Cell + 1}", "Choose")]),
            Named(lessons.useArrow, () => LevelStartingTutorial.Instance is { IsChosenWanted: true } ? [Advice("Use", "Use")] : []),
            Named(lessons.buildArrow, () => [Advice("Use", "Piece")]),
            Named(lessons.closeArrow, () => [Advice("Close", "Close")]),
        ];

        SceneObject Named(string name, Func<IEnumerable<Advice>> choices)
        {
            var hint = Hint(lessons.Object, choices).Object;
            hint.Name = name;
            return hint;
        }
    });

    public static TutorialInventoryHints InventoryHints() => new SceneObject("Inventory hints").Add<TutorialInventoryHints>(hints =>
    {
        hints.takeAllHint = Hint(hints.Object,
            () => [Advice("TakeAll", InventoryManager.instance?.box is { WouldDressHim: true } ? "TakeAndWear" : "TakeAll")]).Object;
        hints.selectItemHint = Hint(hints.Object, () => [Advice($"Inventory/Slot {hints.Cell + 1}", "Choose")]).Object;
        hints.useItemHint = Hint(hints.Object, "Use", "Use");
        hints.closeWindowHint = Hint(hints.Object, "Close", "Close");
        hints.closePlayerWindowHint = Hint(hints.Object, "Close", "Close");
    });
}
