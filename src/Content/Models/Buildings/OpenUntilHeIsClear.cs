namespace Tavrel.Content.Models;

/// <summary>
/// What covers a room and has just come back over it isn't seen until the hero is off the doorstep: whoever fights there is pushed in and out.
/// </summary>
internal sealed class OpenUntilHeIsClear : Component
{
    private const float SecondsToAppear = 0.25f;

    private float unseen;
    private bool hasBeenGone;

    /// <summary>The middles of the cells of the room, and how many metres before them still belong to its doorstep.</summary>
    public List<Vector2> Cells = [];
    public float Width;

    /// <summary>Whether one still looks into the room.</summary>
    public bool IsKeptClear => unseen > 0;

    private bool IsTaken
    {
        get
        {
            if (PlayerMainCharacterController.Instance is not { } hero) return false;
            foreach (var cell in Cells)
            {
                var away = Vector2.Abs(new Vector2(hero.Position.X, hero.Position.Z) - cell) - new Vector2(House.Cell / 2);
                if (Vector2.Max(away, default).Length() < Width) return true;
            }
            return false;
        }
    }

    protected override void SwitchedOn() => Show(hasBeenGone && IsTaken ? 1 : 0);

    protected override void SwitchedOff() => hasBeenGone = true;

    protected override void Frame()
    {
        if (unseen > 0 && !IsTaken) Show(MathF.Max(0, unseen - GameTime.Delta / SecondsToAppear));
    }

    private void Show(float fade)
    {
        if (unseen == fade) return;
        unseen = fade;
        foreach (var part in Object.GetAllInChildren<Prop>()) part.Fade = fade;
    }
}
