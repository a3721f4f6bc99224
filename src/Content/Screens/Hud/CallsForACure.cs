namespace Tavrel.Content.Screens;

/// <summary>A red frame beats around the pocket while the hero has little health left and a cure lies in it.</summary>
internal sealed class CallsForACure : Component
{
    private const float Little = 0.4f, SecondsOfABeat = 0.55f, Width = 5;

    private SceneObject frame = null!;

    public static bool IsNeeded => GameManager.Instance is { HP: >= 1 } game && game.HP <= game.GetMaxHP() * Little
        && InventoryManager.GetCurrentSkillbarItem() is { Healing: > 0 };

    protected override void Created()
    {
        var drawn = Object.Put<CustomGraphic>("Call", drawn =>
        {
            drawn.TakesPointer = false;
            drawn.Draw = static (painter, box) => painter.Frame(SKRect.Inflate(box, Width / 2, Width / 2), Palette.Bad, Width, Corner.Slot);
        });
        drawn.Area.Fill();
        frame = drawn.Object;
        frame.SetActive(false);
    }

    protected override void LateFrame()
    {
        bool isShown = IsNeeded && GameTime.Now % SecondsOfABeat < SecondsOfABeat * 0.6f;
        if (frame.IsActiveSelf != isShown) frame.SetActive(isShown);
    }
}
