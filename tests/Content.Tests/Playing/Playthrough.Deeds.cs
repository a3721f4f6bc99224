namespace Tavrel.Content.Tests.Playing;

/// <summary>What takes a player several steps.</summary>
internal sealed partial class Playthrough
{
    public T Nearest<T>(Func<T, bool>? fits = null) where T : Component =>
        World.FindAll<T>().Where(fits ?? (_ => true)).MinBy(thing => Vector3.Distance(thing.Position, HeroObject.Position))
        ?? throw new InvalidOperationException($"{Here} has no such {typeof(T).Name}.");

    /// <summary>Once the place has been shown to him, walks up to it, and holds the key.</summary>
    public void Use(InteractionObject thing, Func<bool> until)
    {
        Until(static () => !CutScene.IsAhead && !CutScene.IsPlaying);
        Walk(thing.Position, () => PlayerMainCharacterController.Instance!.interactionTarget == thing.Object);
        if (thing is { IsNear: true, IsSmallTalk: true } || PlayerMainCharacterController.Instance!.IsAtWhatOnlyATapIsFor)
        {
            Wait(0.5f); // until the label names it
            Press(GameKeys.Interact); // held, the key would be for what there is to take
            Until(until);
            return;
        }
        bool hasCome = false;
        if (PlayerMainCharacterController.Instance is { IsAboutToFind: true } hero && hero.interactionObject == thing)
        {
            Until(until); // the press for what lay beside it has led him on to it, and another would take all
            return;
        }
        Hold(GameKeys.Interact, () => (hasCome = until()) || thing is ContainerObject && PlayerMainCharacterController.Instance!.IsSearching); // held on, it would take all that he finds
        if (!hasCome) Until(until);
    }

    /// <summary>For good, where a fight is not the point.</summary>
    public void SendEnemiesHome(Component? but = null)
    {
        foreach (var enemy in World.FindAll<CreatureCharacterController>().Where(enemy => enemy != but))
        {
            enemy.Object.Get<ISaveable>()?.Remove();
            enemy.Object.Destroy();
        }
        Step();
    }
}
