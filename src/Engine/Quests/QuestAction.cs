namespace Tavrel.Engine.Quests;

/// <summary>Runs once when its quest or node enters a state.</summary>
public abstract class QuestAction : QuestPart
{
    public abstract void Execute();

    /// <summary>A failing action is logged, and the others still run.</summary>
    public static void ExecuteAll(IEnumerable<QuestAction> actions)
    {
        foreach (var action in actions)
        {
            try
            {
                action.Execute();
            }
            catch (Exception error)
            {
                Log.Error(error, $"{action.GetType().Name} of quest {action.Quest}");
            }
        }
    }
}
