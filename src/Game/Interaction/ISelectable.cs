namespace Tavrel.Game.Interaction;

/// <summary>Can show that it is the chosen one.</summary>
public interface ISelectable
{
    bool Selected { set; }
}
