namespace Tavrel.Content.Sites;

/// <summary>From dusk on its panes shine, as if somebody were in.</summary>
internal sealed class WindowGlow : Component
{
    private const float Dusk = 0.5f, SecondsBetweenLooks = 1.5f;

    public SceneObject Panes { get; set; } = null!;

    protected override void SwitchedOn() => Look();

    private void Look()
    {
        Panes.SetActive(World.Find<Daylight>() is { Indoors: null } light && light.Sky.Night > Dusk);
        After(SecondsBetweenLooks, Look);
    }
}
