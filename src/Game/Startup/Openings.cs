using Tavrel.Game.Core;

namespace Tavrel.Game.Startup;

/// <summary>The two places in which a new game can begin: the hospital, or the plane for whoever asks for training.</summary>
public static class Openings
{
    public const string Hospital = nameof(SceneName.HospitalTutorial), Plane = nameof(SceneName.Tutorial);

    private const string HospitalFlag = "FlagTutorialHospital";

    /// <summary>Where a game that has begun goes on, until he has left it.</summary>
    public static string Chosen => PlayerPrefsX.GetBool(HospitalFlag, true) ? Hospital : Plane;

    public static bool Has(string scene) => scene is Hospital or Plane;

    /// <summary>Leaves out the hospital, and the lessons at home that follow from it.</summary>
    public static void ChoosePlane()
    {
        PlayerPrefsX.SetBool(HospitalFlag, false);
        PlayerPrefsX.SetBool("FlagTutorialHome", false);
    }
}
