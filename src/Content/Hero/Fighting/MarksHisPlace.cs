namespace Tavrel.Content.Hero;

/// <summary>Among several who hunt him the hero stands in a pale ring, by which he is found at once.</summary>
internal sealed class MarksHisPlace : Component
{
    private const int Several = 2;

    /// <summary>Of the ring: how far it is from him, how much is seen through it, and how fast it opens.</summary>
    private const float Radius = 0.66f, Pale = 0.4f, Quickness = 6;

    private PlayerMainCharacterController hero = null!;
    private Prop ring = null!;
    private float open;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        ring = Signs.Hidden(Object, "Place", Signs.OwnPlace, Signs.OverGrass);
    }

    protected override void LateFrame()
    {
        bool isAmongSeveral = hero is { IsDead: false, HuntingEnemiesCount: >= Several } && !QuestWindows.IsTalk && !CutScene.IsPlaying;
        open = float.Lerp(open, isAmongSeveral ? 1 : 0, MathF.Min(1, Quickness * GameTime.Delta));
        ring.Object.SetActive(open > 0.05f);
        ring.Object.LocalScale = new(Radius * open);
        ring.Fade = 1 - (1 - Pale) * open;
    }
}
