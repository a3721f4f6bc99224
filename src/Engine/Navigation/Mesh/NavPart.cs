namespace Tavrel.Engine.Navigation;

/// <summary>A part of the building that decides where one can walk. It follows its object.</summary>
[CreationOrder(-100)] // the floor is there before anybody asks for a place on it
public abstract class NavPart : Component
{
    private bool isBuilt;
    private int seenMoves;

    /// <summary>Whether it stays part of the mesh while it is switched off.</summary>
    private protected virtual bool Stays => false;

    private protected abstract void Build(NavMesh mesh);
    private protected abstract void Clear(NavMesh mesh);

    protected internal override void Created() => isBuilt = false; // even if it is a copy of one that is

    protected internal override void SwitchedOn()
    {
        var system = World.System<NavigationSystem>();
        system.Parts.Add(this);
        Follow(system.Mesh);
    }

    protected internal override void SwitchedOff()
    {
        var system = World.System<NavigationSystem>();
        system.Parts.Remove(this);
        if (!Stays) End(system.Mesh);
    }

    protected internal override void Destroyed() => End(World.System<NavigationSystem>().Mesh);

    /// <summary>Takes its place in the mesh, again if it has moved since.</summary>
    internal void Follow(NavMesh mesh)
    {
        if (isBuilt && seenMoves == Object.Moves) return;
        End(mesh);
        Build(mesh); // this looks at its place: only then its next move is counted
        isBuilt = true;
        seenMoves = Object.Moves;
    }

    /// <summary>After a change of its size or shape.</summary>
    private protected void Renew()
    {
        if (!isBuilt) return;
        var mesh = World.System<NavigationSystem>().Mesh;
        End(mesh);
        Follow(mesh);
    }

    private void End(NavMesh mesh)
    {
        if (isBuilt) Clear(mesh);
        isBuilt = false;
    }
}
