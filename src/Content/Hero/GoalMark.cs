namespace Tavrel.Content.Hero;

/// <summary>Whoever clicks on the ground sees at once that it has counted, and where: a ring closes there.</summary>
internal sealed class GoalMark : Component
{
    private const float Seconds = 0.45f, Widest = 0.42f, Narrowest = 0.14f;

    private Prop ring = null!;
    private Vector3 place;
    private double shownAt;

    protected override void Started()
    {
        ring = Signs.Hidden(Object, "Goal", Signs.Goal, Signs.OverGrass);
        Object.Need<PlayerMainCharacterController>().OnSent += Show;
    }

    protected override void LateFrame()
    {
        if (!ring.Object.IsActive) return;
        float part = (float)(GameTime.Now - shownAt) / Seconds;
        ring.Object.SetActive(part < 1);
        ring.Object.Position = place;
        ring.Object.LocalScale = new(float.Lerp(Widest, Narrowest, MathF.Min(part, 1)));
        ring.Fade = Math.Clamp(2 * part - 1, 0, 1);
    }

    private void Show(Vector3 ground)
    {
        place = ground + Signs.OverGrass * Vector3.UnitY;
        shownAt = GameTime.Now;
        ring.Object.SetActive(true);
    }
}
