namespace Tavrel.Content.Quests;

/// <summary>The first cut scene: the light comes up on somebody who lies in front of an open drawer, and who then gets up.</summary>
internal static class WakingUp
{
    private const float Seconds = 6.3f, SecondsOfDark = 2, Health = 62, BarHeight = 120;

    /// <returns>Switched off.</returns>
    public static CutScene Build()
    {
        var root = new SceneObject("Waking up").Off();
        var canvas = root.Put<Canvas>("Screen", canvas => canvas.Order = 50);
        var dark = canvas.Put<CustomGraphic>("Dark", veil => veil.Draw = (painter, box) => painter.Box(box, SKColors.Black));
        dark.Area.Fill();
        var fade = dark.Object.Add<ElementGroup>();
        var bar = canvas.Put<CustomGraphic>("Bar", bar => bar.Draw = dark.Draw);
        bar.Area.Place(Side.Bottom, 0, 0, 8000, BarHeight);
        var caption = canvas.Put<Label>("Caption", label =>
        {
            label.Style = TextStyle.Speech with { Size = 32 };
            label.Alignment = Side.Center;
        });
        caption.Area.Place(Side.Bottom, 0, 0, 1400, BarHeight);

        var scene = root.Add<CutScene>();
        scene.Duration = Seconds;
        scene.Moves = time => fade.Opacity = Math.Clamp(1 - time / SecondsOfDark, 0, 1);
        scene.Cues =
        [
            (0, () => ShowHud(false)),
            (0.05f, LieDown),
            (0.4f, () => caption.Term = "Tutorial/Waking1"),
            (3.2f, () => caption.Term = "Tutorial/Waking2"),
            (4.4f, () => PlayerMainCharacterController.Instance!.StopSleep()),
            (4.8f, () => CameraController.Instance!.SetNormalMode(1.4f)),
            (Seconds, () => ShowHud(true)),
        ];
        root.Add<TimelineActivator>(activator =>
        {
            activator.director = scene;
            activator.PPKey = "hospitalWakingUp";
            activator.playsAtStart = true;
        });

        canvas.Put<Button>("Skip", button =>
        {
            button.Term = "Tutorial/Skip";
            button.Kind = ButtonKind.Quiet;
            button.Action = GameKeys.Interact;
            button.Clicked = scene.Skip;
        }).Area.Place(Side.BottomRight, -Gap.Screen, Gap.Screen, 170, Sizes.Button);
        return scene;
    }

    private static void LieDown()
    {
        PlayerMainCharacterController.Instance!.SetSleeping();
        CameraController.Instance!.SetDialogueMode(0.01f);
        GameManager.Instance!.SaveHP(MathF.Min(GameManager.Instance.HP, Health));
    }

    private static void ShowHud(bool isShown)
    {
        foreach (string layer in (string[])["UI", "Signs"]) Status.Instance?.Object.Child(layer)?.SetActive(isShown);
    }
}
