/*
 * Runs a glass case through its solid, breaking and broken looks, and grows a herb inside that
 * can't be picked until the case is broken. Die and Started both lead to Open, which frees the
 * herb, so a case broken just now and one loaded as broken end up alike. The saver on the same
 * object reads and writes the controller's fields directly. LoadData has to come before Started,
 * because Started sets up the looks and the herb from those fields.
 */
using System.Globalization;
using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>A glass case that is attacked like an enemy. Once it is broken, the herb in it can be picked.</summary>
public sealed class BunkerGlassContainerController : BreakableController
{
    public const string Pickable = "Resource";

    private const float BreakingSeconds = 1.5f, HerbHeight = 1.14f, HerbScale = 0.4f, HerbReach = 1.9f;

    /// <summary>All cases hand out their herbs in turn.</summary>
    private static readonly PerRun<int> nextHerb = new(() => 0);

    public SceneObject SolidState = null!, BrokenState = null!;
    public Animator BreakingState = null!;
    /// <summary>
    /// Set when the herb is picked, and saved. While it is true Started grows nothing, although
    /// herbNameChosenPrefab still holds the earlier choice.
    /// </summary>
    public bool isEmptyContainer;

    /// <summary>Keys of templates with a <see cref="PlantObject"/>.</summary>
    public string[] herbPrefabs = [];
    /// <summary>
    /// An empty name means that no herb has been chosen yet. The choice is saved, so later visits
    /// grow the same herb.
    /// </summary>
    public string herbTag = SceneObject.Untagged, herbNameChosenPrefab = "";
    public float soundDelay = 0.6f;

    public PlantObject? herbInstantiated { get; private set; }

    public override void Die()
    {
        // A second call must not start the animation and the timers again.
        if (isBroken) return;
        isBroken = true;
        SolidState.SetActive(false);
        BreakingState.Object.SetActive(true);
        BreakingState.SetTrigger("Dead");
        After(soundDelay, () => Object.GetInChildren<SoundSource>()?.Play());
        After(BreakingSeconds, () =>
        {
            BreakingState.Object.SetActive(false);
            BrokenState.SetActive(true);
        });
        // Opening and remembering don't wait for the 1.5 seconds, so neither the herb nor the
        // saved state depends on the timers.
        Open();
        Remember();
    }

    public void HerbIsPickedUp()
    {
        isEmptyContainer = true;
        herbTag = SceneObject.Untagged;
        Remember();
    }

    protected override void Started()
    {
        base.Started();
        navObstacle?.Enabled = true;
        StartRoutine(StationaryCalculateDistanceToPlayer());
        SolidState.SetActive(!isBroken);
        BrokenState.SetActive(isBroken);
        // Grow has to come before Open, which looks in herbInstantiated for the herb to make
        // pickable.
        if (!isEmptyContainer) Grow();
        if (isBroken) Open();
        Remember();
    }

    /// <summary>The herb has no record of its own, so the case makes it on every visit until it has been picked.</summary>
    private void Grow()
    {
        // The counter is shared, so among cases with the same three herbs the first four to choose
        // take entries 0, 1, 2 and 0.
        if (herbNameChosenPrefab.Length == 0 && herbPrefabs.Length > 0) herbNameChosenPrefab = herbPrefabs[nextHerb.Value++ % herbPrefabs.Length];
        // Ends here for an empty list, and for a saved name that the list no longer holds.
        if (!herbPrefabs.Contains(herbNameChosenPrefab)) return;
        herbInstantiated = Catalogue.Template(herbNameChosenPrefab)!.Copy(Object, herb =>
        {
            herb.LocalPosition = new(0, HerbHeight, 0);
            herb.LocalScale = new(HerbScale);
            herb.Tag = SceneObject.Untagged;
            herb.Get<LocationSavingObject>()?.Destroy();
        }).Need<PlantObject>();
        herbInstantiated.CanInteract = false;
        herbInstantiated.ObjectPoint = Object;
        herbInstantiated.MaximumInteractionDistance = HerbReach;
        // Without this listener isEmptyContainer stays false, which is what lets Started grow the
        // herb on the next visit.
        if (!herbNameChosenPrefab.Contains("krovolist")) herbInstantiated.PickedUp += HerbIsPickedUp; // that one grows again
    }

    private void Open()
    {
        UnRegister();
        GetResourceController?.SetOff();
        MovementController.State = BaseMovementController.CharacterState.Dead;
        // There is no herb if it was picked on an earlier visit or if Grow had none to make.
        if (herbInstantiated == null) return;
        herbInstantiated.Object.Tag = herbTag = Pickable;
        herbInstantiated.CanInteract = true;
    }

    private void Remember() => Object.Get<GlassConainerSaver>()?.Changed();
}

/// <summary>Stands beside a glass case, and remembers whether it is broken and what grows in it.</summary>
public sealed class GlassConainerSaver : SaverLoaderObjectBase
{
    private const string Start = "StartPosstion_", Current = "CurrPosstion_";

    public bool saveCurrentPosoion = true;

    private BunkerGlassContainerController container => Object.Need<BunkerGlassContainerController>();

    public override string SavedDataJson()
    {
        // The prefix of the keys tells LoadData which of the two places was written.
        var (key, place) = saveCurrentPosoion ? (Current, Position) : (Start, container.StartPosition);
        return ToJson(new()
        {
            ["nameChosenPrefab"] = container.herbNameChosenPrefab, ["brokenState"] = $"{container.isBroken}",
            ["isEmptyContainer"] = $"{container.isEmptyContainer}", ["herbTag"] = container.herbTag,
            [key + "x"] = Text(place.X), [key + "y"] = Text(place.Y), [key + "z"] = Text(place.Z),
        });

        // The invariant culture keeps 1.5 as "1.5" where the system would write "1,5", so LoadData
        // can read it anywhere.
        static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
    }

    public override void LoadData(string data)
    {
        var values = FromJson(data);
        if (values.Count == 0) return;
        // Has to match "True", as SavedDataJson writes it. A missing or different text counts as
        // false.
        container.isBroken = values.GetValueOrDefault("brokenState") == bool.TrueString;
        container.herbNameChosenPrefab = values.GetValueOrDefault("nameChosenPrefab", "");
        container.isEmptyContainer = values.GetValueOrDefault("isEmptyContainer") == bool.TrueString;
        container.herbTag = values.GetValueOrDefault("herbTag", SceneObject.Untagged);
        string key = values.ContainsKey(Start + "x") ? Start : Current;
        // All three axes have to parse, or StartPosition stays as it was. A saved current position
        // also goes into StartPosition.
        if ((Number("x"), Number("y"), Number("z")) is ({ } x, { } y, { } z)) container.StartPosition = new(x, y, z);

        float? Number(string axis) =>
            float.TryParse(values.GetValueOrDefault(key + axis), CultureInfo.InvariantCulture, out float number) ? number : null;
    }
}
