using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>An animal that runs through a place, hurts the hero if he is in its way, and leaves at a volume tagged "Exit".</summary>
public sealed class QuestHippoController : Component
{
    private bool hasChangedDirection;

    public List<SceneObject> destinations = [];
    public int hippoDamage;

    public void Leave() => Object.SetActive(false);

    public void RunToPoint(SceneObject target)
    {
        var agent = Object.Need<NavAgent>();
        Object.Get<NavObstacle>()?.Enabled = false;
        agent.Enabled = true;
        Object.Get<Animator>()?.SetBool("Moving", true);
        if (NavQuery.Nearest(target.Position, 3, out _)) agent.Destination = target.Position;
    }

    /// <summary>At its first run it changes its mind once.</summary>
    protected override void SwitchedOn()
    {
        if (destinations.Count == 0) return;
        RunToPoint(Chance.Of(destinations));
        if (!hasChangedDirection) RunToPoint(Chance.Of(destinations));
        hasChangedDirection = true;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == "Exit") Leave();
        else if (other.Object.Tag == "Player") PlayerMainCharacterController.Instance?.HurtBy("Hippo", hippoDamage);
    }
}
