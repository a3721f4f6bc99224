namespace Tavrel.Game.Locations;

/// <summary>
/// Whoever walks into its volume goes on to another scene. Whom a key has only led there, to search or to strike somebody, stays until he walks on from there.
/// </summary>
public abstract class Passage : Component
{
    private Vector3 onwards;

    public abstract bool IsOpen { get; }

    /// <summary>The term of the place's name; empty if it has none.</summary>
    public abstract string LeadsTo { get; }

    /// <summary>He stands in it, and stays.</summary>
    public bool HoldsHero => onwards != default;

    /// <summary>He goes on to the other scene, if he may.</summary>
    public abstract void Pass();

    protected sealed override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        if (Traveller.IsLed) onwards = Inwards(other.Position);
        else Pass();
    }

    protected sealed override void VolumeStayed(Collider other)
    {
        if (HoldsHero && other.Object.Tag == Traveller.Tag && Traveller.GoesOn(onwards)) Pass();
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) onwards = default;
    }

    /// <summary>From the side at which he stands.</summary>
    private Vector3 Inwards(Vector3 place)
    {
        var outside = Object.Need<Collider>().Outside(place);
        var across = Vector3.Transform(outside.X > outside.Z ? Vector3.UnitX : Vector3.UnitZ, Object.Rotation);
        return Vector3.Dot(across, Position - place) < 0 ? -across : across;
    }
}
