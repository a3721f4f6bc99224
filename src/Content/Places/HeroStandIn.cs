/*
 * Assembles a strolling figure tagged Player from components on one object and returns it to the
 * caller.
 */
namespace Tavrel.Content.Places;

/// <summary>Walks in the hero's place until he comes himself.</summary>
internal static class HeroStandIn
{
    public static SceneObject Put(Vector3 place)
    {
        var hero = new SceneObject("Hero") { Position = place, Tag = "Player" };
        hero.Add<Creature>(creature => (creature.Key, creature.IsKeptInView, creature.Tool) = ("Models/Hero", true, Tools.Axe));
        // The centre is at half the height of 1.8, so the capsule's foot is level with the
        // object's position.
        hero.Add<Collider>(collider => (collider.Form, collider.Centre, collider.IsVolume) = (Form.Capsule(0.3f, 1.8f), new(0, 0.9f, 0), true));
        hero.Add<NavAgent>(agent => (agent.Priority, agent.TurnsItself) = (0, false));
        hero.Add<Animator>(animator => animator.Controller = Movements.Living);
        hero.Add<Stroller>();
        return hero;
    }
}
