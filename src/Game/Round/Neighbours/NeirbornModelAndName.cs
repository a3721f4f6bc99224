using Tavrel.Game.Core;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Round;

/// <summary>On the pin of a neighbour: who lives there, what his house looks like from the road, and whether he has news.</summary>
public sealed class NeirbornModelAndName : Component
{
    private const float SecondsToCheck = 3;

    /// <summary>The key under which the neighbour's name is stored.</summary>
    public string KeyPrefsName = "";

    /// <summary>The looks of a neighbour's house, of which one is shown. A pin without any has no neighbour.</summary>
    public SceneObject[] NairbornModelsHouse = [];
    public Button LocationNameText = null!;
    public SceneObject NairbIconName = null!;

    /// <summary>After so long without a visit there is something new to see.</summary>
    public float ReloadTimeSeconds;

    private string HouseKey => "NeirbIntHouse" + KeyPrefsName;

    /// <summary>Whoever lived there is kept, and a newcomer gets a name and a house.</summary>
    public void ShowRandomeHouseAndAddName()
    {
        if (PlayerPrefsExtend.GetInt(NairborShow.ShownKey) != 1) return;
        if (!PlayerPrefsExtend.HasKey(KeyPrefsName) || !PlayerPrefsExtend.HasKey(HouseKey)) GenerateNamePlz();
        int house = PlayerPrefsExtend.GetInt(HouseKey);
        foreach (var (index, model) in NairbornModelsHouse.Index()) model.SetActive(index == house);
        After(SecondsToCheck, NameofNairbornCheck);
    }

    public void ClearLockNairb()
    {
        foreach (var model in NairbornModelsHouse) model.SetActive(false);
    }

    public void GenerateNamePlz()
    {
        // A neighbour whom the hero met before he was on the chart keeps his name.
        if (!PlayerPrefsExtend.HasKey(KeyPrefsName)) PlayerPrefsExtend.SetString(KeyPrefsName, NeighborPlot.CreateNewName());
        PlayerPrefsExtend.SetInt(HouseKey, Chance.Range(0, NairbornModelsHouse.Length));
        NameofNairbornCheck();
    }

    public void NameofNairbornCheck()
    {
        LocationNameText.Text = Object.Need<FindWayToLocation>().GetConfiguration.Title;
        string name = PlayerPrefsExtend.GetString(KeyPrefsName);
        if (GameManager.CurrentDate - NeighborLocation.LastOpenTime(name) > ReloadTimeSeconds) NairbIconName.SetActive(true);
    }

    internal void Forget()
    {
        PlayerPrefsExtend.DeleteKey(HouseKey);
        PlayerPrefsExtend.DeleteKey(KeyPrefsName);
        ClearLockNairb();
    }

    protected override void Started()
    {
        NameofNairbornCheck();
        ShowRandomeHouseAndAddName();
    }
}
