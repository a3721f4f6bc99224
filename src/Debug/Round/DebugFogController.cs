using Tavrel.Game.Round;

namespace Tavrel.Debug;

/// <summary>For the chart of the round: its damp, its clouds, the way there, and the older tools that choose a place and move a camera.</summary>
public sealed class DebugFogController : DebugWindow
{
    public override string Title => "Round";

    private static FogOfWarPE2D? fogOfWarPE2D => World.Find<FogOfWarPE2D>(inactiveToo: true);

    protected override void Build()
    {
        AddButton("goToFogMapBtn", "Open the chart", () => LocationLoader.Travel(nameof(SceneName.MapTest2D)));
        AddButton("updateFogBtn", "Update the damp", FogOfWarPE2D.UpdateFogMapAction);
        AddSwitch("onOffFogBtn", "Damp ", () => fogOfWarPE2D);
        AddSwitch("onOffCloudsBtn", "Clouds ", () => World.Find<CloudPE>(inactiveToo: true));

        Section("In any place");
        AddSwitch("dragCameraBtn", "Drag the camera ", CameraMoverTest.OfScene);
        Section("First map");
        Body.Add<Controller>().Build(AddButton);
    }

    /// <summary>Its words end in "+" once it has switched the thing on, and in "-" once it has switched it off.</summary>
    private void AddSwitch(string name, string words, Func<Component?> find)
    {
        Button button = null!;
        button = AddButton(name, words.TrimEnd(), () =>
        {
            if (find() is not { } thing)
            {
                DebugLogError("There is none in this scene.");
                return;
            }
            thing.Enabled = !thing.Enabled;
            button.Text = words + (thing.Enabled ? "+" : "-");
        });
    }
}
