namespace Tavrel.Content.Gathering;

/// <summary>A piano that can be played, from where its keys are.</summary>
internal static class Pianos
{
    private const float BeforeTheKeys = 0.85f;

    /// <param name="remark">As in <see cref="Fixtures.WithRemarks"/>.</param>
    public static void ToPlay(this SceneObject piano, string remark)
    {
        piano.WithRemarks("Verb/Play", remark, reach: 2);
        piano.Add<Tune>();
        var use = piano.Need<SimpleInteractionObject>();
        use.interactionType = InteractionType.Interacting;
        use.InteractionPosition = [new() { InteractionPosition = new("Stand", piano) { LocalPosition = new(0, 0, BeforeTheKeys) }, LookAtPoint = piano }];
    }

    private sealed class Tune : EventOnApplyInteraction
    {
        public override bool IsOnlyWords => true; // it gives him nothing

        public override void OnApply() => SoundSource.PlayAt(Audio.Clip("piano"), Position);
    }
}
