namespace Tavrel.Game.Round;

/// <summary>Keeps a circle of the chart dry while it is shown. The damp takes notice at its next update.</summary>
public sealed class Spot : Component
{
    /// <summary>The tag of the spot's object.</summary>
    public const string Tag = "FogSpot";

    public float circleRadius = 50;

    /// <summary>Things that appear when this spot is first shown.</summary>
    public List<SceneObject> objectsToshow = [];

    public void ChangeState(float radius, Vector3 position)
    {
        circleRadius = radius;
        Position = position;
        FogOfWarPE2D.UpdateFogMapAction();
    }

    protected override void Started() => objectsToshow.ForEach(static thing => thing.SetActive(true));
}
