namespace Tavrel.Content.Sites;

/// <summary>What he is shown when he comes to a place for the first time in a game: the camera goes there, and comes back to him.</summary>
internal sealed class FirstSight : Component
{
    private SceneObject film = null!;
    private string key = "";

    /// <summary>Under this it is remembered that he has seen it.</summary>
    public static string KeyOf(SceneName scene) => $"Seen_{scene}";

    public static void Show(Site site, SceneName scene, float seconds, Action<CutSceneBuilder> shoot)
    {
        var builder = new CutSceneBuilder(new SceneObject("First sight").Off(), seconds);
        shoot(builder);
        site.Ground.Add<FirstSight>(sight =>
        {
            sight.film = builder.Root;
            sight.key = KeyOf(scene);
        });
    }

    protected override void Started()
    {
        if (!PlayerPrefsX.GetBool(key)) StartRoutine(ShowOnceHeIsThere());
    }

    private IEnumerator<Wait> ShowOnceHeIsThere()
    {
        yield return Wait.Until(static () => LocationManager.Instance is { isInitializationCompleted: true } && !PlayerMainCharacterController.IsArriving
            && LocationLoader.Instance is not { IsWorked: true });
        yield return Wait.Seconds(0.8f);
        PlayerPrefsX.SetBool(key, true);
        film.SetActive(true);
    }
}
