/*
 * Gives each HUD test its own Playthrough, ended by Dispose, and helpers that reach the game's
 * singletons, fill the pocket and place things near the hero.
 */
namespace Tavrel.Content.Tests.Hud;

/// <summary>A game at home, and short ways to what its HUD shows.</summary>
public abstract class AtTheHud : IDisposable
{
    private protected Playthrough game = new();

    private protected static Status Hud => Status.Instance!;
    private protected static GameManager State => GameManager.Instance!;
    private protected static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected static void Pocket(ItemName name, int count = 1) => InventoryManager.SetCurrentSkillbarItem(Give(name, count));

    private protected static string? Said(PassingLine? line) => line!.IsActive ? line.News.Text : null;

    /// <summary>
    /// The wanted spot is first moved to walkable ground near it. A thing with a NavAgent is warped
    /// there by that agent, another gets its Position set.
    /// </summary>
    private protected SceneObject Make(string template, Vector3 beside)
    {
        var thing = Catalogue.Make(template)!;
        NavQuery.Nearest(game.HeroObject.Position + beside, 2, out var place);
        if (thing.Get<NavAgent>() is { } agent) agent.Warp(place);
        else thing.Position = place;
        return thing;
    }
}
