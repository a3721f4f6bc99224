/*
 * Created hangs a back plate with a coloured level, and a separate cross, on the follower, all
 * hidden at first. LateFrame then decides in each frame which of them is seen, turns the bar to
 * the camera and scales the level to the health that is left.
 */
namespace Tavrel.Content.Npcs;

/// <summary>A small bar over a follower who is hurt, and a cross over one who waits to be helped up. Neither films nor talks show them.</summary>
internal sealed class FollowerHealthBar : Component
{
    private const float Width = 0.8f;

    /// <summary>
    /// The fill is built from x = 0 to Width rather than around its middle, so scaling it in x
    /// moves only its right end. Its z of -0.01 keeps it out of the plane of the back plate.
    /// </summary>
    private static readonly Model back = new(() => Plate(new MeshKit().Shine(Paints.Charcoal * 0.6f), 0, Width + 0.05f, 0.14f, 0), loose: true),
        fill = new(() => Plate(new MeshKit().Shine(Paints.Rgb(0x6FCB5A)), Width / 2, Width, 0.09f, -0.01f), loose: true),
        cross = new(() => Plate(new MeshKit().Shine(Paints.Paper, 0.8f), 0, 0.42f, 0.42f, 0)
            .Shine(Paints.Red).Box(default, new(0.32f, 0.1f, 0.02f)).Box(default, new(0.1f, 0.32f, 0.02f)), loose: true);

    private FollowerCharacterController follower = null!;
    private SceneObject bar = null!, level = null!, call = null!;

    /// <summary>
    /// Read once, in Created: a later change doesn't move the bar.
    /// </summary>
    public float Height;

    protected override void Created()
    {
        follower = Object.Need<FollowerCharacterController>();
        bar = Signs.Hidden(Object, "HPSlider", back, Height).Object;
        level = Signs.Hidden(bar, "Level", fill, 0).Object;
        level.LocalPosition = new(-Width / 2, 0, 0);
        // Stays on for good, since it hangs from the bar and is hidden along with it.
        level.SetActive(true);
        call = Signs.Hidden(Object, "Call for help", cross, 1.3f).Object.Add<WorldCanvasLookAtMainCamera>().Object;
    }

    protected override void LateFrame()
    {
        bool isSeen = !CutScene.IsPlaying && !QuestWindows.IsTalk;
        // Full health shows no bar, and neither does a follower who is down: he may get the cross
        // instead.
        bar.SetActive(isSeen && !follower.isDied && follower.Health < follower.StartHealth);
        call.SetActive(isSeen && follower is { isDied: true, DeathState: FollowerCharacterController.FollowerDeathState.Injured });
        if (Camera.Main is not { } camera || !bar.IsActive) return;
        bar.Rotation = camera.Object.Rotation;
        // 30 of 120 gives 0.25, a level 0.2 wide. The lower bounds prevent a division by zero and
        // a scale of zero or less.
        level.LocalScale = new(MathF.Max(0.01f, (float)follower.Health / Math.Max(1, follower.StartHealth)), 1, 1);
    }

    private static MeshKit Plate(MeshKit kit, float x, float width, float height, float z) => kit.Box(new(x, 0, z), new(width, height, 0.005f));
}
