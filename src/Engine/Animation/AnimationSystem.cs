/*
 * Advances animators first and looks up the clip players only afterwards, so they are found as the
 * animators left them; each one's IsActive is read just before its turn.
 */
namespace Tavrel.Engine.Animation;

/// <summary>Moves all clips on, once a frame.</summary>
internal sealed class AnimationSystem : WorldSystem
{
    private readonly List<Animator> animators = [];
    private readonly List<ClipPlayer> players = [];

    protected internal override void Clips()
    {
        World.FindAll(animators);
        foreach (var animator in animators) if (animator.IsActive) animator.Advance();
        World.FindAll(players);
        foreach (var player in players) if (player.IsActive) player.Advance();
    }
}
