namespace Tavrel.Content.Tutorial;

/// <summary>The first cut scene: the light comes up on somebody who lies in front of an open drawer, and who then gets up.</summary>
internal static class WakingUp
{
    private const float Seconds = 6.3f, SecondsOfDark = 2, Health = 62, AcrossTheView = 50;

    /// <returns>Switched off.</returns>
    public static CutScene Build()
    {
        var scene = new CutSceneBuilder(new SceneObject("Waking up").Off(), Seconds).FadeIn(SecondsOfDark)
            .Cue(0.05f, LieDown).Caption(0.4f, "Tutorial/Waking1").Caption(3.2f, "Tutorial/Waking2")
            .Cue(3.2f, () => PlayerMainCharacterController.Instance!.StopSleep())
            .Cue(5, () => CameraController.Instance!.SetNormalMode(1.4f)).Scene;
        scene.PlaysWhenShown = false;
        scene.Object.Add<TimelineActivator>(activator =>
        {
            activator.director = scene;
            activator.PPKey = "hospitalWakingUp";
            activator.playsAtStart = true;
        });
        return scene;
    }

    private static void LieDown()
    {
        PlayerMainCharacterController.Instance!.Object.Yaw = AcrossTheView;
        PlayerMainCharacterController.Instance.SetSleeping();
        CameraController.Instance!.SetDialogueMode(0.01f);
        GameManager.Instance!.SaveHP(MathF.Min(GameManager.Instance.HP, Health));
    }
}
