namespace Tavrel.Content.Sites;

/// <summary>What he is shown when he comes to a place for the first time in a game: the camera goes there, and comes back to him.</summary>
internal sealed class FirstSight : Component
{
    /// <summary>The lamps of a cave are only lit near the hero, and the film goes further.</summary>
    private const int Everywhere = 100;

    private CutScene film = null!;
    private string key = "";

    /// <summary>The key under which it is stored that the hero has seen the place.</summary>
    public static string KeyOf(SceneName scene) => $"Seen_{scene}";

    public static void Show(Site site, SceneName scene, float seconds, Action<CutSceneBuilder> shoot)
    {
        var builder = new CutSceneBuilder(new SceneObject("First sight").Off(), seconds);
        shoot(builder);
        site.Ground.Add<FirstSight>(sight =>
        {
            sight.film = builder.Scene;
            sight.key = KeyOf(scene);
        });
    }

    protected override void Started()
    {
        if (PlayerPrefsX.GetBool(key)) return;
        film.Announce();
        StartRoutine(ShowOnceHeIsThere());
    }

    private IEnumerator<Wait> ShowOnceHeIsThere()
    {
        yield return Wait.Until(static () => LocationManager.Instance is { isInitializationCompleted: true }
            && !PlayerMainCharacterController.IsArriving
            && LocationLoader.Instance is not { IsWorked: true });
        var lamps = World.Find<NearestLights>();
        int usual = lamps?.NeedDistance ?? 0;
        lamps?.NeedDistance = Everywhere;
        yield return Wait.Seconds(0.8f);
        PlayerPrefsX.SetBool(key, true);
        film.Object.SetActive(true);
        yield return Wait.Until(() => film.OrNone() is not { Object.IsActiveSelf: true }); // it may have waited for a talk
        lamps.OrNone()?.NeedDistance = usual;
    }
}
