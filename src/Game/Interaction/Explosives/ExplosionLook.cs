namespace Tavrel.Game.Interaction;

/// <summary>The parts of something that blows up: intact, counting down, wrecked.</summary>
public sealed class ExplosionLook
{
    /// <summary>Shown until it is set off.</summary>
    public SceneObject? marker;

    /// <summary>The area of the blast, shown during the countdown.</summary>
    public SceneObject? markerAOE;

    /// <summary>What is seen of the blast, which switches it on.</summary>
    public SceneObject? exlodeParticle;

    /// <summary>The volume in which the blast hurts.</summary>
    public SceneObject? explodeCollider;

    public SceneObject[] ObjectsNormal = [], ObjectsExploded = [];

    public void Show(bool isIntact)
    {
        explodeCollider?.SetActive(false);
        marker?.SetActive(isIntact);
        Swap(isIntact);
    }

    /// <param name="seconds">Until it blows up.</param>
    public void CountDown(float seconds)
    {
        marker?.SetActive(false);
        markerAOE?.SetActive(true);
        markerAOE?.Get<BlastArea>()?.CountDown(seconds);
    }

    public void Detonate()
    {
        markerAOE?.SetActive(false);
        exlodeParticle?.SetActive(true);
        explodeCollider?.SetActive(true);
        Swap(isIntact: false);
    }

    private void Swap(bool isIntact)
    {
        foreach (var part in ObjectsNormal) part.SetActive(isIntact);
        foreach (var part in ObjectsExploded) part.SetActive(!isIntact);
    }
}
