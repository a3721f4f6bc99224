using Tavrel.Game.Core;

namespace Tavrel.Game.Startup;

/// <summary>A new game begins in the hospital, or in the plane for whoever asks for training. He is nobody's neighbour yet.</summary>
public static class Openings
{
    public const string Hospital = nameof(SceneName.HospitalTutorial), Plane = nameof(SceneName.Tutorial);

    private const string HospitalFlag = "FlagTutorialHospital";

    /// <summary>Where a game that has begun goes on, until he has left it.</summary>
    public static string Chosen => PlayerPrefsX.GetBool(HospitalFlag, true) ? Hospital : Plane;

    public static bool Has(string scene) => scene is Hospital or Plane;

    /// <summary>The lessons of the hospital, and those at home that follow from it, are not for him.</summary>
    public static void ChoosePlane()
    {
        PlayerPrefsX.SetBool(HospitalFlag, false);
        PlayerPrefsX.SetBool("FlagTutorialHome", false);
    }
}
