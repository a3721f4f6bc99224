namespace Tavrel.Game.Locations;

/// <summary>The place where the hero's things lie doesn't begin anew before he has been back once.</summary>
public sealed partial class LocationManager
{
    private const string RemainsKey = "HeroRemainsScene";

    public static SceneName? SceneOfRemains
    {
        get => PlayerPrefsExtend.HasKey(RemainsKey) ? (SceneName)PlayerPrefsExtend.GetInt(RemainsKey) : null;
        set
        {
            if (value is { } scene) PlayerPrefsExtend.SetInt(RemainsKey, (int)scene);
            else PlayerPrefsExtend.DeleteKey(RemainsKey);
        }
    }
}
