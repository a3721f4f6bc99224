namespace Tavrel.Engine.Interface;

/// <summary>Distances in reference pixels. Everything else is a multiple of 4 as well.</summary>
public static class Gap
{
    /// <summary>From a panel's edge to its content: clear of the seam.</summary>
    public const float Inside = 28;

    /// <summary>From panel to panel.</summary>
    public const float Between = 24;

    /// <summary>From the edge of the screen to the parts of the HUD.</summary>
    public const float Screen = 32;
}

/// <summary>Corner radii: the smaller the part, the tighter the corner.</summary>
public static class Corner
{
    public const float Small = 4, Slot = 7, Button = 8, Panel = 12;
}

/// <summary>Sizes that recur in every window.</summary>
public static class Sizes
{
    public const float Slot = 88, SlotGap = 8, Button = 48, Strap = 56, Key = 26;

    /// <summary>Width or height of a run of slots with the gaps between them.</summary>
    public static float Slots(int count) => count * Slot + (count - 1) * SlotGap;
}

/// <summary>How a control stands at the moment. States combine: a selected tab can be hovered.</summary>
[Flags]
public enum ControlState { Normal = 0, Hover = 1, Pressed = 2, Selected = 4, Disabled = 8 }
