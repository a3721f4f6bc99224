using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Startup;

/// <summary>A weapon to read about while waiting.</summary>
/// <param name="WeaponPrefab">The template that shows it.</param>
public sealed record WeaponsTips(string TermItemName, string TermItemDesc, SceneObject WeaponPrefab);

/// <summary>
/// A loading screen for a scene that stands alone: the stored next scene takes the place of all that are loaded.
/// Journeys between places go through the <see cref="LocationLoader"/> instead, which fills and remembers them.
/// </summary>
public sealed class ScenePreloading : Component
{
    private const float SecondsBeforeLoading = .1f, SecondsOfReading = 3;
    private const string LadderKey = "ShowMessageWithLadder";
    private const int LadderHint = 9;

    private int _TextNumber = 1, _WeaponNumber;
    private SceneObject? WeaponObject;

    /// <summary>A hint, or the warning at the start. Either this or the weapon is shown.</summary>
    public SceneObject hintView = null!;

    public SceneObject weaponView = null!;
    public Label localizeText = null!, localizeWeaponName = null!, localizeWeaponDesc = null!;

    /// <summary>The pictures of the first hints, in their order. Later hints keep the last one.</summary>
    public string[] Images = [];
    public Picture TextImage = null!;
    public WeaponsTips[] VariationWeaponsTips = [];
    public SceneObject WeaponParent = null!;
    public Gauge LoadingSlider = null!;

    public void ShowNextText()
    {
        ShowHint(_TextNumber);
        _TextNumber = _TextNumber % ShowRandomUsefulHint.Count + 1;
    }

    public void ShowNextWeapon()
    {
        ShowWeapon(VariationWeaponsTips[_WeaponNumber]);
        _WeaponNumber = (_WeaponNumber + 1) % VariationWeaponsTips.Length;
    }

    protected override void Started()
    {
        if (GameManager.Instance is { isFirstScreen: true } game)
        {
            game.isFirstScreen = false;
            Say("Loading/DontTurnOffDevice");
        }
        else if (PlayerPrefsExtend.HasKey(LadderKey))
        {
            PlayerPrefsExtend.DeleteKey(LadderKey);
            ShowHint(LadderHint);
        }
        else if (Chance.Range(0, 2) == 1) ShowHint(Chance.Range(1, ShowRandomUsefulHint.Count + 1));
        else ShowWeapon(Chance.Of(VariationWeaponsTips));
        StartRoutine(Load(PlayerPrefsExtend.GetString("NameNextScene", "MapScene")));
    }

    private IEnumerator<Wait> Load(string nameNextScene)
    {
        yield return Wait.RealSeconds(SecondsBeforeLoading);
        GameManager.Instance?.CurrentLocation = nameNextScene;
        var operation = Scenes.Load(nameNextScene);
        operation.AllowActivation = false;
        while (!operation.HasFailed && operation.Progress < .9f)
        {
            LoadingSlider.Value = operation.Progress;
            yield return Wait.Frame;
        }
        if (operation.HasFailed)
        {
            // The player must not wait here for ever.
            Log.Error($"Не удалось загрузить сцену: {nameNextScene}");
            GameManager.Instance?.CurrentLocation = "Home";
            LocationLoader.BeginIn("Home");
            yield break;
        }
        LoadingSlider.Value = .95f;
        yield return Wait.RealSeconds(SecondsOfReading);
        operation.AllowActivation = true;
    }

    private void ShowHint(int number)
    {
        if (number <= Images.Length) TextImage.Image = Images[number - 1];
        Say(ShowRandomUsefulHint.Term(number));
    }

    private void Say(string term)
    {
        weaponView.SetActive(false);
        hintView.SetActive(true);
        localizeText.Term = term;
    }

    private void ShowWeapon(WeaponsTips tip)
    {
        hintView.SetActive(false);
        weaponView.SetActive(true);
        WeaponObject.OrNone()?.Destroy();
        WeaponObject = tip.WeaponPrefab.Copy(WeaponParent);
        localizeWeaponName.Term = tip.TermItemName;
        localizeWeaponDesc.Term = tip.TermItemDesc;
    }
}
