namespace Tavrel.Engine.Interface;

/// <summary>How something that can be pressed looks.</summary>
public enum ButtonKind
{
    Plain,

    /// <summary>The one thing to do next: a window shows one at most.</summary>
    Main,
    Danger,

    /// <summary>No body until it is hovered.</summary>
    Quiet,

    /// <summary>A metal snap with an icon.</summary>
    Round,

    /// <summary>One of a row of labels.</summary>
    Tab,

    /// <summary>A line of a list.</summary>
    Row,

    /// <summary>On or off.</summary>
    Switch,

    /// <summary>One thing that the hero can say.</summary>
    Answer,

    /// <summary>A sheet of drafting paper; a bare pocket while it can't be used.</summary>
    Sheet,

    /// <summary>A thumb tab at the edge of a book.</summary>
    Index,

    /// <summary>Nothing of its own: what lies on it is its face.</summary>
    Bare,
}
