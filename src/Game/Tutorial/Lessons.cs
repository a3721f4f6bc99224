using Kestrin.Holdfast;

namespace Tavrel.Game.Tutorial;

/// <summary>The buttons of the HUD that a lesson may wait for.</summary>
public enum HudButton { Attack, Interact, Sneak, Bag, Journal, Blueprints }

/// <summary>A lesson that stands in a scene. It is told what the player does, and answers to what it waits for.</summary>
public interface ILesson
{
    void HudButtonPressed(HudButton button) { }
    void ItemChosen(InventoryItemBase? item) { }
    void ItemDragged(InventoryItemBase? item) { }
    void ItemUsed(ItemName item) { }

    /// <summary>Take-all was pressed, and nothing has been taken yet.</summary>
    void TakingAll() { }
    void TookAll() { }
    void ItemPutOn(InventoryItemBase item) { }
    void ItemPacked(InventoryItemBase item) { }
    void ContainerUsed(string name) { }
    void FurnitureChosen() { }
    void EnemyDied(string name) { }
}

/// <summary>The lessons that are being given.</summary>
public static class Lessons
{
    private static readonly PerRun<List<ILesson>> given = new(() => []);

    /// <summary>Begins a lesson, which is told what the player does until it is destroyed.</summary>
    public static void Begin<T>(T lesson) where T : Component, ILesson
    {
        given.Value.RemoveAll(old => old is Component { IsDestroyed: true });
        if (!given.Value.Contains(lesson)) given.Value.Add(lesson);
    }

    public static void Tell(Action<ILesson> news)
    {
        foreach (var lesson in given.Value.ToArray())
            if (lesson is Component { IsDestroyed: false }) news(lesson);
    }
}
