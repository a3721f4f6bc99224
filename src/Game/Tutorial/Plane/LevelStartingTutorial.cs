using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>
/// The lessons of a hero who begins at the plane: aboard about walking, fighting and the bag, and at home about making and building. Each step has
/// a stored number: 0 is untouched, -1 is done.
/// </summary>
public sealed partial class LevelStartingTutorial : Component, ILesson, IQuestListener
{
    public const string stepStatusNames = "StepStatusNames", ExitKey = "Tutorial_Scene_Exit", Scene = nameof(SceneName.Tutorial);

    /// <summary>The C of the first craft is a Cyrillic one.</summary>
    public const string onBag = "onBag", questJournal = "questJournal", firstCraft = "first\u0421raft", bonFire = "bonFire",
        buildWalls = "buildWalls", repairCarpentry = "repairCarpentry", craftAxe = "craftAxe";

    private const int Done = -1, FirstBlow = 30;

    private static readonly string[] stepsNames =
        ["22", "212", "147", onBag, "-294-", questJournal, firstCraft, bonFire, buildWalls, repairCarpentry, craftAxe];
    private static readonly string[] stepsNamesforTutorialScene = stepsNames[..4];

    private static readonly InstanceHolder<LevelStartingTutorial> only = new();

    public TutorialUIElement Inventory = null!;

    public static LevelStartingTutorial? Instance => only.Value;

    /// <summary>In the order of the steps.</summary>
    public int[] dataArray { get; private set; } = [];

    /// <summary>Until the hero has taken his first step.</summary>
    public static bool FirstStartStatus
    {
        get => PlayerPrefsX.GetBool("FirstStartStatus", true);
        private set => PlayerPrefsX.SetBool("FirstStartStatus", value);
    }

    private static bool IsHome => Scenes.Active.Name == "Home";
    private static PlayerMainCharacterController? Hero => PlayerMainCharacterController.Instance;

    /// <returns>-1 for what is no step.</returns>
    public int GetValueStep(string name) => Array.IndexOf(stepsNames, name) is >= 0 and var index && index < dataArray.Length
        ? dataArray[index] : Done;

    public void SetValueToStep(string name, int value)
    {
        int index = Array.IndexOf(stepsNames, name);
        if (dataArray.Length != stepsNames.Length || index < 0)
        {
            bool isUnknown = dataArray.Length == stepsNames.Length;
            Log.Error(isUnknown ? $"===> Index out of range for {name} = {index}" : "===> Разная длина массива stepsNames и dataArray ");
            DestroyThis();
            return;
        }
        dataArray[index] = value;
        PlayerPrefsX.SetIntArray(stepStatusNames, dataArray);
    }

    public void SetArraySameValue(IEnumerable<string> names, int value)
    {
        foreach (string name in names.Where(stepsNames.Contains)) SetValueToStep(name, value);
    }

    /// <summary>Takes up the stored numbers.</summary>
    /// <returns>Whether there are none, or those of other lessons.</returns>
    public bool ZeroStateDataArray() => (dataArray = PlayerPrefsX.GetIntArray(stepStatusNames)).Length != stepsNames.Length;

    public void DestroyThis()
    {
        AllCanvasArrowOff();
        hint.OrNone()?.Object.Destroy();
        Object.Destroy();
    }

    protected override void Started()
    {
        if (IsHome && !PlayerPrefsExtend.HasKey(ExitKey))
        {
            Report("!Tutorial_Scene_Exit");
            Enabled = false;
            return;
        }
        if (!PlayerPrefsX.GetBool(MiniQuestsController.flagTrainingNeed, true))
        {
            Object.Destroy(); // he has said no
            return;
        }
        InventoryWindow.Instance?.window.OnShow += UIWindowShow;
        InventoryWindow.Instance?.window.OnHide += UIWindowHide;
        LocationExit.PlayerLeftTheLocation += LocationExited;
        only.Claim(this);
        Lessons.Begin(this);
        if (IsHome && !TakeUpAtHome()) return;
        bool isNew = !IsHome && ZeroStateDataArray();
        if (isNew && !FirstStartStatus) RebuildFromBag();
        if (dataArray.Length > 0 && Array.TrueForAll(dataArray, static status => status == Done))
        {
            Log.Detail("===> AllTutorialDone ");
            Report("AllTutorialDone");
            DestroyThis();
            return;
        }
        Listen();
        if (!IsHome) StartRoutine(Begin(isNew && FirstStartStatus));
    }

    protected override void SwitchedOff()
    {
        InventoryWindow.Instance?.window.OnShow -= UIWindowShow;
        InventoryWindow.Instance?.window.OnHide -= UIWindowHide;
        LocationExit.PlayerLeftTheLocation -= LocationExited;
        QuestBus.Leave(this);
    }

    private static void Report(string state) => GameAnaliticsManager.Instance?.Tutorial(state);

    /// <summary>Once the plane is down: the first wound, the first hint, and the question whether there are to be more.</summary>
    private IEnumerator<Wait> Begin(bool isFirst)
    {
        while (CutScene.IsPlaying || LocationLoader.Instance is { IsShown: true } || Hero is not { TakesOrders: true }) yield return Wait.Frame;
        if (FirstStartStatus) joystickArrow?.SetActive(true);
        if (isFirst)
        {
            PlayerPrefsX.SetIntArray(stepStatusNames, dataArray = new int[stepsNames.Length]);
            Hero!.TakeDamage(FirstBlow, DamageType.Hit);
            Report("start");
        }
        AskTutorial();
    }

    /// <returns>False if the hero has no lessons to go on with.</returns>
    private bool TakeUpAtHome()
    {
        FirstStartStatus = false;
        if (ZeroStateDataArray())
        {
            Log.Detail("===> Tutorial_DataArray_DeActivateAll");
            DestroyThis();
            return false;
        }
        EndSceneSteps();
        hint?.Object.SetActive(true);
        return true;
    }

    private void EndSceneSteps()
    {
        if (PlayerPrefsX.GetBool("SetStatusDoneForTutorialScene")) return;
        SetArraySameValue(stepsNamesforTutorialScene, Done);
        PlayerPrefsX.SetBool("SetStatusDoneForTutorialScene", true);
    }

    /// <summary>The numbers are lost, or those of other lessons: what he wears is learnt, what he carries is begun.</summary>
    private void RebuildFromBag()
    {
        Log.Detail("===> Tutorial_DataArray_Fail ");
        Report("Tutorial_DataArray_Fail");
        dataArray = new int[stepsNames.Length];
        string[] carried = [.. ItemsInBag.Select(StepOf)];
        if (PlayerPrefsX.GetBool("tutorialDialog4") && !carried.Contains("22")) SetValueToStep("22", Done);
        SetArraySameValue(InventoryManager.GetAllCurrentEquippableItemsInventory().Select(StepOf), Done);
        SetArraySameValue(carried, 1);
    }

    private void LocationExited()
    {
        if (Scenes.Active.Name != Scene || dataArray.Length != stepsNames.Length) return;
        SetArraySameValue(stepsNamesforTutorialScene, Done);
        PlayerPrefsX.SetBool("SetStatusDoneForTutorialScene", true);
        PlayerPrefsExtend.SetInt(ExitKey, 1);
    }
}
