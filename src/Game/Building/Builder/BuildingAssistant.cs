using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Building;

/// <summary>
/// The builder of the home scene: it owns the grid and the scene objects of what is built, and changes the <see cref="BuildingModel"/>.
/// One class in several files, <c>BuildingAssistant.Topic.cs</c>.
/// </summary>
public sealed partial class BuildingAssistant : Component
{
    public enum BuildingModes { None, Create, Update }

    private const string LastVisitKey = "lastDateVisit", Atv = "ATV";
    private const int MostDaysOfDamage = 10;

    /// <summary>With so many, whoever comes back to the game asks himself what has happened.</summary>
    private const int ManyRuins = 3;

    private static readonly InstanceHolder<BuildingAssistant> only = new();

    /// <summary>The hero has been at home since the game was started, and knows how it looks.</summary>
    private static readonly PerRun<bool> wasReminded = new(() => false);

    public int lastJ = 29, lastI = 26;
    public float cellWidth = 1, cellHeight = 1;

    /// <summary>How far what stands on a floor is raised.</summary>
    public float floorHeight = 1.1f;

    /// <summary>Both lie at the grid's origin and are not turned.</summary>
    public SceneObject gridCont = null!, buildingsCont = null!;

    /// <summary>Holds a <see cref="FurnitureFixedPoints"/> for each kind of fixed furniture, named as its item.</summary>
    public SceneObject furnitureFixedPoints = null!;
    public Model? cellModel, edgeModel;

    /// <summary>The building window is open.</summary>
    public bool isBuildingMode;

    /// <summary>The repair window is open.</summary>
    public bool isRepairMode;

    /// <summary>Row by row. Its cells are shared: name a side with <see cref="Cell.With"/>.</summary>
    public readonly List<Cell> grid = [];
    public readonly List<BuildingItemGameObject> buildedItemsGO = [];

    /// <summary>None away from home.</summary>
    public static BuildingAssistant? Instance => only.Value;

    public BuildingModel BuildingDataModel { get; private set; } = null!;
    public float cellOffsetX => cellWidth / 2;
    public float cellOffsetZ => cellHeight / 2;

    public bool IsRoofOn
    {
        get => PlayerPrefsX.GetBool("IsRoofOn");
        set => PlayerPrefsX.SetBool("IsRoofOn", value);
    }

    public bool IsRaiderAttackPassed
    {
        get => PlayerPrefsX.GetBool("isRaiderAttackPassed");
        set => PlayerPrefsX.SetBool("isRaiderAttackPassed", value);
    }

    /// <summary>
    /// When the home was last entered. A missing or unreadable date is now. It is stored without its time zone, as that of Greenwich.
    /// </summary>
    public DateTime DateLastVisit
    {
        get => DateTime.TryParse(PlayerPrefsExtend.GetString(LastVisitKey), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal,
            out var date)
            ? date : TrustedClock.Now;
        set => PlayerPrefsExtend.SetString(LastVisitKey, value.ToUniversalTime().ToString(CultureInfo.InvariantCulture));
    }

    public int GetAllBuldingsCount() => BuildingDataModel.GetCollectionItemsCount();

    // ---- The grid ----

    public Cell? CellAt(int i, int j) => i >= 1 && i <= lastI && j >= 1 && j <= lastJ ? grid[(j - 1) * lastI + i - 1] : null;

    /// <summary>The grid's own cell under a point of the world.</summary>
    public Cell? CellAt(Vector3 point)
    {
        var local = point - gridCont.Position;
        return CellAt((int)MathF.Floor(local.X / cellWidth), (int)MathF.Floor(local.Z / cellHeight));
    }

    public Vector3 WorldPosition(Cell cell) => gridCont.Position + cell.Centre;

    public void FIllGrid()
    {
        grid.Clear();
        for (int j = 1; j <= lastJ; j++)
            for (int i = 1; i <= lastI; i++)
                grid.Add(new(i, j, Cell.Positions.Right)
                {
                    PosX = cellWidth * i + cellOffsetX, PosZ = cellHeight * j + cellOffsetZ, deltaX = cellWidth / 2, deltaZ = cellHeight / 2,
                });
    }

    public void DrawGrid()
    {
        RemoveGrid();
        foreach (var cell in grid)
        {
            var drawn = new SceneObject($"cell_{cell.mapJ},{cell.mapI}", gridCont) { LocalPosition = cell.Centre };
            drawn.Add<Prop>(lines => { lines.Model = cellModel; lines.CastsShadow = false; });
            drawn.Add<CellController>(controller => controller.cell = cell);
        }
        var edge = new SceneObject("edge", gridCont) { LocalPosition = (grid[0].Centre + grid[^1].Centre) / 2 };
        edge.Add<Prop>(lines => { lines.Model = edgeModel; lines.CastsShadow = false; });
    }

    public void RemoveGrid() => DestroyChildren(gridCont);
    public void ShowGrid() => gridCont.SetActive(true);
    public void HideGrid() => gridCont.SetActive(false);

    // ---- Entering ----

    /// <summary>The damage of the days away. Less than half a day costs nothing.</summary>
    public void MadeAttakForBuiltItems()
    {
        int days = (int)Math.Clamp(Math.Round((TrustedClock.Now - DateLastVisit).TotalDays), 0, MostDaysOfDamage);
        var stood = Standing;
        DaylyDamageForBuiltItems(days);
        RunTornadoAttack(days);
        DateLastVisit = TrustedClock.Now;
        if (stood.Count > Standing.Count)
            StartRoutine(Tell("Building_Popup/StormBroke", () => Ruins.Count(stood.Contains)));
        else if (!wasReminded.Value && Ruins.Count() >= ManyRuins)
            StartRoutine(Tell("Building_Popup/InRuins", () => Ruins.Count() is >= ManyRuins and var many ? many : 0));
        wasReminded.Value = true;
    }

    /// <summary>Once the hero has looked round, and nothing else has to be said.</summary>
    /// <param name="countNow">How many pieces it is about. What he has mended by then is not spoken of.</param>
    private static IEnumerator<Wait> Tell(string term, Func<int> countNow)
    {
        yield return Wait.Until(static () => LocationLoader.Instance is not { IsShown: true } && !QuestAlertUI.IsWindowOpen
            && QuestAlertUI.Instance is not ({ isShowed: true } or { Attention.HasJustArrived: true } or { alertMessagesList.Count: > 0 })
            && Status.Instance is { StateHeroList.Count: 0 });
        int count = countNow();
        if (count == 0 || Status.Instance?.PassingTalk is not { } talk) yield break;
        string words = Translations.Fill((count == 1 ? Translations.Find(term + "One") : null) ?? Translations.Format(term),
            ("count", count), ("key", Controls.Actions.Shown(GameKeys.Repair).Cap()));
        talk.Show(SpokenLine.Read(words), "", static () => { });
        talk.line.IsStillTrue = () => countNow() == count;
    }

    /// <summary>The record of the vehicle that waits to be assembled. It finds the parts that were laid into an earlier one.</summary>
    public void CustomCreateAtv()
    {
        const string laid = "_ItemsCollection";
        if (InventoryManager.GetBuildingBlueprint(Atv) is not { } blueprint) return;
        string? key = PlayerPrefsExtend.ListOfKeyString.FirstOrDefault(key => key.Contains("ATV_") && key.Contains(laid));
        BuildingDataModel.AddItemToCollection(new(key?.Replace(laid, "") ?? "ATV_1000000000000", blueprint, new(25, 5), 0, blueprint.maxDurability));
    }

    /// <summary>Wipes out everything that is built. For the developer panels.</summary>
    public void ResetBuildingData()
    {
        Log.Info("Forced cleaning of buildings");
        ClearBuiltGOs();
        BuildingDataModel.ClearCollection();
        UpdateNavMesh();
    }

    /// <summary>The mesh follows what is built by itself, a few tiles a frame; this finishes it at once.</summary>
    public void UpdateNavMesh()
    {
        LayDecks();
        NavQuery.Refresh();
    }

    protected override void Created()
    {
        if (GameManager.Instance is not { } game || !only.Claim(this)) return;
        BuildingDataModel = game.BuildingDataModel;
        FIllGrid();
        DrawGrid();
        LayDecks();
        MadeAttakForBuiltItems();
    }

    protected override void Started()
    {
        if (Instance != this) return;
        DrawBuiltItems();
        QuestBus.Send(this, "BuiltItemsSpawn");
        UpdateNavMesh();
        StepClear();
        After(0, () =>
        {
            RaiseLostThings();
            GiveSteps(); // by now trees and rocks have taken their cells
        });
    }

    /// <summary>
    /// The hero arrives before his home is drawn. Where he has built something since, such as stakes, he takes the nearest place at which
    /// nothing stands behind him, and so doesn't seem to stand in it.
    /// </summary>
    private static void StepClear()
    {
        const float Far = 2.5f, Step = 0.5f, Behind = 0.7f;
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        var back = Vector3.Normalize(new(-1, 0, 1)) * Behind; // as the camera looks
        for (float far = 0; far <= Far; far += Step)
            for (int turn = 0; turn < 360; turn += 45)
            {
                var place = hero.Position + Vector3.Transform(Vector3.UnitZ * far, Euler.Of(135 + turn));
                if (!IsFree(place) || !IsFree(place + back) || !IsFree(place + 2 * back) || !NavQuery.IsClear(hero.Position, place, out _)) continue;
                if (far > 0) Traveller.Place(place);
                return;
            }

        bool IsFree(Vector3 at) => NavQuery.Nearest(at, 0.1f, out _, hero.navAgent.Areas, keepsClear: true);
    }

    /// <summary>A move that the end of the scene cuts short leaves the thing where it was.</summary>
    protected override void Destroyed()
    {
        if (currentBuildingMode == BuildingModes.Update && currentBuildingItemGameObject is { } moved)
            BuildingDataModel.AddItemToCollection(moved.buildingItem);
    }

    internal static void DestroyChildren(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray())
        {
            child.SetActive(false);
            child.Destroy();
        }
    }
}
