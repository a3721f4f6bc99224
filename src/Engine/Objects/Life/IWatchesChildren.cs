namespace Tavrel.Engine.Objects;

/// <summary>A component that hears when children come to its object, leave it or change their order.</summary>
public interface IWatchesChildren
{
    void ChildrenChanged();
}
