namespace Tavrel.Debug;

/// <summary>Logs what can be fought and looted in the open scene.</summary>
public static class FillTheTable
{
    public static void Calculate()
    {
        Log.Info("==========First Floor=============");
        foreach (var enemy in World.FindAll<EnemyCharacterController>()) Log.Info(enemy.Name.Replace("(Clone)", ""));
        foreach (var loot in World.FindAll<InventoryItemPercentageLootGenerator>()) Log.Info(loot.Name.Replace("(Clone)", ""));
    }
}

/// <summary>Logs how many objects each root of the open scene has.</summary>
public static class TestCount
{
    public static int GetCount(SceneObject root) => 1 + root.Children.Sum(GetCount);

    public static void Report()
    {
        foreach (var root in Scenes.Active.Roots.OrderByDescending(GetCount).Take(10)) Log.Info($"{root.Name}_###_{GetCount(root) - 1}");
        Log.Info($"Objects in {Scenes.Active.Name}: {Scenes.Active.Roots.Sum(GetCount)}");
    }
}
