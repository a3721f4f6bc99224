using System.Globalization;
using Kestrin.Holdfast;

namespace Tavrel.Game.Core;

/// <summary>Which blueprints were learned or found.</summary>
public sealed partial class GameManager
{
    private const string BookReadAtLevel = "BookReadAtLevel";

    private readonly List<int> foundingBlueprints = [];

    /// <summary>Points spent on each learned blueprint, by its number.</summary>
    public readonly Dictionary<string, int> blueprintPoints = [];

    public int selectCraftBlueprint = -1;
    public float costResetPoints = 5;

    public event Action? SpecialBlueprintFound;

    public void AddBlueprintPoints(int id, int points)
    {
        blueprintPoints[Text(id)] = points;
        PlayerPrefsExtend.SetString("BlueprintPoints", string.Join(';', blueprintPoints.Select(pair => $"{pair.Key}={Text(pair.Value)}")));
    }

    public void ClearBlueprintPoints()
    {
        blueprintPoints.Clear();
        PlayerPrefsExtend.SetString("BlueprintPoints", "");
    }

    /// <summary>How many the hero could learn now; -1 stands for all categories.</summary>
    public int GetCountBlueprintsNotLearning(int categoryId) => NotLearned(categoryId).Count();

    private IEnumerable<CraftingBlueprint> NotLearned(int categoryId) => ItemManager.database.craftingCategories
        .Where((_, id) => categoryId == -1 || id == categoryId).SelectMany(category => category?.blueprints ?? [])
        .Where(plan => plan is { playerLearnedBlueprint: true, accessPoints: > 0 } && plan.accessLevel <= LVL
            && !blueprintPoints.ContainsKey(Text(plan._ID)));

    /// <summary>The same for a badge, which calls for nothing while no point is left to learn with.</summary>
    public int CountLearnable(int categoryId) => points > 0 ? GetCountBlueprintsNotLearning(categoryId) : 0;

    /// <summary>Whether his level allows him something that it didn't when he last looked into the book.</summary>
    public bool HasNewPlans => NotLearned(-1).Any(plan => plan.accessLevel > PlayerPrefsExtend.GetInt(BookReadAtLevel));

    public void RememberBook() => PlayerPrefsExtend.SetInt(BookReadAtLevel, (int)LVL);

    /// <summary>What the hero can learn from that level on, and not before.</summary>
    public IEnumerable<CraftingBlueprint> PlansOfLevel(int level) => ItemManager.database.craftingCategories
        .SelectMany(static category => category?.blueprints ?? [])
        .Where(plan => plan is { playerLearnedBlueprint: true, isFinding: false, specialBlueprint: false, accessPoints: > 0 } && plan.accessLevel == level);

    public void AddSpecialBlueprint(int id)
    {
        if (foundingBlueprints.Contains(id)) return;
        foundingBlueprints.Add(id);
        PlayerPrefsExtend.SetString("FoundingBlueprints", string.Join(';', foundingBlueprints.Select(Text)));
        SpecialBlueprintFound?.Invoke();
    }

    public bool WasLearnedFoundingBlueprint(int id) => foundingBlueprints.Contains(id);

    private void LoadFoundingBlueprints()
    {
        foreach (string id in PlayerPrefsExtend.GetString("FoundingBlueprints").Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (Parse(id) is { } number) foundingBlueprints.Add(number);
    }

    private void LoadBlueprintPoints()
    {
        foreach (string entry in PlayerPrefsExtend.GetString("BlueprintPoints").Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split('=') is [{ Length: > 0 } id, var spent, ..] && Parse(spent) is { } points) blueprintPoints[id] = points;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>A spoilt entry is left out; the others count.</summary>
    private static int? Parse(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int number)) return number;
        Log.Warn($"A stored list of blueprints holds \"{text}\", which is no number.");
        return null;
    }
}
