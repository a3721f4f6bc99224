namespace Tavrel.Game.Hero;

/// <summary>The words over a thing near the hero: what the use key would do to it, or why it won't.</summary>
/// <param name="Thing">None: nothing is to be shown.</param>
public readonly record struct UsePrompt(InteractionObject? Thing, string Text, bool IsRefusal)
{
    /// <summary>Where the words stand in the world.</summary>
    public Vector3 Place => Thing == null ? default : Thing.GetObjectPoint.Position + Vector3.UnitY * Thing.PromptHeight;
}
